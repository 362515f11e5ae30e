namespace Kettlorum.Game.Guides;

/// <remarks>Keeps track of the lessons that the player has seen.</remarks>
public sealed partial class GuideManager
{
    /// <summary>
    /// The saved states of a lesson. <see cref="GivenState"/> means that the player has its presents, but may have
    /// closed the game before they could read it. In that case, the lesson is shown again.
    /// </summary>
    internal const int SeenState = 0;
    internal const int PendingState = 1;
    internal const int GivenState = 2;

    readonly Dictionary<string, Saved<int>> lessons = [];

    void DeclareLessons()
    {
        foreach (var id in elements.Where(static row => row.save).Select(SaveId).Distinct())
            lessons.Add(id, new(id, PendingState));
    }

    /// <summary>
    /// Returns true if the player has seen the lesson, or is seeing it now. Also returns true if there's no such
    /// lesson, so that nothing waits for it.
    /// </summary>
    public bool IsVisto(GuideId id) =>
        CurrentGuide() == id
        || FindGuide(id) is not { } row
        || !lessons.TryGetValue(SaveId(row), out var lesson)
        || lesson.Value == SeenState;

    /// <summary>Marks a lesson as not seen, so that it can be shown again.</summary>
    public void ResetGuide(GuideId id)
    {
        if (FindGuide(id) is { } row)
            SetState(row, PendingState);
    }

    void SetState(GuideElementDTO row, int state)
    {
        if (row.save)
            lessons[SaveId(row)].Value = state;
    }

    bool HasState(GuideElementDTO row, int state) => row.save && lessons[SaveId(row)].Value == state;

    /// <summary>
    /// Marks the current lesson as seen. Called when it has been on the screen long enough to be read.
    /// </summary>
    void MarkSeen()
    {
        if (FindGuide(id) is not { } row || !HasState(row, GivenState))
            return;
        SetState(row, SeenState);
        SaveManager.instance.Save(saveCloud: false, "lesson read");
    }

    /// <summary>The key under which it's saved whether the player has seen the lesson.</summary>
    internal string SaveId(GuideId id) => FindGuide(id) is { } row ? SaveId(row) : "";

    static string SaveId(GuideElementDTO row) => $"_guide_{(row.saveId == "" ? $"{row.id}" : row.saveId)}";
}
