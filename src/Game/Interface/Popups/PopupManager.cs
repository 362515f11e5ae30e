namespace Kettlorum.Game.Interface;

/// <summary>
/// Opens all popups of the game by their <see cref="PopupId"/>. A popup is built from its template in <see
/// cref="PopupTemplates"/>, as a child of this object and on top of earlier ones. From then on it manages itself (<see
/// cref="UiPopup"/>).
/// </summary>
public sealed partial class PopupManager : OnePerGame<PopupManager>
{
    readonly Dictionary<PopupId, PopupDTO> dict_popups = [];
    bool init;
    bool canOnClick = true;

    /// <summary>
    /// Blocks the pointer behind all popups. Without it, a click could go through two popups while one fades out and
    /// the other fades in.
    /// </summary>
    SceneObject pointerBlocker = null!;

    SortGroup order = null!;

    public delegate void OnStateEnter(PopupId popup_id, string state);
    public delegate void OnDataUpdate();

    public IReadOnlyList<PopupDTO> arr_popups = [];

    /// <summary>Called for the back key when there's no popup that it could close.</summary>
    public Action? onBack;

    /// <summary>Raised when any popup has changed its state, after the popup itself has handled that.</summary>
    public event OnStateEnter? onStateEnter;

    /// <summary>Raised when a popup begins to open, and when one has closed.</summary>
    public event OnDataUpdate? onDataUpdate;

    protected override void InstanceCreated()
    {
        order = Object.Add(new SortGroup { SortOrder = InterfaceOrder.Popups });
        pointerBlocker = AddPointerBlocker(Object);
        pointerBlocker.Active = false;
        Keys.HandleBack(this, ClosePopups);
    }

    /// <summary>Makes the popups available by their ids, and loads those that the map of cafes may open.</summary>
    public void OnAddressableInit(Action onComplete)
    {
        if (!init)
            FillLookup();
        StartRoutine(Preload(PreloadSet.MainMenu, onComplete));
    }

    void FillLookup()
    {
        init = true;
        foreach (var popup in arr_popups)
        {
            if (!popup.asset_reference.IsValid)
                Log.Error($"The popup {popup.id} has no template, so it can't be opened.");
            else if (!dict_popups.TryAdd(popup.id, popup))
                Log.Warn($"The popup {popup.id} has two templates, so the second one is ignored.");
        }
    }

    /// <summary>
    /// Opens a popup. Before it starts, <paramref name="onPopupShowing"/> is called to fill it, or with null if it can't
    /// be opened. If the template has to be loaded first, returns null, and opens the popup as soon as the template
    /// is there.
    /// </summary>
    public SceneObject? ShowPopup(PopupId id, Action<SceneObject?>? onPopupShowing = null)
    {
        if (FindPopup(id) is not { } entry)
        {
            Tracking.Log($"Popup {id} was not found");
            CallBack(null);
            return null;
        }
        SceneObject? result = null;
        var isDone = false;
        var showsSpinner = false;
        entry.Load(template =>
        {
            isDone = true;
            if (showsSpinner)
                LoadingManager.instance.HideLoading();
            try
            {
                result = template is null ? null : ShowPopup(template, id.ToString());
            }
            catch (Exception exception)
            {
                // The caller has to learn that there's no popup. It may be waiting for the player's answer.
                Log.Error($"Couldn't open the popup {id}", exception);
                Tracking.LogError(exception);
            }
            CallBack(result);
        });
        if (isDone)
            return result;
        showsSpinner = true;
        LoadingManager.instance.ShowLoading();
        return null;

        void CallBack(SceneObject? popup)
        {
            try
            {
                onPopupShowing?.Invoke(popup);
            }
            catch (Exception exception)
            {
                Log.Error($"Couldn't fill the popup {id}", exception);
                Tracking.LogError(exception);
            }
        }
    }

    /// <summary>
    /// Opens a popup, and fills it before it starts: <c>ShowPopup&lt;PopupMessage&gt;(PopupId.Message, message =>
    /// message.SetData(...))</c>.
    /// </summary>
    /// <param name="fill">Fills the popup. Not called if there's no such popup.</param>
    public void ShowPopup<T>(PopupId id, Action<T> fill)
        where T : UiPopup =>
        ShowPopup(
            id,
            popup =>
            {
                if (popup is not null)
                    fill(popup.GetRequired<T>());
            }
        );

    /// <summary>Opens a popup that has no id, from the caller's own template.</summary>
    public SceneObject ShowPopup(Template fab_popup, string? tracking_id = null)
    {
        if (string.IsNullOrEmpty(tracking_id))
            tracking_id = fab_popup.Method.DeclaringType?.Name ?? fab_popup.Method.Name;
        var popup = Object.AddChild(tracking_id, fab_popup);
        AddPointerBlocker(popup);
        Tracking.Log($"ShowPopup Fab {tracking_id}");
        return popup;
    }

    /// <summary>Adds an invisible area behind a popup, so that no click goes through it to the map.</summary>
    static SceneObject AddPointerBlocker(SceneObject popup)
    {
        var pointerBlocker = popup.AddChild("floor");
        pointerBlocker.Add(Anchored.ToAllEdges());
        pointerBlocker.Add<Touchable>();
        pointerBlocker.SiblingIndex = 0;
        return pointerBlocker;
    }

    /// <summary>Returns null if there's no such popup.</summary>
    public PopupDTO? FindPopup(PopupId id) => dict_popups.GetValueOrDefault(id);

    /// <summary>
    /// Returns true for the first call in each frame, and false for any further call. Buttons check this before they
    /// open a popup, so that one press never opens two.
    /// </summary>
    public bool TryClick()
    {
        var isAllowed = canOnClick;
        canOnClick = false;
        return isAllowed;
    }

    protected override void Step() => canOnClick = true;

    protected override void LateStep()
    {
        pointerBlocker.Active = current_popups.Exists(static popup => !popup.IsDestroyed);
        order.SortOrder = all_current_popups.Exists(static popup => popup.IsAlwaysOnTop)
            ? InterfaceOrder.Questions
            : InterfaceOrder.Popups;
    }

    /// <summary>Returns false during a mini-game, because the shop would interrupt it.</summary>
    public bool CanSummonShop() => !GameManager.instance.TempScene.StartsWith("Minigame", StringComparison.Ordinal);

    internal void TellState(PopupId popup_id, string state) => onStateEnter.Raise(handler => handler(popup_id, state));
}
