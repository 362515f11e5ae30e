namespace Kettlorum.Game.Economy;

/// <summary>Something that the player can own, and show one at a time of its kind: a hat, a dance.</summary>
public abstract class ItemCollectLevelDTO<T_ItemId>
    where T_ItemId : struct, Enum
{
    /// <summary>The category that it belongs to.</summary>
    public T_ItemId id;

    /// <summary>The only one of its category. Saves know it.</summary>
    public string name = "";

    /// <summary>Its place in its category.</summary>
    public int collection_id;

    /// <summary>The player owns it. In the catalogue: a new player does.</summary>
    public bool IsCollected;

    /// <summary>Locked in the shop until it is owned.</summary>
    public bool _isBlocked;

    /// <summary>Retired, or not on offer: no draw brings it.</summary>
    public bool is_deprecated;
    public bool is_hidden;

    /// <summary>Why it is locked: the shop has a border for each reason.</summary>
    public string msg_blocked = "";

    /// <summary>What cannot be shown together with it.</summary>
    public List<T_ItemId> ban_categories = [];

    /// <inheritdoc cref="ban_categories"/>
    public List<string> ban_items = [];

    readonly BanCount bans = new();

    /// <summary>A new player owns it, so everybody does, also whoever began before it was made.</summary>
    internal bool isCollecedInit { get; private set; }

    /// <summary>Lent for a while.</summary>
    public bool IsRented { get; set; }

    public bool isBlocked => _isBlocked && !IsCollected;
    public bool IsBanned => bans.IsBanned;

    /// <summary>True when it was free before.</summary>
    public bool Ban() => bans.Ban();

    /// <summary>True when it is free now.</summary>
    public bool Unban() => bans.Unban();

    internal void LiftBans() => bans.Clear();

    /// <summary>Whether it does not go with something else that the player has on.</summary>
    public virtual bool IsBlockedByExclusive() => false;

    internal void Init() => isCollecedInit = IsCollected;

    public virtual void OnResetAllData(bool success, OperationStatus status)
    {
        if (success)
            IsCollected = isCollecedInit;
    }
}

/// <summary>Several things may ban the same one. It is free when the last of them has gone.</summary>
sealed class BanCount
{
    int count;

    internal bool IsBanned => count > 0;

    internal bool Ban() => count++ == 0;

    internal bool Unban() => count > 0 && --count == 0;

    internal void Clear() => count = 0;
}
