namespace Kettlorum.Game;

/// <remarks>Saved are the name of what is shown, and the names of all that is owned, each after a comma.</remarks>
public abstract partial class ItemCollectDTO<T_ItemId, T_ItemLevelDTO>
{
    public string SaveId => $"_{id}";

    /// <summary>Where a flag for each item was kept long ago, in their order. It is only read.</summary>
    public string CollectionSaveId => $"_{id}_collection";

    public string CollectionSaveId2 => $"_{id}_collection2";

    public List<bool> CollectionSaveData => collection.ConvertAll(static item => item.IsCollected);
    public string CollectionSaveData2 => string.Concat(collection.Where(static item => item.IsCollected).Select(static item => $",{item.name}"));

    public virtual void RegisterData()
    {
        SaveManager.instance.RegisterData(SaveId, selection);
        SaveManager.instance.RegisterData(CollectionSaveId, CollectionSaveData);
        SaveManager.instance.RegisterData(CollectionSaveId2, "");
        foreach (var item in collection) item.RegisterData();
    }

    public virtual void LoadData()
    {
        var saves = SaveManager.instance;
        if (saves.GetDataString(CollectionSaveId2).Length == 0) ConvertOldSave();
        selection = saves.GetDataString(SaveId);
        var owned = saves.GetDataString(CollectionSaveId2).Split(',').ToHashSet();
        foreach (var item in collection)
        {
            item.IsCollected = owned.Contains(item.name);
            item.LoadData();
        }
    }

    void ConvertOldSave()
    {
        var flags = SaveManager.instance.GetDataListBool(CollectionSaveId);
        var owned = collection.Where(static item => item.IsCollected).Concat(collection.Where((_, i) => i < flags.Count && flags[i])).Distinct();
        SaveManager.instance.SetData(CollectionSaveId2, string.Concat(owned.Select(static item => $",{item.name}")));
    }

    void SaveOwned() => SaveManager.instance.SetData(CollectionSaveId2, CollectionSaveData2);
}
