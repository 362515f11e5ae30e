namespace Kettlorum.Game.Maps;

/// <summary>The map, entered at the lighthouse. Nobody speaks to the player there.</summary>
public sealed class ScreenStageSaltmere : ScreenStageMap
{
    const int Lighthouse = 1;

    protected override void Created()
    {
        // From here on it is the map that he knows.
        LevelManager.instance.LastWorld = Lighthouse;
        ScreenStageLoader.MAP_STAGE_SELECTION = ScreenStageLoader.MAP_STAGE.NORMAL;
        base.Created();
    }

    protected override void CheckGuides() { }

    protected override void OnEndInterstitial()
    {
        Visitors.LetIn(PurchaseDemandManager.instance.CheckForFailedeRedeems);
        RemoveLaca();
    }
}
