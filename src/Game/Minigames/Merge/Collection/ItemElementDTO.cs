namespace Kettlorum.Game.Minigames;

/// <summary>The player's progress with an item. From level 1 on, it's unlocked.</summary>
public sealed class ItemSaveDTO
{
    /// <summary>The level in a new game.</summary>
    public int original_level;

    public int level;
}

/// <summary>
/// An item in a line of items, from the simplest to the best. Two of the same kind merge into the next item of the
/// line.
/// </summary>
public class ItemElementDTO
{
    /// <param name="id">The ID of the item that two of these merge into, or null for the last item of a line.</param>
    /// <param name="tier_id">The tier of the item that two of these merge into.</param>
    public readonly record struct UpgradeItemDTO(string? id, TierId tier_id);

    public string element_id = "";
    public string set_id = "";
    public string loc_id = "";
    public TierId tier;
    public UpgradeItemDTO next_tier;
    public ItemSaveDTO level = new();

    public string GetNextTierId() => next_tier.id ?? "";

    public bool Is_Unlock() => level.level > 0;

    public virtual void Init() { }

    public virtual void OnLoadData() => level.level = level.original_level;

    public virtual void Unlock() => level.level = Math.Max(1, level.level);
}
