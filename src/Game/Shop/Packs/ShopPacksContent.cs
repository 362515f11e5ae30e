namespace Kettlorum.Game;

/// <summary>What one tab of the packs store shows.</summary>
public abstract class ShopPacksContentBase : Component;

/// <typeparam name="t_item">What it lists.</typeparam>
public abstract class ShopPacksContent<t_item> : ShopPacksContentBase
{
    /// <summary>What is new on the shelf, group by group. Null where nothing ever is.</summary>
    public virtual IReadOnlyList<t_item[]>? GetNewItems() => null;
}
