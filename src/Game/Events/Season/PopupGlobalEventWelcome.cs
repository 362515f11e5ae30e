namespace Kettlorum.Game.Events;

/// <summary>
/// The window of the current season. It has two pages, and slides from one to the other. On the first, the season's
/// tokens are shown as tea that fills cups. Full cups contain prizes, and missions bring more tea (<see
/// cref="PopupGlobalEventWelcomeMain"/>). The second sells the season pass, whose levels are shown as teapots.
/// </summary>
public sealed class PopupGlobalEventWelcome : UiPopup
{
    const float SlideSeconds = .3f;
    const float PurchasesX = View.MaxWidth;

    /// <summary>
    /// Popups that can open over this one. Particles are hidden while one is open, because they would show through it.
    /// </summary>
    static readonly PopupId[] popupsInFront =
    [
        PopupId.Loading,
        PopupId.ClaimPrize,
        PopupId.OutfitDescription,
        PopupId.ClaimSpecies,
        PopupId.ClaimPrizePack,
        PopupId.ClaimGacha,
    ];

    SceneObject carret = null!;
    SceneObject purchases = null!;
    PopupGlobalEventWelcomeMain main_window = null!;
    PopupGlobalEventWelcomePurchasesVal22 purchase_window = null!;

    /// <summary>True if this is the first time that the player opens the window in this season.</summary>
    bool isFirstTime;

    /// <summary>
    /// The season pass level that the player bought outside this window, or 0, and a callback that is called just
    /// before they see what it unlocks.
    /// </summary>
    (int pass_level, Action on_ready) deferred_package = (0, static () => { });

    public PopupGlobalEventWelcome() => id = PopupId.GlobalEventWelcome;

    internal static GlobalEventManager.EventDTO Season =>
        GlobalEventManager.instance.GetEvent()
        ?? throw new InvalidOperationException("No season is on, so its window can't be shown.");

    internal static SeasonLook Look => SeasonLook.Of(Season.Season!.Id);

    public bool IsInMainWindow { get; private set; } = true;

    /// <summary>
    /// True until the player has been shown the welcome present, which they get when they first open the window in a
    /// season.
    /// </summary>
    internal bool IsWelcoming => isFirstTime;

    /// <summary>
    /// True if the player has just bought a season pass outside this window. Its prizes are shown as locked until the
    /// animation that unlocks them.
    /// </summary>
    internal bool IsPassNew => deferred_package.pass_level > 0;

    /// <summary>Opens this window during a season whose button on the map opens another kind of window.</summary>
    internal static void Open() =>
        PopupManager.instance.ShowPopup(static root => root.Add(new PopupGlobalEventWelcome()));

    /// <summary>
    /// Makes the window show what the player has unlocked by buying a season pass elsewhere. Must be called before the
    /// window starts, because it then shows these prizes as locked at first.
    /// </summary>
    public void SetupDeferredGoldenPass(int pass_level, Action on_ready_for_deferred) =>
        deferred_package = (pass_level, on_ready_for_deferred);

    public override bool SellsForMoney => true;

    protected override void Created()
    {
        Object.Add(
            new HudBalanceOverrider
            {
                canvas_visibility = HudBalanceOverrider.OverrideMode.Show,
                buy_buttons_visibility = HudBalanceOverrider.OverrideMode.Hide,
                event_bar_visibility = HudBalanceOverrider.OverrideMode.Show,
                sorting_order = InterfaceOrder.Popups + 1,
                currencies_to_show = [CurrencyId.Gems],
            }
        );
        base.Created();
        if (!Season.IsWelcomed)
            GrantWelcomePresent();
    }

    /// <summary>
    /// Gives the player the prize of the first cup as a present. This happens before the present is shown, so that
    /// players who close the game too early still keep it, and aren't welcomed twice.
    /// </summary>
    void GrantWelcomePresent()
    {
        isFirstTime = Season.IsWelcomed = true;
        HarvestEventManager.instance.GetHarvestEvent().ClaimPrize(0, isGolden: false).Give();
    }

    protected override void Started()
    {
        base.Started();
        Object.DimScreen();
        if (isFirstTime)
            LoadingManager.instance.ShowFake(this);
        carret = Window(Object, "carriage");
        main_window = Window(carret, "main").Add(new PopupGlobalEventWelcomeMain { popup = this });
        purchases = carret.AddChild("purchases");
        purchases.Add(
            new Anchored
            {
                Left = PurchasesX,
                Right = -PurchasesX,
                Top = 0,
                Bottom = 0,
            }
        );
        purchase_window = purchases.Add(new PopupGlobalEventWelcomePurchasesVal22 { popupWelcome = this });
        purchases.Active = false;
        PurchaseManager.instance.OpenIAP(OnOpenIAP);
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    static SceneObject Window(SceneObject parent, string name)
    {
        var window = parent.AddChild(name);
        window.Add(Anchored.ToAllEdges());
        return window;
    }

    /// <summary>Closes the window when the season ends.</summary>
    protected override void Step()
    {
        if (cg.Interactable && Season.IsOver)
            Exit();
    }

    void OnOpenIAP(bool success)
    {
        if (IsDestroyed || !success)
            return;
        main_window.ShowPurchase();
        purchase_window.OnOpenIAP();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == EXITED)
            ByeBye();
        if (name != ENTERED)
            return;
        if (isFirstTime)
            StartRoutine(FirstTimeSequence());
        else
            Watch();
    }

    /// <summary>
    /// Shows the welcome present, then a greeting and explanations of the cups and the pass. Each of these stays until
    /// the player clicks or has had time to read it.
    /// </summary>
    IEnumerator<object?> FirstTimeSequence()
    {
        isFirstTime = false;
        yield return Wait.RealSeconds(.5f);
        main_window.prizes_table.ShowPresent();
        yield return Wait.RealSeconds(1);
        foreach (
            var tooltip in new[] { main_window.WhaleGreeting, main_window.tooltip_title, main_window.tooltip_golden }
        )
        {
            tooltip.ShowBriefly();
            yield return Wait.While(() => tooltip.IsShow);
            yield return Wait.RealSeconds(.4f);
        }
        LoadingManager.instance.HideFake(this);
        Watch();
    }

    /// <summary>Shows what has changed since the player last opened the window.</summary>
    void Watch()
    {
        var isPassNew = IsPassNew;
        var onReady = deferred_package.on_ready;
        deferred_package = default;
        if (isPassNew)
            onReady();
        main_window.prizes_table.TryWatch();
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == "close" && cg.Interactable)
            Exit();
        else if (id == "purchase")
            GoToPurchaseWindow();
        else if (id == "back")
            GoToMainWindow();
    }

    /// <summary>Makes the back key return from the season pass to the first page before it closes the window.</summary>
    public override bool CanClick()
    {
        exit_id = IsInMainWindow ? "close" : "back";
        return base.CanClick();
    }

    void GoToPurchaseWindow()
    {
        if (!IsInMainWindow || !purchase_window.iap_on)
            return;
        IsInMainWindow = false;
        purchases.Active = true;
        Slide(-PurchasesX, static () => { });
    }

    void GoToMainWindow()
    {
        if (IsInMainWindow)
            return;
        IsInMainWindow = true;
        main_window.BeforeCarretEnters();
        Slide(
            0,
            () =>
            {
                purchases.Active = false;
                main_window.AfterCarretEnters();
            }
        );
    }

    void Slide(float x, Action arrived)
    {
        LoadingManager.instance.ShowFake(this);
        carret
            .MoveXTo(x, SlideSeconds)
            .InRealTime()
            .Then(() =>
            {
                LoadingManager.instance.HideFake(this);
                arrived();
            });
    }

    protected override void OnPopupStateEnter(PopupId popup_id, string state)
    {
        base.OnPopupStateEnter(popup_id, state);
        if (state is not (ENTERING or EXITING) || !popupsInFront.Contains(popup_id))
            return;
        foreach (var particles in Object.All<Particles>())
            particles.IsOn = state == EXITING;
    }
}
