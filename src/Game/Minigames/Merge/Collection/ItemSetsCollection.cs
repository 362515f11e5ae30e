namespace Kettlorum.Game.Minigames;

/// <summary>All lines of one kind, to be asked by their ids. What it does not know is locked, and null.</summary>
public abstract class ItemSetsCollection<T_SetsDTO, T_ElementDTO>
    where T_SetsDTO : ItemSetsDTO<T_ElementDTO>
    where T_ElementDTO : ItemElementDTO
{
    /// <summary>The place of each line in <see cref="sets"/>.</summary>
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

    /// <summary>What two of these become.</summary>
    public string GetNextTierId(string id_set, string element_id) => GetItem(id_set, element_id)?.GetNextTierId() ?? "";

    /// <summary>The first line that has such an element; empty when none has.</summary>
    public string GetSetID(string element_id) => sets.Find(set => set.GetItem(element_id) is not null)?.set_id ?? "";

    public List<T_SetsDTO> GetSetsUnlock() => sets.FindAll(static set => set.Is_Unlock());

    /// <summary>Of the lines that the player has begun, also what he has not met yet.</summary>
    public List<T_ElementDTO> GetElementsUnlockByTier(IReadOnlyCollection<TierId> tiers) =>
        [.. GetSetsUnlock().SelectMany(static set => set.items).Where(item => tiers.Contains(item.tier))];

    /// <summary>A line from its beginning to its end.</summary>
    public List<string> GetSecuenceSet(string set_id) =>
        [.. GetSet(set_id)?.items.Select(static item => item.element_id) ?? []];

    public bool IsUnlock(string set_id) => GetSet(set_id)?.Is_Unlock() ?? false;

    public bool IsUnlock(string set_id, string element_id) => GetItem(set_id, element_id)?.Is_Unlock() ?? false;

    /// <summary>The player has met it, and its line with it.</summary>
    public void TryUnlock(string set_id, string element_id)
    {
        if (GetItem(set_id, element_id) is not { } item || item.Is_Unlock())
            return;
        GetSet(set_id)!.Unlock();
        item.Unlock();
    }
}
