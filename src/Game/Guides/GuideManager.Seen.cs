namespace Kettlorum.Game;

/// <remarks>Which lessons the player has had: 1 is still to come, 0 was seen.</remarks>
public sealed partial class GuideManager
{
    readonly Dictionary<string, Saved<int>> lessons = [];

    void DeclareLessons()
    {
        foreach (var id in elements.Where(static row => row.save).Select(SaveId).Distinct()) lessons.Add(id, new(id, 1));
    }

    /// <summary>Whether the player has seen it. A guide that there is not counts as seen, so that nobody waits for it.</summary>
    public bool IsVisto(GuideId id) => FindGuide(id) is not { } row || !lessons.TryGetValue(SaveId(row), out var lesson) || lesson.Value == 0;

    /// <summary>Forgets that a guide was seen: it may come again.</summary>
    public void ResetGuide(GuideId id)
    {
        if (FindGuide(id) is { } row) Remember(row, isSeen: false);
    }

    void Remember(GuideElementDTO row, bool isSeen)
    {
        if (row.save) lessons[SaveId(row)].Value = isSeen ? 0 : 1;
    }

    /// <summary>Where it is saved whether the player has seen it.</summary>
    internal string SaveId(GuideId id) => FindGuide(id) is { } row ? SaveId(row) : "";

    static string SaveId(GuideElementDTO row) => $"_guide_{(row.saveId == "" ? $"{row.id}" : row.saveId)}";
}
