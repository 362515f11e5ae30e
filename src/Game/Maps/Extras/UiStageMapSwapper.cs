using static Kettlorum.Game.Day.ScreenStageLoader;

namespace Kettlorum.Game.Maps;

/// <summary>
/// Switches between the normal map and those of special events. The choice is remembered, so players return to the same
/// map when they leave a cafe.
/// </summary>
public static class UiStageMapSwapper
{
    public static void GoToMap(MAP_STAGE destination)
    {
        MAP_STAGE_SELECTION = destination;
        var (guide, scene) = destination switch
        {
            MAP_STAGE.SALTMERE => (GuideManager.GuideId.Saltmere, "StageSaltmereMap"),
            MAP_STAGE.HERITAGE => (GuideManager.GuideId.HeritageMap, "StageHeritageDayMap"),
            _ => ((GuideManager.GuideId?)null, "StageMap"),
        };
        if (guide is { } openGuide)
            GuideManager.instance.HideGuide(openGuide);
        GameManager.instance.GotoScene(scene);
    }
}
