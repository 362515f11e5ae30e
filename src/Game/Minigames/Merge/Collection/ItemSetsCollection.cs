namespace Kettlorum.Game.Minigames;

/// <summary>
/// All lines of one kind of item, such as products, with methods to find lines and items by ID. In a line, two equal
/// items merge into the next one. An unknown ID is treated as locked.
/// </summary>
public abstract class ItemSetsCollection<T_SetsDTO, T_ElementDTO>
    where T_SetsDTO : ItemSetsDTO<T_ElementDTO>
    where T_ElementDTO : ItemElementDTO
{
    /// <summary>The index of each line in <see cref="sets"/>, by ID.</summary>
    readonly Dictionary<string, int> sets_dict = [];

    public string name = "";
    public List<T_SetsDTO> sets = [];

    public void Init()
    {
        sets_dict.Clear();
        foreach (var (place, set) in sets.Index())
        {
            sets_dict.Add(set.set_id, place);
            set.Init();
        }
    }

    public virtual void OnLoadData() => sets.ForEach(static set => set.OnLoadData());

    public T_SetsDTO? GetSet(string set_id) => sets_dict.TryGetValue(set_id, out var place) ? sets[place] : null;

    public T_ElementDTO? GetItem(string set_id, string element_id) => GetSet(set_id)?.GetItem(element_id);

    public bool Is_MaxTier(string id_set, string element_id) =>
        GetItem(id_set, element_id) is { } item && item.tier == GetSet(id_set)!.max_tier_id;

    /// <summary>The ID of what two of these items merge into, or an empty string if they can't.</summary>
    public string GetNextTierId(string id_set, string element_id) => GetItem(id_set, element_id)?.GetNextTierId() ?? "";

    /// <summary>The ID of the first line that contains the item, or an empty string if none does.</summary>
    public string GetSetID(string element_id) => sets.Find(set => set.GetItem(element_id) is not null)?.set_id ?? "";

    public List<T_SetsDTO> GetSetsUnlock() => sets.FindAll(static set => set.Is_Unlock());

    /// <summary>
    /// The items of the given tiers in all unlocked lines. They include items that the player hasn't unlocked yet.
    /// </summary>
    public List<T_ElementDTO> GetElementsUnlockByTier(IReadOnlyCollection<TierId> tiers) =>
        [.. GetSetsUnlock().SelectMany(static set => set.items).Where(item => tiers.Contains(item.tier))];

    /// <summary>The IDs of a line's items, from the first to the last.</summary>
    public List<string> GetSecuenceSet(string set_id) =>
        [.. GetSet(set_id)?.items.Select(static item => item.element_id) ?? []];

    public bool IsUnlock(string set_id) => GetSet(set_id)?.Is_Unlock() ?? false;

    public bool IsUnlock(string set_id, string element_id) => GetItem(set_id, element_id)?.Is_Unlock() ?? false;

    /// <summary>Unlocks an item that the player has got for the first time, together with its line.</summary>
    public void TryUnlock(string set_id, string element_id)
    {
        if (GetItem(set_id, element_id) is not { } item || item.Is_Unlock())
            return;
        GetSet(set_id)!.Unlock();
        item.Unlock();
    }
}
