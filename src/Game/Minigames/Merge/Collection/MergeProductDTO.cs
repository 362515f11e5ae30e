namespace Kettlorum.Game.Minigames;

/// <summary>Something that stands on the merge board and becomes something better together with its like.</summary>
public sealed class MergeProductDTO : ItemElementDTO
{
    /// <summary>Hearts for throwing one away.</summary>
    public float RemovePrice;

    /// <summary>Hearts that a guest gives for one.</summary>
    public int XP;

    /// <summary>Gems for one in a bubble; 0 where it cannot be bought.</summary>
    public int bubble_price;

    /// <summary>What may be left behind where one of these is made.</summary>
    public bool SupplieSpawn;
    public bool BubblesSpawn;

    public override void OnLoadData() =>
        level.level = MergeGameManager.instance.LevelElement(set_id, element_id, level.original_level);

    public override void Unlock()
    {
        base.Unlock();
        MergeGameManager.instance.UnLockElement(set_id, element_id);
    }
}

/// <summary>A line of products. What is unlocked of it lies in the merge game's own save.</summary>
public sealed class MergeProductSets : ItemSetsDTO<MergeProductDTO>
{
    public override void OnLoadData()
    {
        level.level = MergeGameManager.instance.LevelElement(set_id, "", level.original_level);
        items.ForEach(static item => item.OnLoadData());
    }

    public override void Unlock()
    {
        base.Unlock();
        MergeGameManager.instance.UnLockElement(set_id, "");
    }
}

public sealed class MergeProductCollection : ItemSetsCollection<MergeProductSets, MergeProductDTO>;

/// <summary>All products of the merge game. <see cref="MergeGameManager"/> loads them, because its save knows which of them the player has met.</summary>
public sealed class MergeProductManager
    : ItemSetsManager<MergeProductManager, MergeProductCollection, MergeProductSets, MergeProductDTO>
{
    /// <summary>Those of the game that runs.</summary>
    internal static MergeProductCollection Products =>
        instance.GetCollection()
        ?? throw new InvalidOperationException("The merge game's products are not loaded yet.");
}
