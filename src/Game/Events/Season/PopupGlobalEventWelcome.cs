namespace Kettlorum.Game;

/// <summary>The season at home: tea fills cups, full cups have prizes, and missions bring more of what the tea is made of.</summary>
public sealed class PopupGlobalEventWelcome : UiPopup
{
    const float Width = 1040, Height = 486;

    /// <summary>By what the player has already.</summary>
    static readonly string[] passes = ["com.quorvane.kettlorum.val2022pass.basic", "com.quorvane.kettlorum.val2022pass.standar1nerf"];

    SceneObject? pass;

    readonly SceneObject[] tabs = new SceneObject[2];
    TimeSign time = null!; // From Started on.

    static GlobalEventManager.EventDTO Season => GlobalEventManager.instance.GetEvent() ?? throw new InvalidOperationException("No season is on.");

    /// <summary>Cups and missions of a season that has another window behind its button.</summary>
    internal static void Open() => PopupManager.instance.ShowPopup(static root => root.Add(new PopupGlobalEventWelcome()));

    protected override void Created()
    {
        Object.Add(new HudBalanceOverrider
        {
            canvas_visibility = HudBalanceOverrider.OverrideMode.Show, buy_buttons_visibility = HudBalanceOverrider.OverrideMode.Hide, event_bar_visibility = HudBalanceOverrider.OverrideMode.Show,
            sorting_order = InterfaceOrder.Popups + 1, currencies_to_show = [CurrencyId.Gems],
        });
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        var (id, isFirst) = (Season.Season?.Id ?? "", !Season.IsWelcomed);
        Season.IsWelcomed = true;
        SaveManager.instance.Save(saveCloud: false, "season met");

        var panel = Object.Popup(Width, Height, new(0, -44)).Tabs(0, Open, ("gift", "season_tab_prizes"), ("tick", Done)).Close(() => OnClick("close"));
        Object.Box()
            .Title(new Words($"season_{id}"), 34).Tie(left: 30, top: 20)
            .TimeLeft("", width: 150).Keep(out time).Tie(left: 400, top: 14)
            .Info(cloud => cloud.Text(new Words("season_help", ("[0]", new Words($"season_{id}_token")))), hangs: true).Keep(out UiInfoButton help).Tie(left: 340, top: 14);
        panel.Piece("prizes", 0, 0, static place => place.Add(new SeasonTrack())).Keep(out tabs[0]).At(0, -10);
        panel.Piece("missions", 0, 0, static place => place.Add(new SeasonMissions())).Keep(out tabs[1]).At(0, -10);
        tabs[1].Active = false;
        RealTimer.instance.onTick += OnTick;
        OnTick();
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
        if (isFirst) help.ShowBriefly();
        if (Season.PassLevel < passes.Length && PurchaseManager.instance.CanStore) BuildPass();
    }

    /// <summary>What is under glass is for those who have the pass. The second one doubles what days and missions pay.</summary>
    void BuildPass() => Object.Box().Button("season_pass_button", Buy, height: 46).Keep(out pass).Named("pass").Tie(right: 150, top: 66);

    void Buy()
    {
        SoundManager.instance.PlayFx("ui-click");
        PurchaseManager.instance.BuyProductID(passes[Season.PassLevel], nameof(PopupGlobalEventWelcome), (success, _) =>
        {
            if (IsGone || !success) return;
            pass?.Active = Season.PassLevel < passes.Length;
            tabs[0].Need<SeasonTrack>().Unlock();
        });
    }

    static Words Done
    {
        get
        {
            var groups = LocalTracking.instance.GetAllMissionGroups().Values;
            return new("val22_ev_tab2", ("[0]", $"{groups.Count(static group => !group.GetCurrentMission().active)}"), ("[1]", $"{groups.Count()}"));
        }
    }

    void Open(int tab)
    {
        for (var i = 0; i < tabs.Length; i++) tabs[i].Active = i == tab;
        SoundManager.instance.PlayFx("ui-next-tab");
    }

    void OnTick() => time.Show(LocalizationManager.instance.GetTimeShort(TimeSpan.FromSeconds(Season.SecondsLeft)), isLow: Season.SecondsLeft < 86_400);

    protected override void Destroyed()
    {
        base.Destroyed();
        if (RealTimer.Exists) RealTimer.instance.onTick -= OnTick;
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == "close") Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == EXITED) ByeBye();
    }
}
