namespace Kettlorum.Game.Interface;

/// <remarks>
/// Adds the loading of templates. Only the popups that the current part of the game is likely to open are kept in
/// memory.
/// </remarks>
public sealed partial class PopupManager
{
    const int MaxParallelLoads = 3;

    public enum PreloadSet
    {
        MainMenu,
        Game,
        LevelMap,
    }

    public IReadOnlyList<PopupId> preload_main = [];
    public IReadOnlyList<PopupId> preload_levelmap = [];
    public IReadOnlyList<PopupId> preload_game = [];

    /// <summary>
    /// Loads the templates of a set and unloads all others, a few at a time. The caller runs it as a routine.
    /// </summary>
    public IEnumerator<object?> Preload(PreloadSet preload_set, Action? onComplete = null)
    {
        var wanted = (
            preload_set switch
            {
                PreloadSet.MainMenu => preload_main,
                PreloadSet.Game => preload_game,
                _ => preload_levelmap,
            }
        ).ToHashSet();
        var waiting = new Queue<PopupDTO>(arr_popups);
        var inFlight = 0;
        while (waiting.Count > 0 || inFlight > 0)
        {
            while (inFlight < MaxParallelLoads && waiting.TryDequeue(out var next))
            {
                inFlight++;
                if (wanted.Contains(next.id))
                    next.Load(_ => inFlight--);
                else
                    next.Unload(() => inFlight--);
            }
            yield return null;
        }
        onComplete?.Invoke();
    }

    /// <summary>
    /// Loads the template of a popup without opening it. The argument of the callback is false if there's no such
    /// template.
    /// </summary>
    public void LoadPopup(PopupId id, Action<bool>? onPopupLoaded = null)
    {
        if (FindPopup(id) is { } entry)
            entry.Load(template => onPopupLoaded?.Invoke(template is not null));
        else
            onPopupLoaded?.Invoke(false);
    }

    void ReleaseAsset(PopupId popupId) =>
        arr_popups
            .FirstOrDefault(popup => popup.id == popupId)
            ?.Unload(() => MyLogger.Log($"Unloaded the template of the popup {popupId}."));

    /// <summary>A kind of popup, with its template.</summary>
    public sealed class PopupDTO(PopupId id, AssetReference<Template> asset_reference)
        : AddressableResource<Template, PopupId>(id, asset_reference)
    {
        public PopupDTO(PopupId id, Template template)
            : this(id, new AssetReference<Template>(id.ToString(), () => Task.FromResult<Template?>(template))) { }

        /// <summary>Null until the template is loaded.</summary>
        public Template? loaded_prefab => loaded_asset;
    }
}
