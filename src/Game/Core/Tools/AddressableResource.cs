namespace Kettlorum.Game.Core;

/// <summary>An asset that has to be loaded before it can be used.</summary>
/// <param name="Key">The key of the asset, or empty if there is nothing to load.</param>
/// <param name="Load">Loads the asset. The result is null if it isn't available.</param>
public sealed record AssetReference<T>(string Key, Func<Task<T?>> Load)
    where T : class
{
    public bool IsValid => Key.Length > 0;
}

/// <summary>
/// Loads an asset when it's first needed, keeps it for later, and releases it when asked to. It doesn't check whether
/// the asset is still in use.
/// </summary>
public class AddressableResource<TResources, T_id>(T_id id, AssetReference<TResources> asset_reference)
    where TResources : class
{
    /// <summary>Called when loading has ended, even if it has failed.</summary>
    readonly List<Action> loadCallbacks = [];

    /// <summary>
    /// Called after <see cref="loadCallbacks"/>. These callbacks release the asset, because that was requested while it
    /// was being loaded.
    /// </summary>
    readonly List<Action> releaseCallbacks = [];

    /// <summary>True if the asset comes with the game, false if it's downloaded later.</summary>
    public bool include_in_build = true;

    public bool Include_in_Build => include_in_build;
    public AssetReference<TResources> asset_reference { get; } = asset_reference;
    public T_id id { get; } = id;

    /// <summary>Null while it isn't loaded.</summary>
    public TResources? loaded_asset { get; private set; }

    /// <summary>Null unless the asset is being loaded.</summary>
    public Task<TResources?>? loading_op { get; private set; }

    /// <summary>Called each time before the callback of <see cref="Load"/>.</summary>
    protected virtual void OnLoadAssetReference() { }

    /// <summary>Called each time before the callback of <see cref="Unload"/>.</summary>
    protected virtual void OnUnLoadAssetReference() { }

    /// <summary>
    /// Loads the asset and calls back once, immediately if it's already loaded. The argument is null if the asset isn't
    /// available at present. The next call then tries again.
    /// </summary>
    public void Load(Action<TResources?>? onAssetLoaded = null)
    {
        if (loaded_asset is not null || !asset_reference.IsValid)
        {
            CallBack();
            return;
        }
        loadCallbacks.Add(CallBack);
        if (loading_op is null)
            Begin();

        void CallBack()
        {
            OnLoadAssetReference();
            onAssetLoaded?.Invoke(loaded_asset);
        }
    }

    /// <summary>Releases the asset and calls back once. If it's still being loaded, this happens afterwards.</summary>
    public void Unload(Action? onUnload = null)
    {
        if (loading_op is not null)
        {
            releaseCallbacks.Add(() => Unload(onUnload));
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
            MainThreadDispatcher.EnsureExists().StartRoutine(Watch(load));
    }

    IEnumerator<object?> Watch(Task<TResources?> load)
    {
        yield return ServiceTimeout.WaitFor(load);
        Finish(load);
    }

    void Finish(Task<TResources?> load)
    {
        loaded_asset = load.IsCompletedSuccessfully ? load.Result : null;
        loading_op = null;
        Action[] callbacks = [.. loadCallbacks, .. releaseCallbacks];
        loadCallbacks.Clear();
        releaseCallbacks.Clear();
        foreach (var callback in callbacks)
            callback.Raise();
    }
}

/// <summary>
/// The base class of managers that find loadable assets by their ids. A derived class passes itself as <typeparamref
/// name="TManager"/>.
/// </summary>
public abstract class AddressableResourceManager<TManager, ResourceID, ResourceDTO, AddressableDTO>
    : OnePerGame<TManager>
    where TManager : AddressableResourceManager<TManager, ResourceID, ResourceDTO, AddressableDTO>
    where ResourceID : notnull
    where ResourceDTO : AddressableResource<AddressableDTO, ResourceID>
    where AddressableDTO : class
{
    protected readonly Dictionary<ResourceID, ResourceDTO> dict_elements = [];

    public List<ResourceDTO> elements = [];

    protected override void InstanceCreated()
    {
        foreach (var element in elements)
            dict_elements.Add(element.id, element);
    }
}
