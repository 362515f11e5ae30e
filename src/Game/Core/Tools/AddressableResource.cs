namespace Kettlorum.Game.Core;

/// <summary>Something that is fetched by its key before it can be used.</summary>
/// <param name="Key">Empty where there is nothing to fetch.</param>
/// <param name="Load">Null when it is not to be had.</param>
public sealed record AssetReference<T>(string Key, Func<Task<T?>> Load)
    where T : class
{
    public bool IsValid => Key.Length > 0;
}

/// <summary>
/// Fetches something when it is first wanted, keeps it for all who want it after that, and lets it go when told to. Nobody counts who
/// still uses it.
/// </summary>
public class AddressableResource<TResources, T_id>(T_id id, AssetReference<TResources> asset_reference)
    where TResources : class
{
    /// <summary>To be called when it is here: first those who want it, then those who let it go.</summary>
    readonly List<Action> wanting = [];
    readonly List<Action> leaving = [];

    /// <summary>The thing comes with the game, and not later over the network.</summary>
    public bool include_in_build = true;

    public bool Include_in_Build => include_in_build;
    public AssetReference<TResources> asset_reference { get; } = asset_reference;
    public T_id id { get; } = id;

    /// <summary>Null while it is not here.</summary>
    public TResources? loaded_asset { get; private set; }

    /// <summary>Null while nobody waits for it.</summary>
    public Task<TResources?>? loading_op { get; private set; }

    /// <summary>Somebody who wanted it is about to be answered.</summary>
    protected virtual void OnLoadAssetReference() { }

    /// <summary>Somebody who let it go is about to be answered.</summary>
    protected virtual void OnUnLoadAssetReference() { }

    /// <summary>Answers once, at once when it can. Null tells that it is not to be had now; the next who asks tries again.</summary>
    public void Load(Action<TResources?>? onAssetLoaded = null)
    {
        if (loaded_asset is not null || !asset_reference.IsValid)
        {
            Answer();
            return;
        }
        wanting.Add(Answer);
        if (loading_op is null)
            Begin();

        void Answer()
        {
            OnLoadAssetReference();
            onAssetLoaded?.Invoke(loaded_asset);
        }
    }

    /// <summary>Answers once. What is still on its way comes first, and then goes.</summary>
    public void Unload(Action? onUnload = null)
    {
        if (loading_op is not null)
        {
            leaving.Add(() => Unload(onUnload));
            return;
        }
        loaded_asset = null;
        OnUnLoadAssetReference();
        onUnload?.Invoke();
    }

    void Begin()
    {
        var load = loading_op = asset_reference.Load();
        if (load.IsCompleted)
            Finish(load);
        else
            MainThreadDispatcher.EnsureExists().Run(Watch(load));
    }

    IEnumerator<object?> Watch(Task<TResources?> load)
    {
        yield return Patience.For(load);
        Finish(load);
    }

    void Finish(Task<TResources?> load)
    {
        loaded_asset = load.IsCompletedSuccessfully ? load.Result : null;
        loading_op = null;
        Action[] told = [.. wanting, .. leaving];
        wanting.Clear();
        leaving.Clear();
        foreach (var then in told)
            then.TellEach();
    }
}

/// <summary>Finds such things by their ids. Derive the manager of a subsystem from it, as <typeparamref name="TManager"/>.</summary>
public abstract class AddressableResourceManager<TManager, ResourceID, ResourceDTO, AddressableDTO>
    : OnePerGame<TManager>
    where TManager : AddressableResourceManager<TManager, ResourceID, ResourceDTO, AddressableDTO>
    where ResourceID : notnull
    where ResourceDTO : AddressableResource<AddressableDTO, ResourceID>
    where AddressableDTO : class
{
    protected readonly Dictionary<ResourceID, ResourceDTO> dict_elements = [];

    public List<ResourceDTO> elements = [];

    protected override void FirstCreated()
    {
        foreach (var element in elements)
            dict_elements.Add(element.id, element);
    }
}
