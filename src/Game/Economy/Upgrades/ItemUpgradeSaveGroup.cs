namespace Kettlorum.Game.Economy;

/// <summary>The level of an item in one cafe, or in several that share it.</summary>
public class ItemUpgradeSaveGroup
{
    public int level;

    /// <summary>The level in a new game, which is also the one after a reset.</summary>
    public int original_level;

    public List<StageId> stages_id = [];

    /// <summary>The saved level for each of the cafes. A copy for another player has none.</summary>
    internal List<Saved<int>> saved = [];

    public ItemUpgradeSaveGroup Clone() => new() { level = level, stages_id = [.. stages_id] };
}
