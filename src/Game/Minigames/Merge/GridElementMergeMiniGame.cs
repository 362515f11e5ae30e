using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// The lesson for the first moves in the merge game: the pot, two merges, and a guest. The player can only touch what
/// the lesson points at.
/// </summary>
public sealed class GridElementMergeMiniGame : MiniGameTutoState
{
    /// <summary>
    /// The index of the pot among the things that the lesson points at. The first two are the stall and the button on
    /// the title page.
    /// </summary>
    const int Pot = 2;
    const int Pair = 3;
    const int Again = 4;
    const int Guest = 5;

    const float MinStepSeconds = .6f;

    /// <summary>
    /// The lesson ends early if the player has pressed this many times without doing what it asks for.
    /// </summary>
    const int Tries = 8;

    bool justSpawnElement;
    bool justAttentOrder;
    int countMerge;

    static MergeGameManager Game => MergeGameManager.instance;
    static MergeGridManager Board => MergeGridManager.instance;

    /// <summary>What the lesson points at inside the game, in order.</summary>
    internal static IReadOnlyList<Func<SceneObject?>> Targets { get; } =
    [
        static () => MergeMiniGameWindow.Current?.Object.Find("pot/whole"),
        static () => Cells(1),
        static () => Cells(2),
        static () => MergeMiniGameWindow.Current?.Object.Find("guest 1/whole"),
    ];

    /// <summary>Returns an invisible object that covers two neighbouring cells, for the lesson to point at.</summary>
    static SceneObject? Cells(int x)
    {
        if (MergeGridManager.Current?.GridContainer is not { } board)
            return null;
        if (board.Find($"pair {x}") is { } known)
            return known;
        var pair = board.AddChild($"pair {x}");
        pair.Position = new((x + 1) * CellSize, 2.5f * CellSize);
        pair.Size = new(2 * CellSize, CellSize);
        return pair;
    }

    /// <summary>
    /// Returns true if the two cells still contain the same product. A player who has opened the board before may have
    /// merged them already.
    /// </summary>
    static bool IsPair(int x) =>
        Board.GetElement(new(x, 2, "", "")) is { } one
        && Board.GetElement(new(x + 1, 2, "", ""))?.element_id == one.element_id;

    public override void OnShowMiniGame() => Game.TutoActionActive = true;

    public override void OnEnd()
    {
        if (!MergeGameManager.Exists)
            return;
        Game.TutoActionActive = false;
        if (MergeGridManager.Current is not { } board || MergeMiniGameWindow.Current is not { } window)
            return;
        board.onCreateElement -= OnSpawn;
        MergeTwoManager.instance.onMerged -= OnMerge;
        MergeOrderAttentManager.instance.onCompleteOrder -= OnAttentOrder;
        window.GeneratorStatic.tutoPermission = false;
    }

    void OnSpawn(CellSTO cell) => justSpawnElement = true;

    void OnMerge(CellSTO cell) => countMerge++;

    void OnAttentOrder() => justAttentOrder = true;

    static Wait Until(Func<bool> isDone)
    {
        var presses = 0;
        return Wait.Until(() => isDone() || (Pointer.WasPressed && ++presses > Tries));
    }

    public override IEnumerator<object?> IShow(GuideElementMinigameGeneric guide)
    {
        MergeTwoManager.instance.onMerged += OnMerge;
        Board.onCreateElement += OnSpawn;
        MergeOrderAttentManager.instance.onCompleteOrder += OnAttentOrder;

        var pot = MergeMiniGameWindow.instance.GeneratorStatic;
        pot.tutoPermission = true;
        guide.ShowHole(Pot, "lesson_merge_pot");
        guide.hands[Pot].Active = true;
        yield return Until(() => justSpawnElement);
        pot.tutoPermission = false;
        if (!justSpawnElement)
            yield break;
        yield return Wait.Seconds(MinStepSeconds);

        foreach (var (merges, hole, text) in new[] { (1, Pair, "lesson_merge_pair"), (2, Again, "lesson_merge_again") })
        {
            if (!IsPair(merges))
                yield break;
            guide.ShowHole(hole, text);
            Board.GetElement(new(merges, 2, "", ""))?.tutoPermission = true;
            var hand = DraggingHand.Build(guide.Object, Cells(merges)!, new(-CellSize / 2, 0), new(CellSize / 2, 0));
            yield return Until(() => countMerge >= merges);
            hand.Destroy();
            if (countMerge < merges)
                yield break;
            yield return Wait.Seconds(MinStepSeconds);
        }

        guide.ShowHole(Guest, "lesson_merge_serve");
        guide.hands[Guest].Active = true;
        yield return Until(() => justAttentOrder);
        TrackingAnalManager.Instance.RegisterEventMergeClaim("0");
    }
}
