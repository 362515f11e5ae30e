namespace Kettlorum.Game.Interface;

/// <summary>
/// The base class of all popups. To write one, override <see cref="Component.Started"/>: call the base, build the
/// content, then call <see cref="Enter"/>. Buttons call <see cref="OnClick"/> with their ids. When <see
/// cref="OnStateEnter"/> reports <see cref="EXITED"/>, do what was clicked and call <see cref="ByeBye"/>. <see
/// cref="UiDialog"/> does this last step, and calls <see cref="UiDialog.Answer"/>.
/// </summary>
public partial class UiPopup : Component
{
    public PopupId id;

    /// <summary>
    /// The id of the button that the back key presses. Empty if the back key must not close the popup.
    /// </summary>
    public string exit_id = "close";

    /// <summary>Whether particles disappear as soon as the popup begins to close.</summary>
    public bool auto_clear_particles = true;

    /// <summary>Whether the popup closes together with a prize that was shown on top of it.</summary>
    public bool close_popup_on_claim_prize;

    /// <summary>Whether to unload the template when the popup closes, because it's seldom needed.</summary>
    public bool releaseAssetOnClose;
    public bool ReleaseAssetOnClose => releaseAssetOnClose;

    /// <summary>
    /// Whether the popup is destroyed, instead of fading in again, when one that covered it has closed.
    /// </summary>
    public bool destoyOnSoftShow;
    public bool DestroyOnSoftShow
    {
        get => destoyOnSoftShow;
        set => destoyOnSoftShow = value;
    }

    /// <summary>Whether the popup below fades out while this one is open.</summary>
    public bool Register = true;

    /// <summary>
    /// Whether purchases for real money are delivered at once while the popup is open. Otherwise they wait for the next
    /// map.
    /// </summary>
    public virtual bool SellsForMoney => false;

    /// <summary>
    /// Whether the popup is drawn on top of lessons, covers and other windows, so that it can always be read and
    /// answered.
    /// </summary>
    internal virtual bool LiesOverAll => false;

    /// <summary>Called when the popup has closed, for the code that opened it.</summary>
    public Action? OnCloseEvent;

    HudBalanceOverrider[] overriders = [];

    /// <summary>The whole popup, for disabling all its buttons at once.</summary>
    protected Group cg { get; private set; } = new();

    /// <summary>The whole popup as one picture, for fading. Otherwise the panel would show through its cards.</summary>
    FadeGroup sheet = new();

    /// <summary>Whether the popup has faded out because another one covers it.</summary>
    protected bool isSoftClose { get; private set; }

    public float alpha => sheet.Opacity;

    protected override void Created()
    {
        cg = Get<Group>() ?? Object.Add<Group>();
        sheet = Object.Add<FadeGroup>();
        overriders = [.. Object.All<HudBalanceOverrider>()];
    }

    protected override void Started()
    {
        Init();
        PopupManager.instance.onStateEnter += OnPopupStateEnter;
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists)
            PopupManager.instance.onStateEnter -= OnPopupStateEnter;
    }

    /// <summary>Makes the popup invisible until it enters.</summary>
    protected virtual void Init() => sheet.Opacity = 0;

    /// <summary>
    /// Whether the back key may close the popup now. Before it begins to enter, it has no buttons yet.
    /// </summary>
    public virtual bool CanClick() =>
        state.Length > 0 && cg.Interactable && exit_id.Length > 0 && !ComesOnce.IsUnread(Object);

    /// <summary>
    /// Called when a button was clicked, or the back key was pressed instead of the one named <see cref="exit_id"/>.
    /// </summary>
    public virtual void OnClick(string id) { }

    /// <summary>Called when any popup has changed its state, including this one.</summary>
    protected virtual void OnPopupStateEnter(PopupId popup_id, string state)
    {
        if (close_popup_on_claim_prize && popup_id == PopupId.ClaimPrize && !isSoftClose && state == EXITING)
            Exit();
    }

    /// <summary>Disables the popup, and lets the pointer reach what's behind it.</summary>
    public void DisableCanvas() => cg.Interactable = cg.BlocksPointer = false;

    public void ByeBye() => Object.Destroy();

    protected void ClearParticles()
    {
        foreach (var particles in Object.All<Particles>(evenInactive: false))
            particles.IsOn = false;
    }
}
