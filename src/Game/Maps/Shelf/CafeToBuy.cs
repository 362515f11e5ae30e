namespace Kettlorum.Game;

/// <summary>The cheapest cafe of the page that the player could pay now. When it has the floor, its price is a golden button; all others are only told.</summary>
sealed class CafeToBuy : Component
{
    /// <summary>Each map has its own: who has walked to the long table wants to choose there.</summary>
    readonly Call call = new($"cafe {ScreenStageLoader.MAP_STAGE_SELECTION}", order: 0);
    StageId stage;

    protected override void Created() => Object.Add(call);

    protected override void Started()
    {
        Every(1, Look);
        Look();
    }

    void Look()
    {
        var map = ScreenStageMap.instance.MapWorld.stage_scroll;
        var cheapest = map.Stage_Buttons.Where(cafe => cafe.pos_world == map.World && cafe.CanBePaid).MinBy(static cafe => cafe.Price.value);
        (stage, call.Wants) = (cheapest?.stage_id ?? StageId.None, cheapest is not null);
    }

    internal static bool Is(StageId stage) => InScene<CafeToBuy>.One is { call.IsHeard: true } now && now.stage == stage;
}
