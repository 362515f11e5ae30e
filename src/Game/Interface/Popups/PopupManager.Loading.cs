namespace Kettlorum.Game;

/// <remarks>Which templates are kept at hand: those that the present part of the game is likely to open.</remarks>
public sealed partial class PopupManager
{
    const int MostAtOnce = 3;

    public enum PreloadSet { MainMenu, Game, LevelMap }

    public IReadOnlyList<PopupId> preload_main = [], preload_levelmap = [], preload_game = [];

    /// <summary>Loads the templates of a set and lets all others go, a few at a time. To be run by whoever waits for it.</summary>
    public IEnumerator<object?> Preload(PreloadSet preload_set, Action? onComplete = null)
    {
        var wanted = (preload_set switch
        {
            PreloadSet.MainMenu => preload_main,
            PreloadSet.Game => preload_game,
            _ => preload_levelmap,
        }).ToHashSet();
        var waiting = new Queue<PopupDTO>(arr_popups);
        var inFlight = 0;
        while (waiting.Count > 0 || inFlight > 0)
        {
            while (inFlight < MostAtOnce && waiting.TryDequeue(out var next))
            {
                inFlight++;
                if (wanted.Contains(next.id)) next.Load(_ => inFlight--);
                else next.Unload(() => inFlight--);
            }
            yield return null;
        }
        onComplete?.Invoke();
    }

    /// <summary>Loads a template without showing it, and tells whether it is there.</summary>
    public void LoadPopup(PopupId id, Action<bool>? onPopupLoaded = null)
    {
        if (FindPopup(id) is { } entry) entry.Load(template => onPopupLoaded?.Invoke(template is not null));
        else onPopupLoaded?.Invoke(false);
    }

    void ReleaseAsset(PopupId popupId) => arr_popups.FirstOrDefault(popup => popup.id == popupId)?.Unload(() => MyLogger.Log($"Released {popupId}."));

    /// <summary>One kind of popup, and its template.</summary>
    public sealed class PopupDTO(PopupId id, AssetReference asset_reference)
    {
        public PopupId id { get; } = id;
        public AssetReference asset_reference { get; } = asset_reference;

        /// <summary>Null until it is loaded.</summary>
        public Template? loaded_prefab { get; private set; }

        /// <summary>Null while nobody wants the template. All who want it meanwhile wait for the same load.</summary>
        Task<Template?>? loading_op;

        public PopupDTO(PopupId id, Template template) : this(id, new AssetReference(id.ToString(), () => Task.FromResult<Template?>(template))) { }

        /// <summary>Answers once, at once when it can. Null tells that there is no template now; the next who asks tries again.</summary>
        public void Load(Action<Template?> onPopupLoaded)
        {
            if (loaded_prefab is not null || !asset_reference.IsValid)
            {
                onPopupLoaded(loaded_prefab);
                return;
            }
            var load = loading_op ??= asset_reference.Load();
            WhenOver(load, () =>
            {
                if (load.IsCompletedSuccessfully) loaded_prefab = load.Result;
                if (loaded_prefab is null && loading_op == load) loading_op = null;
                onPopupLoaded(loaded_prefab);
            });
        }

        public void Unload(Action onUnload)
        {
            if (loading_op is { IsCompleted: false } load)
            {
                WhenOver(load, () =>
                {
                    if (!load.IsCompleted) loading_op = null;
                    Unload(onUnload);
                });
                return;
            }
            (loaded_prefab, loading_op) = (null, null);
            onUnload();
        }

        static void WhenOver(Task load, Action then)
        {
            if (load.IsCompleted) then();
            else instance.Run(Await());

            IEnumerator<object?> Await()
            {
                yield return Patience.For(load);
                then();
            }
        }
    }
}

/// <summary>A template that is fetched by its key before it can be built.</summary>
/// <param name="Key">Empty where there is nothing to fetch.</param>
/// <param name="Load">Null when it is not to be had.</param>
public sealed record AssetReference(string Key, Func<Task<Template?>> Load)
{
    public bool IsValid => Key.Length > 0;
}
