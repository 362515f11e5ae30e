namespace Kettlorum.Game.Minigames;

/// <summary>
/// Holds a copy of the lines of items that the content defines. The game unlocks items in this copy, so the original
/// stays unchanged.
/// </summary>
public abstract class ItemSetsManager<T_Self, T_Collection, T_SetsDTO, T_ElementDTO> : OnePerGame<T_Self>
    where T_Self : ItemSetsManager<T_Self, T_Collection, T_SetsDTO, T_ElementDTO>
    where T_Collection : ItemSetsCollection<T_SetsDTO, T_ElementDTO>
    where T_SetsDTO : ItemSetsDTO<T_ElementDTO>
    where T_ElementDTO : ItemElementDTO
{
    T_Collection? active_collection;

    /// <summary>The lines of items, as the content files define them.</summary>
    public required T_Collection default_collection;

    public void Load() => Load(default_collection);

    /// <summary>Replaces the current copy with a copy of another collection, which itself stays unchanged.</summary>
    public void Load(T_Collection collection)
    {
        active_collection = JsonHelper.Parse<T_Collection>(JsonHelper.Write(collection));
        active_collection.name = $"{collection.name} (Clone)";
        active_collection.Init();
        active_collection.OnLoadData();
    }

    public void Unload() => active_collection = null;

    /// <summary>The copy that the game works with, or null until it's loaded.</summary>
    public T_Collection? GetCollection() => active_collection;
}
