namespace Kettlorum.Game.Interface;

/// <remarks>Which templates are kept at hand: those that the present part of the game is likely to open.</remarks>
public sealed partial class PopupManager
{
    const int MostAtOnce = 3;

    public enum PreloadSet
    {
        MainMenu,
        Game,
        LevelMap,
    }

    public IReadOnlyList<PopupId> preload_main = [];
    public IReadOnlyList<PopupId> preload_levelmap = [];
    public IReadOnlyList<PopupId> preload_game = [];

    /// <summary>Loads the templates of a set and lets all others go, a few at a time. To be run by whoever waits for it.</summary>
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
            while (inFlight < MostAtOnce && waiting.TryDequeue(out var next))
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

    /// <summary>Loads a template without showing it, and tells whether it is there.</summary>
    public void LoadPopup(PopupId id, Action<bool>? onPopupLoaded = null)
    {
        if (FindPopup(id) is { } entry)
            entry.Load(template => onPopupLoaded?.Invoke(template is not null));
        else
            onPopupLoaded?.Invoke(false);
    }

    void ReleaseAsset(PopupId popupId) =>
        arr_popups.FirstOrDefault(popup => popup.id == popupId)?.Unload(() => MyLogger.Log($"Released {popupId}."));

    /// <summary>One kind of popup, and its template.</summary>
    public sealed class PopupDTO(PopupId id, AssetReference<Template> asset_reference)
        : AddressableResource<Template, PopupId>(id, asset_reference)
    {
        public PopupDTO(PopupId id, Template template)
            : this(id, new AssetReference<Template>(id.ToString(), () => Task.FromResult<Template?>(template))) { }

        /// <summary>Null until it is loaded.</summary>
        public Template? loaded_prefab => loaded_asset;
    }
}
