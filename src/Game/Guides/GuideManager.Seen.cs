namespace Kettlorum.Game.Guides;

/// <remarks>Which lessons the player has had.</remarks>
public sealed partial class GuideManager
{
    /// <summary>What is saved of a lesson. One that is only given has left its presents, and comes again to whoever closed the game before he could read it.</summary>
    internal const int Seen = 0;
    internal const int ToCome = 1;
    internal const int Given = 2;

    readonly Dictionary<string, Saved<int>> lessons = [];

    void DeclareLessons()
    {
        foreach (var id in elements.Where(static row => row.save).Select(SaveId).Distinct())
            lessons.Add(id, new(id, ToCome));
    }

    /// <summary>Whether the player has seen it, or is about to. A guide that there is not counts as seen, so that nobody waits for it.</summary>
    public bool IsVisto(GuideId id) =>
        CurrentGuide() == id
        || FindGuide(id) is not { } row
        || !lessons.TryGetValue(SaveId(row), out var lesson)
        || lesson.Value == Seen;

    /// <summary>Forgets that a guide was seen: it may come again.</summary>
    public void ResetGuide(GuideId id)
    {
        if (FindGuide(id) is { } row)
            Remember(row, ToCome);
    }

    void Remember(GuideElementDTO row, int state)
    {
        if (row.save)
            lessons[SaveId(row)].Value = state;
    }

    bool Is(GuideElementDTO row, int state) => row.save && lessons[SaveId(row)].Value == state;

    /// <summary>The lesson that is on has been there long enough to be read.</summary>
    void NoteRead()
    {
        if (FindGuide(id) is not { } row || !Is(row, Given))
            return;
        Remember(row, Seen);
        SaveManager.instance.Save(saveCloud: false, "lesson read");
    }

    /// <summary>Where it is saved whether the player has seen it.</summary>
    internal string SaveId(GuideId id) => FindGuide(id) is { } row ? SaveId(row) : "";

    static string SaveId(GuideElementDTO row) => $"_guide_{(row.saveId == "" ? $"{row.id}" : row.saveId)}";
}
