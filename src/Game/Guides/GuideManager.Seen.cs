namespace Kettlorum.Game;

/// <remarks>Which lessons the player has had: 1 is still to come, 0 was seen.</remarks>
public sealed partial class GuideManager
{
    void OnLoadingData()
    {
        SaveManager.instance.onLoadingData -= OnLoadingData;
        foreach (var row in elements.Where(static row => row.save)) SaveManager.instance.RegisterData(SaveId(row), 1);
    }

    /// <summary>Whether the player has seen it. A guide that there is not counts as seen, so that nobody waits for it.</summary>
    public bool IsVisto(GuideId id) => FindGuide(id) is not { } row || SaveManager.instance.GetDataInt(SaveId(row)) == 0;

    /// <summary>It may come again.</summary>
    public void ResetGuide(GuideId id)
    {
        if (FindGuide(id) is { } row) Remember(row, isSeen: false);
    }

    static void Remember(GuideElementDTO row, bool isSeen)
    {
        if (row.save) SaveManager.instance.SetData(SaveId(row), isSeen ? 0 : 1);
    }

    static string SaveId(GuideElementDTO row) => $"_guide_{(row.saveId == "" ? $"{row.id}" : row.saveId)}";
}
