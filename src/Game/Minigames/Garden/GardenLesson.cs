namespace Kettlorum.Game.Minigames;

/// <summary>
/// The lesson in which the player waters their first box, which holds a small prize. The flower is then put beside
/// whichever box they water next.
/// </summary>
public sealed class GardenLesson : MiniGameTutoState
{
    const int Box = 2;

    internal static IReadOnlyList<Func<SceneObject?>> Targets { get; } =
    [static () => Scenes.Find<GardenBoard>()?.items[0].Object];

    internal override int Gift => 5;
    internal override string PlayText => "lesson_garden_play";

    public override IEnumerator<object?> IShow(GuideElementMinigameGeneric guide)
    {
        guide.ShowHole(Box, "lesson_garden_dig");
        guide.hands[Box].Active = true;
        yield return Wait.Until(static () => Scenes.Find<GardenGameWindow>() is null or { isAnim: true });
    }
}
