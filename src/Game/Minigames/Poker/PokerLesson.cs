namespace Kettlorum.Game.Minigames;

/// <summary>The lesson in which the player keeps two cards with bells, and ends up with a full house.</summary>
public sealed class PokerLesson : MiniGameTutoState
{
    const int Pack = 2;
    const int Draw = 5;

    /// <summary>
    /// The height at which the host appears in this lesson. There the host covers the snowman's cards, which are still
    /// face down, but not the snowman's face or speech bubble.
    /// </summary>
    const float HostHeight = 52;

    static readonly (int Hole, int Card, string Text)[] bells =
    [
        (3, 0, "lesson_poker_hold"),
        (4, 2, "lesson_poker_hold2"),
    ];

    internal static IReadOnlyList<Func<SceneObject?>> Targets { get; } =
    [
        static () => Window?.PackButton,
        static () => Window?.CardAt(0).Object,
        static () => Window?.CardAt(2).Object,
        static () => Window?.DrawButton,
    ];

    static PokerGameWindow? Window => Scenes.Find<PokerGameWindow>();

    internal override int Gift => 5;
    internal override string PlayText => "lesson_poker_play";

    public override void OnShowMiniGame() => PokerGameManager.instance.IsTutoActive = true;

    /// <summary>If the player leaves before the cards are dealt, their first game is an ordinary one.</summary>
    public override void OnEnd()
    {
        if (PokerGameManager.Exists)
            PokerGameManager.instance.IsTutoActive = false;
    }

    public override IEnumerator<object?> IShow(GuideElementMinigameGeneric guide)
    {
        GuideManager.instance.show_pos = HostHeight;
        GuideManager.instance.ShowHud();
        Point(guide, Pack, "lesson_poker_pack");
        yield return Wait.Until(static () => Window is null or { CanChoose: true });
        foreach (var (hole, card, text) in bells)
        {
            Point(guide, hole, text);
            yield return Wait.Until(() => Window is not { } table || table.CardAt(card).isSelect);
        }
        Point(guide, Draw, "lesson_poker_draw");
        yield return Wait.Until(static () => Window is null or { CanChoose: false });
    }

    static void Point(GuideElementMinigameGeneric guide, int hole, string text)
    {
        guide.ShowHole(hole, text);
        guide.hands[hole].Active = true;
    }
}
