namespace Kettlorum.Game.Maps;

/// <summary>
/// The cheapest cafe of the map that the player could pay now. When it has the floor, its price is a golden button, and the arrow that leads to its page is
/// marked; all others are only told. The arrow also leads to what he has paid for, once it is ready.
/// </summary>
sealed class CafeToBuy : Component
{
    /// <summary>
    /// What he has saved up for goes even before the daily prize. Each map has its own: who has walked to the long table wants to choose there.
    /// </summary>
    readonly Call call = new($"cafe {ScreenStageLoader.MAP_STAGE_SELECTION}", order: -2);
    StageButton? cheapest;
    StageButton? ready;

    static StageScrollRect Map => ScreenStageMap.instance.MapWorld.stage_scroll;

    protected override void Created() => Object.Add(call);

    protected override void Started()
    {
        Every(1, Look);
        Look();
    }

    void Look()
    {
        ready = Map.Stage_Buttons.FirstOrDefault(static cafe => cafe.IsReady);
        cheapest = Map
            .Stage_Buttons.Where(static cafe => cafe.CanBePaid && (IsForCoins(cafe) || cafe.pos_world == Map.World))
            .OrderByDescending(IsForCoins)
            .ThenBy(static cafe => cafe.Price.value)
            .FirstOrDefault();
        call.Wants = cheapest is not null;
    }

    /// <summary>Coins are earned for this. Nobody is sent over the map to spend his gems.</summary>
    static bool IsForCoins(StageButton cafe) => cafe.Price.currency_id == CurrencyId.Coins;

    static StageButton? Heard => InScene<CafeToBuy>.One is { call.IsHeard: true } now ? now.cheapest : null;

    static StageButton? Ready => InScene<CafeToBuy>.One?.ready;

    internal static bool Is(StageId stage) => Heard?.stage_id == stage;

    /// <summary>Which way to leaf: -1 to the left, 1 to the right; 0 when it is in sight, or nothing has the floor.</summary>
    internal static int Way => (Ready ?? Heard) is { } cafe ? Math.Sign(cafe.pos_world - Map.World) : 0;
}
