namespace Kettlorum.Game.Minigames;

/// <summary>The lesson in which the player fills the cat's bowls and turns two cards. They're always a pair.</summary>
public sealed class MemoryLesson : MiniGameTutoState
{
    const int Bowls = 2;
    const int Cards = 3;

    static readonly int[] pair = [6, 7];

    internal static IReadOnlyList<Func<SceneObject?>> Targets { get; } =
    [static () => Window?.ReplayButton, static () => Window?.Around(pair)];

    static MemoryGameWindow? Window => Scenes.Find<MemoryGameWindow>();

    internal override string PlayText => "lesson_memory_play";

    public override IEnumerator<object?> IShow(GuideElementMinigameGeneric guide)
    {
        guide.ShowHole(Bowls, "lesson_memory_fill");
        guide.hands[Bowls].Active = true;
        yield return Wait.Until(static () => Window is null or { CanTurn: true });
        guide.ShowHole(Cards, "lesson_memory_turn");
        guide.hands[Cards].Active = true;
        yield return Wait.Until(static () => Window is null || MemoryGameManager.instance.Board.current_moves > 0);
    }
}
