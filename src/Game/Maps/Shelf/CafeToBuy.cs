namespace Kettlorum.Game.Maps;

/// <summary>
/// Finds the cheapest cafe on the map that the player can afford now. When <see cref="AttentionPicker"/> chooses this
/// cafe to draw attention, its price becomes a bright button, and the arrow that leads to its page is marked. The
/// prices of other cafes stay discreet. The arrow also leads to a cafe that has been paid for and is now ready.
/// </summary>
sealed class CafeToBuy : Component
{
    /// <summary>
    /// The request to draw attention to the cafe. It has priority over the daily prize, because the player has saved up
    /// for the cafe. Each map has its own request, so that a cafe on a special map is pointed out even if one on the
    /// normal map already was.
    /// </summary>
    readonly AttentionRequest attention = new($"cafe {ScreenStageLoader.MAP_STAGE_SELECTION}", order: -2);
    StageButton? cheapest;
    StageButton? ready;

    static StageScrollRect Map => ScreenStageMap.instance.MapWorld.stage_scroll;

    protected override void Created() => Object.Add(attention);

    protected override void Started()
    {
        Every(1, Refresh);
        Refresh();
    }

    void Refresh()
    {
        ready = Map.Stage_Buttons.FirstOrDefault(static cafe => cafe.IsReady);
        cheapest = Map
            .Stage_Buttons.Where(static cafe => cafe.CanBePaid && (IsForCoins(cafe) || cafe.pos_world == Map.World))
            .OrderByDescending(IsForCoins)
            .ThenBy(static cafe => cafe.Price.value)
            .FirstOrDefault();
        attention.NeedsAttention = cheapest is not null;
    }

    /// <summary>
    /// Returns true if the cafe costs coins, which players save up for this purpose. Only such cafes are pointed out on
    /// other pages: the player shouldn't be led across the map to spend gems.
    /// </summary>
    static bool IsForCoins(StageButton cafe) => cafe.Price.currency_id == CurrencyId.Coins;

    static StageButton? Highlighted =>
        InScene<CafeToBuy>.One is { attention.IsHighlighted: true } finder ? finder.cheapest : null;

    static StageButton? Ready => InScene<CafeToBuy>.One?.ready;

    internal static bool IsHighlighted(StageId stage) => Highlighted?.stage_id == stage;

    /// <summary>
    /// The direction of the page with the cafe to point out: -1 for left and 1 for right. 0 if that page is already
    /// visible, or if there's no such cafe at present.
    /// </summary>
    internal static int ArrowDirection =>
        (Ready ?? Highlighted) is { } cafe ? Math.Sign(cafe.pos_world - Map.World) : 0;
}
