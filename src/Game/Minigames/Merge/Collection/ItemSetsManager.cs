namespace Kettlorum.Game.Minigames;

/// <summary>Keeps the lines that a game works with: a copy of what the designer wrote, in which the player may unlock things.</summary>
public abstract class ItemSetsManager<T_Self, T_Collection, T_SetsDTO, T_ElementDTO> : OnePerGame<T_Self>
    where T_Self : ItemSetsManager<T_Self, T_Collection, T_SetsDTO, T_ElementDTO>
    where T_Collection : ItemSetsCollection<T_SetsDTO, T_ElementDTO>
    where T_SetsDTO : ItemSetsDTO<T_ElementDTO>
    where T_ElementDTO : ItemElementDTO
{
    T_Collection? active_collection;

    /// <summary>What the designer wrote.</summary>
    public required T_Collection default_collection;

    public void Load() => Load(default_collection);

    /// <summary>Begins anew with another table, which stays as it is.</summary>
    public void Load(T_Collection collection)
    {
        active_collection = JsonHelper.Parse<T_Collection>(JsonHelper.Write(collection));
        active_collection.name = $"{collection.name} (Clone)";
        active_collection.Init();
        active_collection.OnLoadData();
    }

    public void Unload() => active_collection = null;

    /// <summary>Null until it is loaded.</summary>
    public T_Collection? GetCollection() => active_collection;
}
