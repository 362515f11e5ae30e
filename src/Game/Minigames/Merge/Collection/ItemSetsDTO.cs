namespace Kettlorum.Game.Minigames;

/// <summary>A line of items, from the simplest to the best. Two equal items merge into the next one.</summary>
public abstract class ItemSetsDTO<T_ElementDTO>
    where T_ElementDTO : ItemElementDTO
{
    /// <summary>The index of each item in <see cref="items"/>, by ID.</summary>
    readonly Dictionary<string, int> items_dict = [];

    public string set_id = "";
    public string loc_id = "";

    /// <summary>The tier of the last item, which can't be merged any further.</summary>
    public TierId max_tier_id;

    public List<T_ElementDTO> items = [];
    public ItemSaveDTO level = new();

    public virtual void Init()
    {
        items_dict.Clear();
        foreach (var (place, item) in items.Index())
        {
            items_dict.Add(item.element_id, place);
            item.set_id = set_id;
            item.Init();
        }
    }

    public virtual void OnLoadData()
    {
        level.level = level.original_level;
        items.ForEach(static item => item.OnLoadData());
    }

    public virtual void Unlock() => level.level = Math.Max(1, level.level);

    public bool Is_Unlock() => level.level > 0;

    /// <summary>The item with this ID, or null if it isn't in this line.</summary>
    public T_ElementDTO? GetItem(string element_id) =>
        items_dict.TryGetValue(element_id, out var place) ? items[place] : null;
}
