namespace Kettlorum.Game.Events;

/// <summary>
/// The pranks' season at home: a carousel that turns for gems or tokens and stops at a prize or a prank. Above it stand the three best prizes of the
/// day, beside it the cook, who tries them on.
/// </summary>
/// <remarks>What a turn brings is the player's before the carousel begins to move.</remarks>
public sealed class PopupGlobalEventWelcome2 : UiPopup
{
    const float ShuffleSeconds = .6f;
    const float HelpAfter = 1;

    /// <summary>Told when there are new SUPER prizes, and nothing lies over them.</summary>
    public static event Action? onSuperUpdate;

    /// <summary>A modifier is over, and the carousel stands still.</summary>
    public static event Action<string>? onModifierExpired;

    readonly List<string> modifiers_expired = [];
    bool isFirstTime;
    bool flag_super_update;

    TimeSign txt_remaining = null!; // These from Started on.
    UiInfoButton tooltip_title = null!;

    /// <summary>The open one, or null.</summary>
    public static PopupGlobalEventWelcome2? instance =>
        PopupManager.Exists ? PopupManager.instance.GetShowPopup<PopupGlobalEventWelcome2>() : null;

    public PopupGlobalEventWelcome2TopWindow top_window { get; private set; } = null!;
    public PopupGlobalEventWelcome2BottomWindow bot_window { get; private set; } = null!;
    public PedestalPreviewer previewer { get; private set; } = null!;

    static TokenEventManager.TokenEventDTO Wheel => TokenEventManager.instance.GetTokenEvent();
    static GlobalEventManager.EventDTO Season =>
        GlobalEventManager.instance.GetEvent() ?? throw new InvalidOperationException("No season is on.");

    public override bool SellsForMoney => true;

    protected override void Created()
    {
        var bars = Object.Child("bars");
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
        previewer = Object.Child("pedestal").Add(new PedestalPreviewer());
        bot_window = Object.Child("carousel").Add(new PopupGlobalEventWelcome2BottomWindow());
        top_window = Object.Child("supers").Add(new PopupGlobalEventWelcome2TopWindow());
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
        Object.Child("room").Add(new Backdrop("interface/map/room"));
        for (var i = -2; i <= 2; i++)
        {
            var garland = Object.Child("garland");
            garland.Position = new(i * Pennants, 309);
            garland.Add(new Sprite("interface/season/garland", new() { Colours = "main:#8E6BD6 light:#C9B0F5" }));
        }
    }

    void BuildSigns()
    {
        Object
            .Box()
            .Title("wheel_title", 33)
            .Keep(out Label title)
            .At(-384, 262)
            .TimeLeft("", width: 150)
            .Keep(out txt_remaining)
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
            .Keep(out tooltip_title)
            .At(-344, 214)
            .Button("season_tab_prizes", () => OnClick("cups"), icon: "gift", height: 54)
            .Named("cups")
            .At(-172, -274)
            .Round(Pieces.Kit + "close", () => OnClick("close"), Tone.Red, 56)
            .Named("close")
            .Tie(right: 16, top: 13);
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

    /// <summary>The carousel turns, or another popup stands over this one.</summary>
    public bool IsBusy() =>
        bot_window.is_busy || Object.Parent is { } stack && Object.SiblingIndex < stack.Children.Count - 1;

    /// <summary>Keeps the player's hand off for a moment.</summary>
    internal void CoverFor(float seconds)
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
        CoverFor(ShuffleSeconds);
        SoundManager.instance.PlayFx("af22-shuffle");
        onSuperUpdate.TellEach();
    }

    void RelayModifierExpired()
    {
        foreach (var id in modifiers_expired)
            onModifierExpired.TellEach(id);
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

    /// <summary>Explains itself to whoever is here for the first time, until he presses anywhere or has had time to read.</summary>
    IEnumerator<object?> FirstTimeSequence()
    {
        yield return Wait.RealSeconds(HelpAfter);
        tooltip_title.ShowBriefly();
        while (tooltip_title.IsShow)
            yield return null;
        LoadingManager.instance.HideFake(this);
    }

    /// <summary>Whoever wants to leave while it turns sees first what he has won.</summary>
    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (bot_window.is_busy)
            bot_window.Hurry();
        else if (id == "close")
            Exit();
        else if (id == "cups")
            PopupGlobalEventWelcome.Open();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == ENTERED && isFirstTime)
            Run(FirstTimeSequence());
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
