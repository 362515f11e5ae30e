using static Kettlorum.Game.GuideElement;
using static Kettlorum.Game.GuideManager;

namespace Kettlorum.Game;

/// <summary>Every guide there is. A new one is a new row, a rule in GuideManager.Rules.cs, and a text in guides.json.</summary>
static class GuideTable
{
    internal static IReadOnlyList<GuideElementDTO> All { get; } =
    [
        new(GuideId.MapRecollect, Over<GuideElement>(static () => OfCafe(GameConfig.TUTO_FIRST_STAGE, "chest")), "guide_map_recollect"),
        new(GuideId.MapBuy, Over<GuideElement>(static () => OfCafe(GameConfig.TUTO_SECOND_STAGE, "buy")), "guide_map_buy"),
        new(GuideId.MapUpgrade, Over<GuideElementChests>(static () => OfCafe(GameConfig.TUTO_FIRST_STAGE, "chest")), "guide_map_upgrade"),
        new(GuideId.LevelPlay, Over<GuideElement>(static () => Of<PopupBrief>("play")), "guide_level_play"),
        new(GuideId.LevelBack, Over<GuideElementBack>(static () => Of<ScreenLevelMap>("back")), "guide_level_back"),
        new(GuideId.RTFLevelMap, Over<GuideElementRTFLevelMap>(static () => LevelMapContent.Current?.WayOn), "guide_fame_road"),
        new(GuideId.RTFLevelMap_Short, Over<GuideElementRTFLevelMapShort>()),
        new(GuideId.Saltmere, Over<GuideElementSaltmereMap>(), "guide_saltmere"),
    ];

    /// <summary>Something to be pressed, by its name in a screen or popup.</summary>
    static SceneObject? Of<T>(string name) where T : Component => Scenes.Find<T>()?.Object is { } home ? Of(home, name) : null;

    static SceneObject? OfCafe(StageId cafe, string name) =>
        ScreenStageMap.Current?.MapWorld.stage_scroll.FindRestaurant(cafe)?.Object is { } home ? Of(home, name) : null;

    static SceneObject? Of(SceneObject home, string name) => home.All<Touchable>().FirstOrDefault(thing => thing.Object.Name == name)?.Object;
}
