using static Kettlorum.Game.GameConfig;

namespace Kettlorum.Tests.Core;

public class GameConfigTests : Stage
{
    readonly PurchaseManager store;
    readonly LevelManager cafes;

    public GameConfigTests()
    {
        Managers.Build();
        Frame();
        SaveManager.instance.Load(0);
        (store, cafes) = (PurchaseManager.instance, LevelManager.instance);
        cafes.Stage = StageId.Usa;
    }

    void Reach(int day, StageId cafe = StageId.Usa) => cafes.GetStage(cafe)?.Day = day;

    static void Tune(string key, string value) => Tracking.instance.SetRemoteValue(key, value);

    [Fact]
    public void Buttons_come_with_the_days()
    {
        Assert.True(ThresholdShowButtonBack());
        NO_BACK = true;
        Assert.False(ThresholdShowButtonBack());
        Reach(3);
        Assert.Equal((true, false), (ThresholdShowButtonShare(), ThresholdShowButtonBack()));
        Reach(4);
        Assert.Equal((true, false), (ThresholdShowButtonBack(), ThresholdCanOpenMiniGame()));
        Reach(11);
        Assert.True(ThresholdCanOpenMiniGame());
        Reach(2); // An old day played again takes nothing away.
        Assert.True(ThresholdCanOpenMiniGame());
    }

    [Fact]
    public void Adverts_wait_for_some_days_and_for_their_switch()
    {
        Reach(6);
        Assert.Equal((true, false), (ThresholdShowRewardAds(), ThresholdShowInterstitialAds("ads_enabled")));
        Reach(6, StageId.Japan);
        Assert.True(ThresholdShowInterstitialAds("ads_enabled"));
        Assert.False(ThresholdShowInterstitialAds("interstitial_if_lose"));
        Assert.Equal("interstitial_if_lose", AdsModule.temp_interstitial_adZone);
    }

    [Theory]
    [InlineData("mac", 1, true)]
    [InlineData("MacCoffee", 2, false)]
    [InlineData("MacCoffee", 3, true)]
    [InlineData("Wifi", 1, false)]
    [InlineData("Wifi", 2, true)]
    [InlineData("ArcadeJukebox", 1, true)]
    public void Nothing_breaks_while_it_is_new(string spot, int day, bool expected)
    {
        Reach(day);
        Assert.Equal(expected, Can_Fail_Spot(spot));
        FoodtruckManager.instance.IsFoodtruck = true;
        cafes.Stage = StageId.FTR;
        LevelManagerFoodtruck.instance.day = day;
        Assert.Equal(expected, Can_Fail_Spot(spot));
    }

    [Theory]
    [InlineData("Arcade", true)]
    [InlineData("ArcadeJukebox", false)]
    [InlineData("Warranty", false)]
    [InlineData("MacOven", true)]
    public void Some_things_are_never_a_limited_offer(string spot, bool expected) => Assert.Equal(expected, Can_Show_Limited_Offer(spot));

    [Theory]
    [InlineData(-1, 60), InlineData(0, 48), InlineData(1, 36), InlineData(2, 24), InlineData(3, 12), InlineData(9, 12)]
    public void An_events_outfit_gets_cheaper_with_each_milestone(int milestone, float gems) => Assert.Equal(gems, GetOutfitEventPrice(milestone).value);

    [Fact]
    public void Of_several_discounts_on_a_cafe_one_counts()
    {
        Assert.Equal(1000, ApplyDiscountOpenCafe(StageId.Peru, 1000));
        VipPassManager.instance.last_show = RealTimer.instance.CurrTime;
        Assert.Equal(800, ApplyDiscountOpenCafe(StageId.Peru, 1000));
        Assert.Equal(1280, Cafe_Stars_Prize_Open(StageId.Vellmar));
        Calendar.Set(new(2025, 10, 1, 0, 0, 0, TimeSpan.Zero));
        Assert.Equal(500, ApplyDiscountOpenCafe(StageId.Peru, 1000));
        Assert.Equal(800, ApplyDiscountOpenCafe(StageId.Japan, 1000));
    }

    [Fact]
    public void A_vip_pass_lasts_thirty_days_even_when_the_clock_is_set_back()
    {
        VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch();
        Pass(days: -365);
        Assert.True(GameConfigVipPass.HasVipPass());
        Pass(days: 31);
        Assert.False(GameConfigVipPass.HasVipPass());

        void Pass(int days)
        {
            Calendar.Advance(TimeSpan.FromDays(days));
            Play(1.1f);
        }
    }

    [Fact]
    public void Cafes_of_past_seasons_ask_for_stars_while_the_rule_is_on()
    {
        Assert.Equal((true, 360, false), (HasConditionalStarUnlock(StageId.XMAS24), ConditionalStarUnlock(StageId.XMAS24), CompleteConditionalStarUnlock(StageId.XMAS24)));
        Assert.False(HasConditionalStarUnlock(StageId.Peru));
        Tune("LockByStarsSpecialCoffee", "0");
        Assert.False(HasConditionalStarUnlock(StageId.XMAS24));
    }

    [Fact]
    public void A_cafe_may_ask_for_days_in_the_first_one()
    {
        Assert.Equal((true, false), (ThresholdCanPurchaseRegularStage(), ThresholdCanPurchaseSpecialStage()));
        Tune("level_need_play_affects_all_cafe", "1");
        Tune("level_need_play_event_cafe", "no number");
        Reach(40);
        Assert.False(ThresholdCanPurchaseRegularStage());
        Reach(41);
        Assert.True(ThresholdCanPurchaseRegularStage() && ThresholdCanPurchaseSpecialStage());
    }

    [Fact]
    public void Packs_follow_each_other_and_their_time_starts_when_they_are_seen()
    {
        store.mod = new OpenStore();
        Reach(3);
        store.offers3 = [.. new[] { PID_ISTARTERPACK_V6_OP1, PID_ISTARTERPACK_V6_OP2, PID_GENERIC_SUPER_PACK_V8, PID_GENERIC_MEGA_PACK_V8 }
            .Select(pid => new PurchaseManager.OfferDTO3(pid) { stock = 1, duration = new() { duration = 60 } })];
        Assert.True(ThresholdShowStarterPack());
        Assert.False(Shows(PID_GENERIC_SUPER_PACK_V8));

        store.offers3[1].currentStock = 0; // Bought.
        Assert.False(ThresholdShowStarterPack());
        Assert.True(Shows(PID_GENERIC_SUPER_PACK_V8));
        Assert.False(Shows(PID_GENERIC_MEGA_PACK_V8) || Shows(PID_GENERIC_PACK_TRAVEL_V8));

        Wait(1); // Over for the super pack; the mega pack has not been seen yet.
        Assert.True(Shows(PID_GENERIC_MEGA_PACK_V8));
        Wait(1);
        Assert.True(Shows(PID_GENERIC_PACK_TRAVEL_V8) && ThresholdShowGenericPack(PID_GENERIC_PACK_BATTLE_V8, "BattleModeBrief"));

        static bool Shows(string pid) => ThresholdShowGenericPack(pid, "LevelMap");
    }

    [Fact]
    public void An_offer_on_the_map_lasts_from_the_first_look_through_restarts()
    {
        SaveManager.instance.Load(0);
        Assert.Equal(172800, GetVellmarOfferETA());
        Wait(24);
        SaveManager.instance.Load(0);
        Assert.InRange(GetVellmarOfferETA(), 86398, 86400);
        Wait(25);
        Assert.Equal(0, GetVellmarOfferETA());
    }

    [Fact]
    public void The_heritage_offer_ends_with_its_season()
    {
        SaveManager.instance.Load(0);
        Assert.Equal(0, GetHeritageOfferETA());
        Calendar.Advance(new DateTimeOffset(2026, 10, 13, 6, 0, 0, TimeSpan.Zero) - Calendar.GetUtcNow());
        SaveManager.instance.Load(0);
        Assert.Equal(18 * 3600, GetHeritageOfferETA());
        Wait(17);
        Assert.InRange(GetHeritageOfferETA(), 3598, 3600);
    }

    void Wait(int hours)
    {
        Calendar.Advance(TimeSpan.FromHours(hours));
        Play(1.1f);
    }

    [Fact]
    public void The_vip_pass_raises_skills_and_cheap_comforts()
    {
        Assert.Equal(0, GameConfigVipPass.GetAditionLevelSkills());
        VipPassManager.instance.last_show = RealTimer.instance.CurrTime;
        Assert.Equal(3, GameConfigVipPass.GetAditionLevelSkills());
        Assert.True(GameConfigVipPass.ModifierLevelMachine("Wifi", 2, 5, out var level));
        Assert.Equal(5, level);
        Assert.False(GameConfigVipPass.ModifierLevelMachine("MacOven", 2, 5, out level));
        Assert.Equal(2, level);
    }

    [Fact]
    public void The_road_gets_harder_with_its_days_and_each_time_it_is_begun()
    {
        FoodtruckDifficultyController.instance.SetDifficultData("Level 3",
        [
            new(), new() { min_time = .013f, max_time = .3f, min_patience = [.456f, 1, 1, 1], max_patience = [1, 1, 1, 3], min_ppc = .125f, max_ppc = .5f },
        ]);
        var progress = FoodtruckProgressController.instance;
        progress.ConfirmInitPlayRoadEvent();
        Assert.Equal((100, 500), (GameConfigFoodtruck.ApplyLevelTimeDificult(30, 100), GameConfigFoodtruck.ApplyTargetCoinsDificult(10, 500, 4, 10, .25f, .5f)));

        progress.ConfirmInitPlayRoadEvent();
        Assert.Equal((99, 70), (GameConfigFoodtruck.ApplyLevelTimeDificult(1, 100), GameConfigFoodtruck.ApplyLevelTimeDificult(30, 100)));
        Assert.Equal(10 + 24, GameConfigFoodtruck.ApplyTargetCoinsDificult(10, 500, 4, 10, .25f, .5f)); // 12.5 dishes count as 12.
        Assert.Equal([.45f, 1, 1, 1], GameConfigFoodtruck.ApplyPatienceLevelDificult(1));
        Assert.Equal([.87f, .13f], GameConfigFoodtruck.ApplyPpcDificult(1));
    }
}

/// <summary>A store that sells, for rules that ask for one.</summary>
sealed class OpenStore : PurchaseModule
{
    public override bool CanStore => true;
}
