namespace Kettlorum.Game.Maps;

/// <summary>
/// The map of cafes, opened at the lighthouse. No guides start here, and the only popups that open by themselves are
/// for purchases that have to be completed.
/// </summary>
public sealed class ScreenStageSaltmere : ScreenStageMap
{
    const int Lighthouse = 1;

    protected override void Created()
    {
        // Apart from where it opens, this is the normal map.
        LevelManager.instance.LastWorld = Lighthouse;
        ScreenStageLoader.MAP_STAGE_SELECTION = ScreenStageLoader.MAP_STAGE.NORMAL;
        base.Created();
    }

    protected override void CheckGuides() { }

    protected override void OnEndInterstitial()
    {
        UnrequestedPopups.OpenNow(PurchaseDemandManager.instance.CheckForFailedeRedeems);
        RemoveLaca();
    }
}
