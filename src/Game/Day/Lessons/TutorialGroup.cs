namespace Kettlorum.Game.Day;

/// <summary>The lessons of one cafe. If several of them fit a day, the first one is used.</summary>
public sealed record TutorialGroup(StageId stage_id, IReadOnlyList<TutorialManager.TutooDTO> tutoos);

/// <summary>All lessons of the game.</summary>
public sealed class TutorialGroupDict(IReadOnlyList<TutorialGroup> tutorials, TutorialGroup? global_tutorials)
{
    public readonly IReadOnlyList<TutorialGroup> tutorials = tutorials;

    /// <summary>The lessons that can be given in any cafe, or null if there are none.</summary>
    public readonly TutorialGroup? global_tutorials = global_tutorials;

    /// <summary>The lessons from the content files.</summary>
    public static TutorialGroupDict Game { get; } = LessonTable.Read();

    /// <summary>Returns null for a cafe without lessons. If a cafe has two groups, the later one is used.</summary>
    public TutorialGroup? FindTutorialGroup(StageId stage) => tutorials.LastOrDefault(group => group.stage_id == stage);

    public TutorialGroup? GetGlobalTutorialGroup() => global_tutorials;
}

/// <summary>A lesson that can be given in any cafe, as soon as its condition is fulfilled.</summary>
public interface IGlobalTutoLevel
{
    bool CheckTutoCondition();

    /// <summary>The dishes that guests order during the lesson.</summary>
    string[] GetFixedMenu();
}
