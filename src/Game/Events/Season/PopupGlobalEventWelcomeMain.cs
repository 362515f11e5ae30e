namespace Kettlorum.Game.Events;

/// <summary>
/// The first page of the season's window: its name and remaining time, the cups, the missions, and the button
/// for the season pass.
/// </summary>
public sealed class PopupGlobalEventWelcomeMain : Component
{
    const float Width = 1074;
    const float Height = 486;
    const float Middle = -61;
    const float ColumnX = -445;

    readonly PopupGlobalEventWelcomeMainTab[] tabs = new PopupGlobalEventWelcomeMainTab[2];

    SceneObject btn_purchase = null!;
    SceneObject emblemPlace = null!;
    SceneObject takeAllButton = null!;

    public required PopupGlobalEventWelcome popup { get; init; }

    internal PopupGlobalEventWelcomePrizesTable prizes_table { get; private set; } = null!;
    internal PopupGlobalEventWelcomeEmblem golden_emblem { get; private set; } = null!;
    internal UiInfoButton tooltip_title { get; private set; } = null!;

    /// <summary>The speech bubble in which the season's whale greets a player who is new to this season.</summary>
    internal UiInfoButton WhaleGreeting { get; private set; } = null!;

    internal UiInfoButton tooltip_golden { get; private set; } = null!;

    protected override void Created()
    {
        var season = PopupGlobalEventWelcome.Look;
        // The player may have just opened the season's own cafe. If so, the missions switch to that cafe, where the
        // player may already have finished days and earned stars.
        LocalTracking.instance.LoadSeasonMissions();
        MissionTrackerInGame.ReportCafe(GlobalEventConfig.LATEST_SEASON);
        SeasonGarland.AddTo(Object, season, top: 62);
        var panel = Panel
            .Build(Object, Width, Height, new(0, Middle))
            .Tabs(0, Open, ("gift", "season_tab_prizes"), (Pieces.Kit + "check", Done))
            .Get(out SceneObject tabRow);
        panel.Piece("prizes", 0, 0, place => BuildPrizes(place, season)).Get(out SceneObject prizes).At(0, 0);
        panel.Piece("missions", 0, 0, static _ => { }).Get(out SceneObject missions).At(0, 0);
        ((Panel)panel).Close(() => popup.OnClick("close"));
        tabs[0] = tabRow
            .Children[0]
            .Add(new PopupGlobalEventWelcomeMainTab { content = prizes, Waiting = PrizesWaiting });
        tabs[1] = tabRow
            .Children[1]
            .Add(new PopupGlobalEventWelcomeMainTab { content = missions, Waiting = MissionsWaiting });
        Object
            .Box()
            .Button("btn_claim", () => prizes_table.TakeAll(), Tone.Green, "gift", 50)
            .PressableAtOnce()
            .Named("take all")
            .Get(out takeAllButton)
            .At(372, 206);
        Object
            .Box()
            .Title(new Words($"season_{season.Id}"), 38)
            .Get(out Label title)
            .Anchor(left: 40, top: 40)
            .Info(
                cloud =>
                    cloud.Display(
                        GlobalEventConfig.ForNewcomers(
                            new("season_help", ("[0]", new Words($"season_{season.Id}_token")))
                        ),
                        17
                    ),
                width: 320,
                toLeft: false,
                hangs: true
            )
            .Get(out UiInfoButton info)
            .Anchor(left: 54 + title.Fit(460).PreferredSize.X, top: 18) // Leaves room for the wallet.
            .Countdown("", 230)
            .Get(out Label time)
            .Anchor(left: 112 + title.PreferredSize.X, top: 20);
        time.Object.Add(new UiTextEventRemaining());
        tooltip_title = info;
        Activate(0);
    }

    static int PrizesWaiting() =>
        HarvestEventManager.instance.GetHarvestEvent().Unclaimed(PopupGlobalEventWelcome.Season.IsPassOwned).Count();

    static int MissionsWaiting() =>
        LocalTracking.instance.GetAllMissionGroups().Values.Sum(static group => group.Ready.Count);

    void BuildPrizes(SceneObject place, SeasonLook season)
    {
        var track = place.AddChild("track");
        track.Position = new(73, 5);
        prizes_table = track.Add(new PopupGlobalEventWelcomePrizesTable { popup = popup, window = this });
        var column = place.AddChild("counter");
        column.Position = new(ColumnX, 5);
        BuildColumn(column, season);
    }

    /// <summary>
    /// Builds the column on the left: the whale, the kettle that pours the tea, and the teapot of the season pass.
    /// </summary>
    void BuildColumn(SceneObject column, SeasonLook season)
    {
        const float PotY = -98,
            ButtonY = -180;
        column
            .Picture("interface/season/counter")
            .GetRequired<Sprite>()
            .Show("interface/season/counter", new() { Colours = season.Colours });
        var whale = column.Picture("interface/season/whale", 116, -5, 158);
        whale.GetRequired<Sprite>().State = season.Id;
        var greeting = whale.Bubble(
            cloud =>
            {
                cloud.Display(new Words($"season_{season.Id}_hello"), 17);
                // Mentions presents that take effect immediately, because players might otherwise think that they never
                // got them.
                foreach (
                    var refill in HarvestEventManager
                        .instance.GetHarvestEvent()
                        .milestones[0]
                        .prize_free.unlimitedRefills
                )
                    cloud.Display(
                        new Words(
                            "season_present",
                            ("[0]", $"{BalanceManager.instance.GetUnlimitedRefill(refill)?.titleUnit}")
                        ),
                        17
                    );
            },
            300,
            toLeft: false,
            hangs: true
        );
        greeting.Position = new(10, -46); // Low enough not to cover the present.
        WhaleGreeting = whale.Add(new UiInfoButton { cloud = greeting });
        column.Read("season_everybody", 17, -4, 84).Fit(138);
        var kettle = column.Picture("interface/map/kettle-gold", 104, -26, 24);
        kettle.Rotation = PopupGlobalEventWelcomePrizesTable.KettleTurn;
        prizes_table.Kettle = kettle;
        column.AddChild("double", static badge => badge.Add(new PopupGlobalEventWelcomeX2Indicator()), new(-60, 54));

        emblemPlace = column.AddChild(
            "pot",
            static pot =>
                pot.Picture("interface/season/pot", 104)
                    .GetRequired<Sprite>()
                    .Show("interface/season/pot", new(Level: 3)),
            new(-6, PotY)
        );
        emblemPlace.Size = new(120, 92);
        golden_emblem = emblemPlace.Add(new PopupGlobalEventWelcomeEmblem());
        golden_emblem.Init(!PopupGlobalEventWelcome.Season.IsPassOwned || popup.IsPassNew);
        var help = emblemPlace.Bubble(
            static cloud => cloud.Display("season_golden_help", 17),
            260,
            toLeft: false,
            hangs: false
        );
        help.Position = new(20, 44);
        tooltip_golden = emblemPlace.Add(new UiInfoButton { cloud = help });

        column
            .Box()
            .Button("season_pass_button", () => popup.OnClick("purchase"), height: 52, width: 142)
            .Get(out SceneObject buy)
            .Named("pass")
            .At(-4, ButtonY);
        btn_purchase = buy;
        buy.Active = false;
    }

    /// <summary>Called when the store is available. Shows the button for the season pass.</summary>
    internal void ShowPurchase()
    {
        btn_purchase.Active = true;
        if (emblemPlace.Get<Button>() is null)
            emblemPlace.Add<Button>().Clicked += () => popup.OnClick("purchase");
    }

    /// <summary>
    /// The title of the missions tab. It shows how many rewards the player has claimed, and how many missions there
    /// are.
    /// </summary>
    static Words Done
    {
        get
        {
            var (done, all) = LocalTracking.instance.Count;
            return new("val22_ev_tab2", ("[0]", $"{done}"), ("[1]", $"{all}"));
        }
    }

    void Open(int tab)
    {
        SoundManager.instance.PlayFx("ui-next-tab");
        Activate(tab);
    }

    void Activate(int tab)
    {
        // The missions are only built when their tab is first opened, because many players never open it.
        if (tab == 1)
        {
            if (tabs[1].content.Get<PopupGlobalEventWelcomeMissions>() is { } missions)
                missions.Refresh(gotoFirstItem: false, animated: false);
            else
                tabs[1].content.Add(new PopupGlobalEventWelcomeMissions { window = this });
        }
        for (var i = 0; i < tabs.Length; i++)
            tabs[i].Activate(i == tab);
        RefreshTabs();
        if (tab == 0 && Object.Active && prizes_table.IsAwake)
            prizes_table.TryWatch();
    }

    /// <summary>Updates the tabs after a prize was taken or has become available.</summary>
    internal void RefreshTabs()
    {
        foreach (var tab in tabs)
            tab?.Refresh();
        takeAllButton?.Active = tabs[0] is { IsActive: true, Waiting: var waiting } && waiting() > 1;
        tabs[1]?.Object.GetRequired<TabLook>().Write(Done);
    }

    internal void BeforeCarretEnters() => prizes_table.ScrollToPrizes();

    internal void AfterCarretEnters()
    {
        RefreshTabs();
        prizes_table.TryWatch();
    }
}
