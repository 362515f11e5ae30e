namespace Kettlorum.Game.Interface;

/// <summary>
/// What every popup is. To write one: derive from this, fill yourself in <see cref="Component.Started"/> after the base and then call
/// <see cref="Enter"/>; let your buttons call <see cref="OnClick"/> with their ids; and when <see cref="OnStateEnter"/> tells
/// <see cref="EXITED"/>, do what was clicked and say <see cref="ByeBye"/>. <see cref="UiDialog"/> does the last two for you.
/// </summary>
public partial class UiPopup : Component
{
    public PopupId id;

    /// <summary>What the back key clicks. Empty for a popup that it must not close.</summary>
    public string exit_id = "close";

    /// <summary>Particles go as soon as the popup begins to.</summary>
    public bool auto_clear_particles = true;

    /// <summary>Goes together with a prize that was shown over it.</summary>
    public bool close_popup_on_claim_prize;

    /// <summary>Opened so seldom that its template need not be kept.</summary>
    public bool releaseAssetOnClose;
    public bool ReleaseAssetOnClose => releaseAssetOnClose;

    /// <summary>Does not come back when what covered it has gone.</summary>
    public bool destoyOnSoftShow;
    public bool DestroyOnSoftShow
    {
        get => destoyOnSoftShow;
        set => destoyOnSoftShow = value;
    }

    /// <summary>Covers the popup below, which fades out meanwhile.</summary>
    public bool Register = true;

    /// <summary>What was paid for is handed over at once while it is open. Elsewhere it waits for the next map.</summary>
    public virtual bool SellsForMoney => false;

    /// <summary>Whatever else has the screen, this can be read and answered.</summary>
    internal virtual bool LiesOverAll => false;

    /// <summary>Called when it has gone, for whoever opened it.</summary>
    public Action? OnCloseEvent;

    HudBalanceOverrider[] overriders = [];

    /// <summary>All of the popup, for taking its buttons out of use.</summary>
    protected Group cg { get; private set; } = new();

    /// <summary>All of the popup as one picture, for fading: its paper must not show through its cards.</summary>
    FadeGroup sheet = new();

    /// <summary>Faded out because another popup covers it.</summary>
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

    /// <summary>Unseen until it enters.</summary>
    protected virtual void Init() => sheet.Opacity = 0;

    /// <summary>Whether the back key may close it now. Before it begins to enter, it has nothing yet that could be clicked.</summary>
    public virtual bool CanClick() =>
        state.Length > 0 && cg.Interactable && exit_id.Length > 0 && !ComesOnce.IsUnread(Object);

    /// <summary>One of its buttons was clicked, or the back key in place of the one named <see cref="exit_id"/>.</summary>
    public virtual void OnClick(string id) { }

    /// <summary>Any popup has come into another state, this one included.</summary>
    protected virtual void OnPopupStateEnter(PopupId popup_id, string state)
    {
        if (close_popup_on_claim_prize && popup_id == PopupId.ClaimPrize && !isSoftClose && state == EXITING)
            Exit();
    }

    /// <summary>Neither to be used nor in the way of what lies below.</summary>
    public void DisableCanvas() => cg.Interactable = cg.BlocksPointer = false;

    public void ByeBye() => Object.Destroy();

    protected void ClearParticles()
    {
        foreach (var particles in Object.All<Particles>(evenInactive: false))
            particles.IsOn = false;
    }
}
