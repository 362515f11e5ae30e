namespace Kettlorum.Game.Minigames;

/// <summary>A product on the merge board. Two of the same kind merge into the next product of their line.</summary>
public sealed class MergeProductDTO : ItemElementDTO
{
    /// <summary>How many hearts the player gets for throwing the product away.</summary>
    public float RemovePrice;

    /// <summary>How many hearts a guest gives for the product.</summary>
    public int XP;

    /// <summary>The price of this product in gems when it's in a bubble, or 0 if it can't be bought.</summary>
    public int bubble_price;

    /// <summary>True if supplies may appear when a merge makes this product.</summary>
    public bool SupplieSpawn;

    /// <summary>True if a bubble may appear when a merge makes this product.</summary>
    public bool BubblesSpawn;

    public override void OnLoadData() =>
        level.level = MergeGameManager.instance.LevelElement(set_id, element_id, level.original_level);

    public override void Unlock()
    {
        base.Unlock();
        MergeGameManager.instance.UnLockElement(set_id, element_id);
    }
}

/// <summary>A line of products. The merge game saves separately which of them are unlocked.</summary>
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

/// <summary>
/// All products of the merge game. They're loaded by <see cref="MergeGameManager"/>, whose save lists the products that
/// the player has unlocked.
/// </summary>
public sealed class MergeProductManager
    : ItemSetsManager<MergeProductManager, MergeProductCollection, MergeProductSets, MergeProductDTO>
{
    /// <summary>The products of the current game.</summary>
    internal static MergeProductCollection Products =>
        instance.GetCollection()
        ?? throw new InvalidOperationException("The merge game's products are not loaded yet.");
}
