using static Kettlorum.Game.Day.ScreenStageLoader;

namespace Kettlorum.Game.Maps;

/// <summary>Some seasons have a map of their own. Whoever enters a cafe there comes back to it.</summary>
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
        if (guide is { } open)
            GuideManager.instance.HideGuide(open);
        GameManager.instance.GotoScene(scene);
    }
}
