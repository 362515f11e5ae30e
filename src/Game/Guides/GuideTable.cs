using static Kettlorum.Game.GuideManager;

namespace Kettlorum.Game;

/// <summary>Every guide there is. A new one is a new row, a rule in GuideManager.Rules.cs, and a text in guides.json.</summary>
static class GuideTable
{
    internal static IReadOnlyList<GuideElementDTO> All { get; } =
    [
        new(GuideId.LevelPlay, GuideElement.Over<GuideElement>(() => Of<PopupBrief>("play")), "guide_level_play"),
    ];

    /// <summary>Something by name in a screen or popup.</summary>
    static SceneObject? Of<T>(string name) where T : Component => Scenes.Find<T>()?.Object.All<Touchable>().FirstOrDefault(thing => thing.Object.Name == name)?.Object;
}
