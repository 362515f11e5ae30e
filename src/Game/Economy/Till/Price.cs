using static Kettlorum.Game.Store.MallerManager;

namespace Kettlorum.Game.Economy;

/// <summary>
/// A price in the game's own currencies. It's paid completely or not at all. If the player can't afford it, they are
/// shown where to get what is missing.
/// </summary>
/// <param name="parts">
/// The amount of each currency, with the label that turns red if the player doesn't have enough. The first currency
/// that is missing decides what the player is shown.
/// </param>
public sealed class Price(params IReadOnlyList<AffordDTO> parts) : Payment
{
    /// <param name="amount">The whole price.</param>
    /// <param name="txt">The label that shows the price.</param>
    public Price(CurrencySTO amount, Label? txt = null)
        : this([new(amount, txt)]) { }

    /// <summary>
    /// The position on the screen of the particles that show the payment. If this is null, they appear at the first
    /// label.
    /// </summary>
    public Vector2? ParticleOrigin { get; init; }

    /// <summary>True if no particles are shown, because the calling code shows the payment in its own way.</summary>
    public bool IsSilent { get; init; }

    /// <summary>Called if the player can't afford the price, instead of showing where to get more.</summary>
    public Action? CannotAfford { get; init; }

    /// <summary>What is reported to analytics instead of the price, or null for the price itself.</summary>
    public IReadOnlyList<CurrencySTO>? ReportedAmounts { get; init; }

    IReadOnlyList<CurrencySTO> Amounts => [.. parts.Select(static part => part.curr)];

    internal override bool CanPay(string item, string sink)
    {
        AffordDTO[] missing =
        [
            .. parts.Where(static part => part.curr.value > 0 && !BalanceManager.instance.CanAffordCurrency(part.curr)),
        ];
        if (missing.Length == 0)
            return true;
        if (CannotAfford is null)
            MallerManager.instance.ShowMallerMenu(item, sink, missing);
        else
            CannotAfford();
        return false;
    }

    internal override void Charge()
    {
        foreach (var (amount, _) in parts)
            if (amount.value > 0)
                BalanceManager.instance.SubstractCurrency(amount);
    }

    internal override void ReportSale(string item, string sink)
    {
        // Something that is free doesn't count as a purchase.
        if (Amounts.Any(static amount => amount.value > 0))
            TrackingAnalManager.Instance.RegisterSpendVC(item, ReportedAmounts ?? Amounts, sink);
        if (!IsSilent && (ParticleOrigin ?? parts[0].txt?.Object.WorldPosition) is { } position)
            EffectsManager.instance.Chachin(position, Amounts);
    }
}
