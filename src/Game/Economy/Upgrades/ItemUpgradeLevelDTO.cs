namespace Kettlorum.Game.Economy;

/// <summary>One level of something that the player improves.</summary>
public abstract class ItemUpgradeLevelDTO<T_ItemId>
    where T_ItemId : struct, Enum
{
    /// <summary>The id of the item that this is a level of.</summary>
    public string id = "";

    public virtual ItemUpgradeLevelDTO<T_ItemId> Clone() => (ItemUpgradeLevelDTO<T_ItemId>)MemberwiseClone();
}
