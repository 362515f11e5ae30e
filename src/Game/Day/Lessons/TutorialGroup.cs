namespace Kettlorum.Game.Day;

/// <summary>The lessons of one cafe. Of several that would fit a day, the first comes.</summary>
public sealed record TutorialGroup(StageId stage_id, IReadOnlyList<TutorialManager.TutooDTO> tutoos);

/// <summary>All lessons there are.</summary>
public sealed class TutorialGroupDict(IReadOnlyList<TutorialGroup> tutorials, TutorialGroup? global_tutorials)
{
    /// <summary>The lessons of each cafe.</summary>
    public readonly IReadOnlyList<TutorialGroup> tutorials = tutorials;

    /// <summary>Those that may come in any cafe. Null for none.</summary>
    public readonly TutorialGroup? global_tutorials = global_tutorials;

    /// <summary>The lessons of the game, as content has them.</summary>
    public static TutorialGroupDict Game { get; } = LessonTable.Read();

    /// <summary>Null for a cafe without lessons. Of two groups for one cafe the later counts.</summary>
    public TutorialGroup? FindTutorialGroup(StageId stage) => tutorials.LastOrDefault(group => group.stage_id == stage);

    public TutorialGroup? GetGlobalTutorialGroup() => global_tutorials;
}

/// <summary>A lesson that may come in any cafe, when its time has come.</summary>
public interface IGlobalTutoLevel
{
    bool CheckTutoCondition();

    /// <summary>What the guests of the lesson order.</summary>
    string[] GetFixedMenu();
}
