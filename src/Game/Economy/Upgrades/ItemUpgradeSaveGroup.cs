namespace Kettlorum.Game;

/// <summary>A level that several cafes share.</summary>
public class ItemUpgradeSaveGroup
{
    public int level;

    /// <summary>What a new player has, and what a reset goes back to.</summary>
    public int original_level;

    public List<StageId> stages_id = [];

    public ItemUpgradeSaveGroup Clone() => new() { level = level, stages_id = [.. stages_id] };
}
