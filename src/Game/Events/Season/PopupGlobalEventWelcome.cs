namespace Kettlorum.Game.Events;

/// <summary>
/// The season at home: two windows side by side on a carriage. In one, tea fills cups, full cups have prizes, and missions bring more tea
/// (<see cref="PopupGlobalEventWelcomeMain"/>); in the other stand the pots of its pass.
/// </summary>
public sealed class PopupGlobalEventWelcome : UiPopup
{
    const float SlideSeconds = .3f;
    const float PurchasesX = View.WidestWidth;

    /// <summary>What shines here must not shine through these.</summary>
    static readonly PopupId[] above =
    [
        PopupId.Loading,
        PopupId.ClaimPrize,
        PopupId.OutfitDescription,
        PopupId.ClaimSpecies,
        PopupId.ClaimPrizePack,
        PopupId.ClaimGacha,
    ];

    SceneObject carret = null!;
    SceneObject purchases = null!; // From Started on.
    PopupGlobalEventWelcomeMain main_window = null!;
    PopupGlobalEventWelcomePurchasesVal22 purchase_window = null!;

    /// <summary>The player has never met this season.</summary>
    bool isFirstTime;

    /// <summary>A pass that was paid elsewhere, and what to do when the player is about to see what it opens.</summary>
    (int pass_level, Action on_ready) deferred_package = (0, static () => { });

    public PopupGlobalEventWelcome() => id = PopupId.GlobalEventWelcome;

    internal static GlobalEventManager.EventDTO Season =>
        GlobalEventManager.instance.GetEvent() ?? throw new InvalidOperationException("No season is on.");

    internal static SeasonLook Look => SeasonLook.Of(Season.Season!.Id);

    public bool IsInMainWindow { get; private set; } = true;

    /// <summary>The player has not seen his present yet.</summary>
    internal bool IsWelcoming => isFirstTime;

    /// <summary>A pass was bought, and the glasses over its prizes still have to lift.</summary>
    internal bool IsPassNews => deferred_package.pass_level > 0;

    /// <summary>Cups and missions of a season that has another window behind its button.</summary>
    internal static void Open() =>
        PopupManager.instance.ShowPopup(static root => root.Add(new PopupGlobalEventWelcome()));

    /// <summary>The player has a pass that he did not buy here. He sees what it opens. To be called before this starts.</summary>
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
            Welcome();
    }

    /// <summary>The first cup is a present. Whoever pulls the plug now has it, and will not be welcomed again.</summary>
    void Welcome()
    {
        isFirstTime = Season.IsWelcomed = true;
        HarvestEventManager.instance.GetHarvestEvent().Take(0, isGolden: false).Give();
    }

    protected override void Started()
    {
        base.Started();
        Object.Veil();
        if (isFirstTime)
            LoadingManager.instance.ShowFake(this);
        carret = Window(Object, "carriage");
        main_window = Window(carret, "main").Add(new PopupGlobalEventWelcomeMain { popup = this });
        purchases = carret.Child("purchases");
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

    static SceneObject Window(SceneObject home, string name)
    {
        var window = home.Child(name);
        window.Add(Anchored.ToAllEdges());
        return window;
    }

    /// <summary>Closes with its season.</summary>
    protected override void Step()
    {
        if (cg.Interactable && Season.IsOver)
            Exit();
    }

    void OnOpenIAP(bool success)
    {
        if (IsGone || !success)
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
            Run(FirstTimeSequence());
        else
            Watch();
    }

    /// <summary>The player sees his present, is greeted, and hears of the cups and of the pass, each until he presses or has read it.</summary>
    IEnumerator<object?> FirstTimeSequence()
    {
        isFirstTime = false;
        yield return Wait.RealSeconds(.5f);
        main_window.prizes_table.ShowPresent();
        yield return Wait.RealSeconds(1);
        foreach (var tooltip in new[] { main_window.Hello, main_window.tooltip_title, main_window.tooltip_golden })
        {
            tooltip.ShowBriefly();
            yield return Wait.While(() => tooltip.IsShow);
            yield return Wait.RealSeconds(.4f);
        }
        LoadingManager.instance.HideFake(this);
        Watch();
    }

    /// <summary>What has come since the player looked last comes before his eyes.</summary>
    void Watch()
    {
        var isNews = IsPassNews;
        var ready = deferred_package.on_ready;
        deferred_package = default;
        if (isNews)
            ready();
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

    /// <summary>The back key leads out of the pots first.</summary>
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
            .Real()
            .Then(() =>
            {
                LoadingManager.instance.HideFake(this);
                arrived();
            });
    }

    protected override void OnPopupStateEnter(PopupId popup_id, string state)
    {
        base.OnPopupStateEnter(popup_id, state);
        if (state is not (ENTERING or EXITING) || !above.Contains(popup_id))
            return;
        foreach (var particles in Object.All<Particles>())
            particles.IsOn = state == EXITING;
    }
}
