namespace Kettlorum.Game.Interface;

/// <summary>
/// Opens every popup of the game, by its <see cref="PopupId"/>. A popup is built from its template in <see cref="PopupTemplates"/>, stands
/// below this object, later ones over earlier ones, and then lives its own life (<see cref="UiPopup"/>).
/// </summary>
public sealed partial class PopupManager : OnePerGame<PopupManager>
{
    readonly Dictionary<PopupId, PopupDTO> dict_popups = [];
    bool init;
    bool canOnClick = true;

    /// <summary>Below all popups: while one comes back as another goes, neither of them can be met for a moment.</summary>
    SceneObject floor = null!;

    SortGroup order = null!;

    public delegate void OnStateEnter(PopupId popup_id, string state);
    public delegate void OnDataUpdate();

    /// <summary>Every popup there is.</summary>
    public IReadOnlyList<PopupDTO> arr_popups = [];

    /// <summary>The back key, when there is no popup that it could close.</summary>
    public Action? onBack;

    /// <summary>Any popup has come into another state, and has dealt with it.</summary>
    public event OnStateEnter? onStateEnter;

    /// <summary>A popup has come or gone.</summary>
    public event OnDataUpdate? onDataUpdate;

    protected override void FirstCreated()
    {
        order = Object.Add(new SortGroup { SortOrder = InterfaceOrder.Popups });
        floor = LayFloor(Object);
        floor.Active = false;
        Keys.TakeBack(this, ClosePopups);
    }

    /// <summary>Makes the popups known by their ids, and loads those of the map.</summary>
    public void OnAddressableInit(Action onComplete)
    {
        if (!init)
            FillLookup();
        Run(Preload(PreloadSet.MainMenu, onComplete));
    }

    void FillLookup()
    {
        init = true;
        foreach (var popup in arr_popups)
        {
            if (!popup.asset_reference.IsValid)
                MyLogger.LogWarning($"The popup {popup.id} has no template.");
            else if (!dict_popups.TryAdd(popup.id, popup))
                Log.Warn($"There are two templates for the popup {popup.id}: the first counts.");
        }
    }

    /// <summary>
    /// Opens a popup and hands it to the caller to be filled, before it starts. Most are there when this returns; one that has to be
    /// fetched first comes later, and until then this gives null. A popup that there is not is handed over as null.
    /// </summary>
    public SceneObject? ShowPopup(PopupId id, Action<SceneObject?>? onPopupShowing = null)
    {
        if (FindPopup(id) is not { } entry)
        {
            Tracking.Log($"Popup {id} was not found");
            Hand(null);
            return null;
        }
        SceneObject? shown = null;
        var isAnswered = false;
        var isWaitedFor = false;
        entry.Load(template =>
        {
            isAnswered = true;
            if (isWaitedFor)
                LoadingManager.instance.HideLoading();
            shown = template is null ? null : ShowPopup(template, id.ToString());
            Hand(shown);
        });
        if (isAnswered)
            return shown;
        isWaitedFor = true;
        LoadingManager.instance.ShowLoading();
        return null;

        void Hand(SceneObject? popup)
        {
            try
            {
                onPopupShowing?.Invoke(popup);
            }
            catch (Exception fault)
            {
                Log.Error($"Filling the popup {id}", fault);
                Tracking.LogError(fault);
            }
        }
    }

    /// <summary>Opens a popup, and fills it before it starts: <c>ShowPopup&lt;PopupMessage&gt;(PopupId.Message, message => message.SetData(...))</c>.</summary>
    /// <param name="id">Which.</param>
    /// <param name="fill">Not called when there is no such popup.</param>
    public void ShowPopup<T>(PopupId id, Action<T> fill)
        where T : UiPopup =>
        ShowPopup(
            id,
            popup =>
            {
                if (popup is not null)
                    fill(popup.Need<T>());
            }
        );

    /// <summary>Opens a popup that has no id, from a template of the caller's.</summary>
    public SceneObject ShowPopup(Template fab_popup, string? tracking_id = null)
    {
        if (string.IsNullOrEmpty(tracking_id))
            tracking_id = fab_popup.Method.DeclaringType?.Name ?? fab_popup.Method.Name;
        var popup = Object.Child(tracking_id, fab_popup);
        LayFloor(popup);
        Tracking.Log($"ShowPopup Fab {tracking_id}");
        return popup;
    }

    /// <summary>Whatever a popup looks like, no tap falls through it onto the map behind.</summary>
    static SceneObject LayFloor(SceneObject popup)
    {
        var floor = popup.Child("floor");
        floor.Add(Anchored.ToAllEdges());
        floor.Add<Touchable>();
        floor.SiblingIndex = 0;
        return floor;
    }

    /// <summary>The registry's entry; null for a popup that there is not.</summary>
    public PopupDTO? FindPopup(PopupId id) => dict_popups.GetValueOrDefault(id);

    /// <summary>Of all buttons that ask in one frame, the first may act: two popups never open at one press.</summary>
    public bool TryClick()
    {
        var may = canOnClick;
        canOnClick = false;
        return may;
    }

    protected override void Step() => canOnClick = true;

    protected override void LateStep()
    {
        floor.Active = current_popups.Exists(static popup => !popup.IsGone);
        order.SortOrder = all_current_popups.Exists(static popup => popup.LiesOverAll)
            ? InterfaceOrder.Questions
            : InterfaceOrder.Popups;
    }

    /// <summary>False during a mini-game, which the shop would interrupt.</summary>
    public bool CanSummonShop() => !GameManager.instance.TempScene.StartsWith("Minigame", StringComparison.Ordinal);

    internal void TellState(PopupId popup_id, string state) =>
        onStateEnter.TellEach(follower => follower(popup_id, state));
}
