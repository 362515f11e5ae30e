namespace Kettlorum.Game.Interface;

/// <summary>
/// The base class of all popups. To write one, override <see cref="Component.Started"/>: call the base, build the
/// content, then call <see cref="Enter"/>. Buttons call <see cref="OnClick"/> with their ids. When <see
/// cref="OnStateEnter"/> reports <see cref="EXITED"/>, run the action of the button that was clicked, and call <see
/// cref="ByeBye"/>. <see cref="UiDialog"/> already contains this last step, and calls <see cref="UiDialog.OnClosed"/>
/// for the action.
/// </summary>
public partial class UiPopup : Component
{
    public PopupId id;

    /// <summary>
    /// The id that is passed to <see cref="OnClick"/> when the player presses the back key. Empty if the back key must
    /// not close the popup.
    /// </summary>
    public string exit_id = "close";

    /// <summary>True if the popup's own particles disappear as soon as it begins to close.</summary>
    public bool auto_clear_particles = true;

    /// <summary>
    /// True if the popup closes as soon as the player has claimed a prize that was shown on top of it.
    /// </summary>
    public bool close_popup_on_claim_prize;

    /// <summary>True if the template is unloaded when the popup closes, because it's seldom needed.</summary>
    public bool releaseAssetOnClose;
    public bool ReleaseAssetOnClose => releaseAssetOnClose;

    /// <summary>
    /// If another popup has covered this one and then closed: true to destroy this popup, false to fade it in again.
    /// </summary>
    public bool destoyOnSoftShow;
    public bool DestroyOnSoftShow
    {
        get => destoyOnSoftShow;
        set => destoyOnSoftShow = value;
    }

    /// <summary>True if the popup below fades out while this one is open.</summary>
    public bool Register = true;

    /// <summary>
    /// True if purchases for real money are delivered immediately while the popup is open. Otherwise, the player gets
    /// them when they next come to a map.
    /// </summary>
    public virtual bool SellsForMoney => false;

    /// <summary>
    /// True if the popup is drawn on top of lessons, covers and other windows, so that it can always be read and
    /// answered.
    /// </summary>
    internal virtual bool IsAlwaysOnTop => false;

    /// <summary>Called when the popup has closed, for the code that opened it.</summary>
    public Action? OnCloseEvent;

    HudBalanceOverrider[] overriders = [];

    /// <summary>Contains the whole popup. It's used to disable all buttons at once.</summary>
    protected Group cg { get; private set; } = new();

    /// <summary>
    /// Fades the whole popup as one picture. If its parts faded separately, the panel would show through the cards on
    /// it.
    /// </summary>
    FadeGroup fadeGroup = new();

    /// <summary>True if the popup has faded out because another one covers it.</summary>
    protected bool isSoftClose { get; private set; }

    public float alpha => fadeGroup.Opacity;

    protected override void Created()
    {
        cg = Get<Group>() ?? Object.Add<Group>();
        fadeGroup = Object.Add<FadeGroup>();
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
    protected virtual void Init() => fadeGroup.Opacity = 0;

    /// <summary>
    /// Returns true if the back key may close the popup now. It can't do so before the popup begins to open, because
    /// there are no buttons yet.
    /// </summary>
    public virtual bool CanClick() =>
        state.Length > 0 && cg.Interactable && exit_id.Length > 0 && !IgnoresEarlyKeys.IsUnread(Object);

    /// <summary>
    /// Called with the id of a button when it was clicked, or with <see cref="exit_id"/> when the back key was pressed.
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
