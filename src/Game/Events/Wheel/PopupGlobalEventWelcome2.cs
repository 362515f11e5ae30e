namespace Kettlorum.Game.Events;

/// <summary>
/// The window of April's season: a carousel that stops at a prize or a prank. Each spin costs gems or tokens. Above the
/// carousel are the three best prizes of the day, called SUPER prizes. Beside it is the cook, who tries them on.
/// </summary>
/// <remarks>The player gets the result of a spin before the carousel begins to move.</remarks>
public sealed class PopupGlobalEventWelcome2 : UiPopup
{
    const float ShuffleSeconds = .6f;
    const float HelpAfter = 1;

    /// <summary>Raised when there are new SUPER prizes and the carousel is neither spinning nor covered.</summary>
    public static event Action? onSuperUpdate;

    /// <summary>Raised when a modifier has expired and the carousel is neither spinning nor covered.</summary>
    public static event Action<string>? onModifierExpired;

    readonly List<string> modifiers_expired = [];
    bool isFirstTime;
    bool flag_super_update;

    TimeSign txt_remaining = null!;
    UiInfoButton tooltip_title = null!;

    /// <summary>The open window, or null if there is none.</summary>
    public static PopupGlobalEventWelcome2? instance =>
        PopupManager.Exists ? PopupManager.instance.GetShowPopup<PopupGlobalEventWelcome2>() : null;

    public PopupGlobalEventWelcome2TopWindow top_window { get; private set; } = null!;
    public PopupGlobalEventWelcome2BottomWindow bot_window { get; private set; } = null!;
    public PedestalPreviewer previewer { get; private set; } = null!;

    static TokenEventManager.TokenEventDTO Wheel => TokenEventManager.instance.GetTokenEvent();
    static GlobalEventManager.EventDTO Season =>
        GlobalEventManager.instance.GetEvent()
        ?? throw new InvalidOperationException("No season is on, so the carousel can't be shown.");

    public override bool SellsForMoney => true;

    protected override void Created()
    {
        var bars = Object.AddChild("bars");
        bars.Add(new Anchored { Right = 92, Top = 16 });
        Object.Add(
            new HudBalanceOverrider
            {
                canvas_visibility = HudBalanceOverrider.OverrideMode.Show,
                buy_buttons_visibility = HudBalanceOverrider.OverrideMode.Hide,
                event_bar_visibility = HudBalanceOverrider.OverrideMode.Show,
                pivot_override = bars,
                sorting_order = InterfaceOrder.Popups + 1,
                currencies_to_show = [CurrencyId.Gems],
            }
        );
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        isFirstTime = !Season.IsWelcomed;
        Season.IsWelcomed = true;
        SaveManager.instance.Save(saveCloud: false, "season met");
        BuildRoom();
        previewer = Object.AddChild("pedestal").Add(new PedestalPreviewer());
        bot_window = Object.AddChild("carousel").Add(new PopupGlobalEventWelcome2BottomWindow());
        top_window = Object.AddChild("supers").Add(new PopupGlobalEventWelcome2TopWindow());
        BuildSigns();
        if (isFirstTime)
            LoadingManager.instance.ShowFake(this);
        RenderTime();
        RealTimer.instance.onTick += RenderTime;
        Wheel.onSuperUpdate += OnSuperUpdate;
        ModifiersManager.onModifierExpired += OnModifierExpired;
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    void BuildRoom()
    {
        const float Pennants = 300;
        Object.AddChild("room").Add(new Backdrop("interface/map/room"));
        for (var i = -2; i <= 2; i++)
        {
            var garland = Object.AddChild("garland");
            garland.Position = new(i * Pennants, 309);
            garland.Add(new Sprite("interface/season/garland", new() { Colours = "main:#8E6BD6 light:#C9B0F5" }));
        }
    }

    void BuildSigns()
    {
        Object
            .Box()
            .Title("wheel_title", 33)
            .Get(out Label title)
            .At(-384, 262)
            .TimeLeft("", width: 150)
            .Get(out txt_remaining)
            .At(-450, 214)
            .Info(
                static cloud =>
                    cloud
                        .Display(GlobalEventConfig.ForNewcomers("wheel_help"), 17)
                        .Button("capsule_table", PopupWheelChances.Open, icon: "info", height: 50)
                        .Named("chances"),
                toLeft: false,
                hangs: true
            )
            .Get(out tooltip_title)
            .At(-344, 214)
            .Button("season_tab_prizes", () => OnClick("cups"), icon: "gift", height: 54)
            .Named("cups")
            .At(-172, -274)
            .Round(Pieces.Kit + "close", () => OnClick("close"), Tone.Red, 56)
            .Named("close")
            .Anchor(right: 16, top: 13);
        title.Fit(300);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= RenderTime;
        if (TokenEventManager.Exists)
            Wheel.onSuperUpdate -= OnSuperUpdate;
        ModifiersManager.onModifierExpired -= OnModifierExpired;
    }

    /// <summary>Returns true while the carousel is spinning, or another popup covers this one.</summary>
    public bool IsBusy() =>
        bot_window.is_busy || Object.Parent is { } stack && Object.SiblingIndex < stack.Children.Count - 1;

    internal void BlockInputFor(float seconds)
    {
        LoadingManager.instance.ShowFake(this);
        AfterReal(seconds, () => LoadingManager.instance.HideFake(this));
    }

    public static void ChangeSupers() => Wheel.ChangeSuperPrizes();

    void OnSuperUpdate() => flag_super_update = true;

    void OnModifierExpired(string id) => modifiers_expired.Add(id);

    protected override void Step()
    {
        if (IsBusy())
            return;
        RelaySuperUpdate();
        RelayModifierExpired();
        if (cg.Interactable && Season.IsOver)
            Exit();
    }

    void RelaySuperUpdate()
    {
        if (!flag_super_update)
            return;
        flag_super_update = false;
        BlockInputFor(ShuffleSeconds);
        SoundManager.instance.PlayFx("af22-shuffle");
        onSuperUpdate.Raise();
    }

    void RelayModifierExpired()
    {
        foreach (var id in modifiers_expired)
            onModifierExpired.Raise(id);
        modifiers_expired.Clear();
    }

    void RenderTime()
    {
        txt_remaining.Show(
            LocalizationManager.instance.GetTimeShort(Season.SecondsLeft),
            isLow: Season.SecondsLeft < 86_400
        );
        top_window.RenderTime();
    }

    /// <summary>Explains the carousel to a new player, until they click anywhere or have had time to read.</summary>
    IEnumerator<object?> FirstTimeSequence()
    {
        yield return Wait.RealSeconds(HelpAfter);
        tooltip_title.ShowBriefly();
        while (tooltip_title.IsShow)
            yield return null;
        LoadingManager.instance.HideFake(this);
    }

    /// <summary>
    /// While the carousel is spinning, every button only ends the spin, so that players who want to leave still see
    /// what they have won.
    /// </summary>
    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (bot_window.is_busy)
            bot_window.SkipSpin();
        else if (id == "close")
            Exit();
        else if (id == "cups")
            PopupGlobalEventWelcome.Open();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == ENTERED && isFirstTime)
            StartRoutine(FirstTimeSequence());
        if (name == EXITING)
            previewer.ClearEverything();
        if (name == EXITED)
            ByeBye();
    }

    protected override void OnPopupStateEnter(PopupId popup_id, string state)
    {
        base.OnPopupStateEnter(popup_id, state);
        if (popup_id == id || GetState() is EXITING or EXITED)
            return;
        if (popup_id == PopupId.Shop)
            Exit();
        else if (state is ENTERING or EXITING)
            previewer.ShowWrapper(state == EXITING);
    }
}
