using static Kettlorum.Game.Store.MallerManager;

namespace Kettlorum.Game.Economy;

/// <summary>A price in what the player has won: all of it is paid, or nothing. Whoever is short of something is shown where to get it.</summary>
/// <param name="parts">One for each currency, with the label that blushes when there is too little. The first that is short decides where the player is led.</param>
public sealed class Price(params IReadOnlyList<AffordDTO> parts) : Payment
{
    /// <param name="sum">All of it.</param>
    /// <param name="txt">Where the player reads it.</param>
    public Price(CurrencySTO sum, Label? txt = null)
        : this([new(sum, txt)]) { }

    /// <summary>Where on the screen the money bursts. Null: over the first label.</summary>
    public Vector2? From { get; init; }

    /// <summary>Whoever sells shows in his own way that it is paid.</summary>
    public bool IsSilent { get; init; }

    /// <summary>What happens in place of showing where there is more.</summary>
    public Action? TooDear { get; init; }

    /// <summary>What the books are told, if not the price.</summary>
    public IReadOnlyList<CurrencySTO>? Reported { get; init; }

    IReadOnlyList<CurrencySTO> Sums => [.. parts.Select(static part => part.curr)];

    internal override bool CanPay(string item, string sink)
    {
        AffordDTO[] missing =
        [
            .. parts.Where(static part => part.curr.value > 0 && !BalanceManager.instance.CanAffordCurrency(part.curr)),
        ];
        if (missing.Length == 0)
            return true;
        if (TooDear is null)
            MallerManager.instance.ShowMallerMenu(item, sink, missing);
        else
            TooDear();
        return false;
    }

    internal override void Take()
    {
        foreach (var (sum, _) in parts)
            if (sum.value > 0)
                BalanceManager.instance.SubstractCurrency(sum);
    }

    internal override void Celebrate(string item, string sink)
    {
        // A present is no purchase.
        if (Sums.Any(static sum => sum.value > 0))
            TrackingAnalManager.Instance.RegisterSpendVC(item, Reported ?? Sums, sink);
        if (!IsSilent && (From ?? parts[0].txt?.Object.WorldPosition) is { } place)
            EffectsManager.instance.Chachin(place, Sums);
    }
}
