namespace Kettlorum.Game.Economy;

/// <summary>A level that several cafes share.</summary>
public class ItemUpgradeSaveGroup
{
    public int level;

    /// <summary>What a new player has, and what a reset goes back to.</summary>
    public int original_level;

    public List<StageId> stages_id = [];

    /// <summary>One saved level for each of its cafes. Another player's copy has none.</summary>
    internal List<Saved<int>> saved = [];

    public ItemUpgradeSaveGroup Clone() => new() { level = level, stages_id = [.. stages_id] };
}
