namespace Kettlorum.Game;

/// <summary>
/// What a season leaves with the player when it goes: the prizes of full cups that he never took, and coins for the tokens that he never spent. All of
/// it is his from this moment on.
/// </summary>
public sealed class SeasonFarewell
{
    const string Tag = "source_event";

    public GlobalEventManager.EventDTO Season { get; }

    /// <summary>Tokens that were left, and the coins for them.</summary>
    public int Tokens { get; }

    /// <inheritdoc cref="Tokens"/>
    public int Coins { get; }

    /// <summary>What stood above and below full cups.</summary>
    internal IReadOnlyList<SeasonGift> Gifts { get; } = [];

    /// <summary>All of it, the coins among them.</summary>
    public PopupClaimPrizeDTO Prizes { get; }

    internal SeasonFarewell(GlobalEventManager.EventDTO season)
    {
        Season = season;
        Tokens = (int)BalanceManager.instance.GetCurrency(TokenEventManager.EVENT_CURRENCY);
        Coins = Tokens * YearCalendar.Read().CoinsForATokenLeft;
        Prizes = new();
        if (HarvestEventManager.instance.Find(season.event_id) is { } cups)
        {
            var left = cups.Unclaimed(season.IsPassOwned).ToList();
            Gifts = [.. left.Select(static cup => cup.Prize)];
            foreach (var (index, isGolden, _) in left) cups.Take(index, isGolden, Prizes);
        }
        Prizes.Prizes.AddRange(Prize.Of(new(CurrencyId.Coins, Coins, Tag)));
        BalanceManager.instance.SubstractCurrency(TokenEventManager.EVENT_CURRENCY, Tokens);
        Prizes.Give();
    }
}
