namespace Kettlorum.Tests.Core;

public class AnalyticsTests : Stage, IAnalytics, ISocialEvents
{
    readonly List<string> logged = [];
    readonly List<string> advertised = [];

    static TrackingAnalManager Analytics => TrackingAnalManager.Instance;

    public AnalyticsTests()
    {
        Managers.Build();
        ExternalServices.Current.Analytics = this;
        ExternalServices.Current.Social = this;
    }

    bool ISocialEvents.IsInitialized => true;

    void ISocialEvents.Initialize(Action onComplete) => onComplete();

    void ISocialEvents.ActivateApp() { }

    void IAnalytics.Log(string name, params IReadOnlyList<(string Name, object Value)> parameters) =>
        logged.Add(Line(name, parameters));

    void IAnalytics.SetUserProperty(string id, string value) => logged.Add($"{id}={value}");

    void IAnalytics.SetUserId(string id) => logged.Add($"user={id}");

    void ISocialEvents.Log(
        string name,
        double? valueToSum,
        params IReadOnlyList<(string Name, object Value)> parameters
    ) => advertised.Add(Line($"{name} {valueToSum}".Trim(), parameters));

    static string Line(string name, IReadOnlyList<(string Name, object Value)> parameters) =>
        string.Join(' ', parameters.Select(static parameter => $"{parameter.Name}={parameter.Value}").Prepend(name));

    void Start()
    {
        Analytics.Init();
        Frame();
        logged.Clear();
    }

    [Fact]
    public void Cafe_is_logged_when_the_player_enters_it()
    {
        Start();
        LevelManager.instance.Stage = StageId.Japan;
        Assert.Contains("current_stage=Japan", logged);
    }

    [Fact]
    public void Earnings_are_summed_up_and_logged_when_the_player_moves_on_one_group_per_frame()
    {
        Start();
        Analytics.LAST_PRODUCT_ID_TRACKING = "coins1";
        Analytics.RegisterEarnVC(CurrencyId.Coins, 10, TrackingAnalManager.SOURCE_ADS, "first");
        Analytics.RegisterEarnVC(CurrencyId.Coins, 5, TrackingAnalManager.SOURCE_ADS, "second");
        Analytics.RegisterEarnVC(CurrencyId.Gems, 0, TrackingAnalManager.SOURCE_ADS, "second");
        Analytics.RegisterEarnVC(CurrencyId.Gems, 7, TrackingAnalManager.SOURCE_IAP);
        Assert.Empty(logged);
        Analytics.SetCurrentStage("Japan");
        Analytics.RegisterEarnVC(CurrencyId.Coins, 1, TrackingAnalManager.SOURCE_MAP);
        Analytics.FlushEarnVC(); // The previous flush is still running, so this entry is logged later.
        Assert.Equal(
            ["source_vc value=15 tag=source_ads item_name=second curr_tag=coins stage_id=None", "current_stage=Japan"],
            logged
        );
        Play(.1f);
        Assert.Equal("source_vc value=7 tag=source_iap item_name=coins1 curr_tag=gems stage_id=None", logged[^1]);

        Analytics.SetCurrentStage("Japan");
        Assert.Equal(3, logged.Count);
        Analytics.SetCurentLevel(StageId.FTR, 3);
        Assert.Equal(
            ["source_vc value=1 tag=map item_name= curr_tag=coins stage_id=None", "current_level_foodtruck=3"],
            logged[3..]
        );
    }

    [Theory]
    [
        InlineData("sink_skills", CurrencyId.Gems, "goal_buy_power value=3"),
        InlineData("sink_skills", CurrencyId.Coins, null),
        InlineData("map", CurrencyId.Gems, null)
    ]
    public void Spending_gems_on_skills_is_logged_as_a_goal_at_once(string tag, CurrencyId currency, string? goal)
    {
        Start();
        Analytics.RegisterSpendVC("shoes", [new(currency, 30)], tag);
        Assert.Equal(goal, logged.SingleOrDefault());
    }

    [Theory]
    [InlineData(3, "level_complete"), InlineData(0, "level_failed"), InlineData(-1, "level_surrender")]
    public void Result_of_a_day_is_logged_with_its_power_ups(int stars, string name)
    {
        Start();
        Analytics.timeNeeded = 61.5f;
        Analytics.moneyTip = 12;
        Analytics.POST_SCORE_FLAG_CONTINUE = true;
        foreach (var power in new[] { "happy_bomb", "happy_bomb", "combo_freeze", "coffee" })
            Analytics.RegisterPowerCount(power);
        Analytics.RegisterPostScore(100, 4, stars, StageId.Japan, is_rtf: false);
        Assert.StartsWith($"{name} timeNeeded=61.5 ", logged[0]);
        Assert.Contains(" moneyTip=12 ", logged[0]);
        Assert.Contains(" level_progress=2004", logged[0]);
        Assert.Contains($" isContinue=1 stars={stars} ", logged[0]);
        Assert.StartsWith("balance_update_vc balance_coins=", Assert.Single(logged[1..]));
        Assert.False(Analytics.POST_SCORE_FLAG_CONTINUE);

        Analytics.RegisterPostScore(100, 4, stars, StageId.Japan, is_rtf: false);
        logged.Clear();
        Analytics.FlushSpendVC();
        Assert.Equal(["sink_vc value=3 tag=level_play item_name=powerups curr_tag=powerups stage_id=None"], logged);
    }

    [Fact]
    public void Duel_with_equal_scores_is_logged_as_won()
    {
        Start();
        Analytics.RegisterBmMatch(3, recipes: 10, "Usa", me_score: 5, op_score: 5, faults: 0);
        Assert.StartsWith("bm_match_win ", logged[0]);
        Analytics.RegisterBmMatch(3, recipes: 10, "Usa", me_score: 4, op_score: 5, faults: 0);
        Assert.StartsWith("bm_match_lose ", logged[2]);
    }

    [Fact]
    public void Installation_is_logged_once_and_the_experiment_as_soon_as_it_is_known()
    {
        Analytics.RegisterOnbo("gameintro", 1); // Dropped, because analytics haven't been initialised yet.
        Analytics.Init();
        Analytics.AfterInit();
        Analytics.AfterInit();
        Frame();
        Assert.Equal(["playing_since_version=0", "install_store=direct", "bundle_id=com.quorvane.kettlorum"], logged);

        var file = Path.GetTempFileName();
        File.WriteAllText(file, """{ "fire_exp_tag": "blue" }""");
        ExternalServices.Current.Remote = new RemoteFile(file);
        Tracking.instance.Init();
        Play(.1f);
        Tracking.instance.SetComplete();
        Play(.1f);
        File.Delete(file);
        Assert.Equal(["fire_exp_tag=blue", "fire_exp_received"], logged[3..]);
    }

    [Theory]
    [InlineData("com.quorvane.kettlorum.gems1.v8", "Gems"), InlineData("com.quorvane.kettlorum.noads", "NoAds")]
    [InlineData("com.quorvane.kettlorum.noadsandgems", "Gems"), InlineData("coffee", "")]
    public void Store_products_are_assigned_to_groups(string product, string group) =>
        Assert.Equal(group, TrackingAnalManager.GetIAPGroup(product));

    [Fact]
    public void Each_retention_signal_is_sent_to_advertisers_once()
    {
        var tracker = new UaSignalTracker();
        tracker.Init();
        tracker.OnAppStart();
        tracker.OnLevelAchieved(1020);
        for (var i = 0; i < 18000; i++)
            Frame(.1f);
        Assert.Empty(advertised);
        tracker.OnAppPause(true); // Playing time only counts once the session has ended.
        tracker.OnLevelAchieved(1010);
        Assert.Equal(["sig_l10_30m"], advertised);
        tracker.OnIap(3);
        tracker.OnIap(3);
        for (var i = 0; i < 5; i++)
            tracker.OnRewardedAdWatched();
        Assert.Single(advertised);
        Frame();
        Assert.Equal(["sig_iap5_time", "sig_l20_2iap"], advertised[1..]);

        // Three days later, after a restart.
        Calendar.Advance(TimeSpan.FromDays(3));
        tracker = new();
        tracker.Init();
        tracker.OnAppStart();
        Assert.Equal(["sig_d3_ret_rads5"], advertised[3..]);
        tracker.OnLevelAchieved(1030);
        Assert.Equal(4, advertised.Count);
    }

    [Fact]
    public void Playing_time_is_saved_when_the_window_closes()
    {
        Start();
        Play(95);
        Loop.Reset();
        Assert.Contains("\"totalPlaytimeSec\":95", Preferences.Player.Text("ua_signal_state", ""));
    }

    [Fact]
    public void Advertisers_receive_only_the_events_meant_for_them()
    {
        Start();
        Analytics.RegisterTutoBegin("fast_day");
        Analytics.RegisterTutoComplete("fast_day");
        Analytics.RegisterTutoComplete("CupboardRecipes");
        Analytics.RegisterEventMatch("won");
        Analytics.RegisterAdImpression(new("shop", "us", "Banner", "top", "USD", .5));
        Assert.Equal(
            [
                "fb_mobile_tutorial_completion fb_content_id=fast_day fb_success=0",
                "fb_mobile_tutorial_completion fb_content_id=fast_day fb_success=1",
                "AdImpression 0.5 fb_ad_type=banner fb_currency=USD",
            ],
            advertised
        );
    }
}
