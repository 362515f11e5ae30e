namespace Kettlorum.Game.Minigames;

/// <summary>How far the player is with something: from 1 on it is unlocked.</summary>
public sealed class ItemSaveDTO
{
    /// <summary>The level that it has in a new game.</summary>
    public int original_level;

    public int level;
}

/// <summary>One thing of a line in which two alike become the next.</summary>
public class ItemElementDTO
{
    /// <param name="id">What two of these become, in the same line; null for the last.</param>
    /// <param name="tier_id">How far up that is.</param>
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
