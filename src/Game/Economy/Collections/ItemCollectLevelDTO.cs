namespace Kettlorum.Game.Economy;

/// <summary>
/// An item that the player can own, such as a hat or a dance. Only one of each category is shown at a time.
/// </summary>
public abstract class ItemCollectLevelDTO<T_ItemId>
    where T_ItemId : struct, Enum
{
    /// <summary>The category that the item belongs to.</summary>
    public T_ItemId id;

    /// <summary>The name of the item, which is unique in its category. Saves contain it.</summary>
    public string name = "";

    /// <summary>The position of the item in its category.</summary>
    public int collection_id;

    /// <summary>
    /// True if the player owns the item. If the catalogue sets it to true, every player owns the item from the start.
    /// </summary>
    public bool IsCollected;

    /// <summary>True if the shop shows the item as locked, for as long as the player doesn't own it.</summary>
    public bool _isBlocked;

    /// <summary>True if the item has been retired. It's never given as a random prize.</summary>
    public bool is_deprecated;

    /// <summary>True if the item isn't on offer. It's never given as a random prize.</summary>
    public bool is_hidden;

    /// <summary>The reason why the item is locked. The shop has a different border for each reason.</summary>
    public string msg_blocked = "";

    /// <summary>The categories that can't be shown together with this item.</summary>
    public List<T_ItemId> ban_categories = [];

    /// <summary>The items that can't be shown together with this one.</summary>
    public List<string> ban_items = [];

    readonly BanCount bans = new();

    /// <summary>
    /// True if a new player owns the item. Then all other players own it as well, even if they started before it was
    /// added.
    /// </summary>
    internal bool isCollecedInit { get; private set; }

    /// <summary>True while the item is lent to the player. Such a loan is one of the carousel's prizes.</summary>
    public bool IsRented { get; set; }

    public bool isBlocked => _isBlocked && !IsCollected;
    public bool IsBanned => bans.IsBanned;

    /// <summary>Adds a ban. Returns true if it's the first one.</summary>
    public bool Ban() => bans.Ban();

    /// <summary>Lifts a ban. Returns true if it was the last one.</summary>
    public bool Unban() => bans.Unban();

    internal void LiftBans() => bans.Clear();

    /// <summary>Returns true if the item doesn't go with something else that the player is wearing.</summary>
    public virtual bool IsBlockedByExclusive() => false;

    internal void Init() => isCollecedInit = IsCollected;

    public virtual void OnResetAllData(bool success, OperationStatus status)
    {
        if (success)
            IsCollected = isCollecedInit;
    }
}

/// <summary>
/// Counts the bans of an item or a category, because several items may ban it at the same time. It's allowed again when
/// the last ban has been lifted.
/// </summary>
sealed class BanCount
{
    int count;

    internal bool IsBanned => count > 0;

    internal bool Ban() => count++ == 0;

    internal bool Unban() => count > 0 && --count == 0;

    internal void Clear() => count = 0;
}
