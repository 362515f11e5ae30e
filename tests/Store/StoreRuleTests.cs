using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Tests.Store;

/// <summary>What the store offers, to whom, and for how long.</summary>
public class StoreRuleTests : GameRules
{
    [Fact]
    public void Adverts_begin_after_some_days_and_can_be_switched_off()
    {
        Reach(6);
        Assert.Equal((true, false), (ThresholdShowRewardAds(), ThresholdShowInterstitialAds("ads_enabled")));
        Reach(6, StageId.Japan);
        Assert.True(ThresholdShowInterstitialAds("ads_enabled"));
        Assert.False(ThresholdShowInterstitialAds("interstitial_if_lose"));
        Assert.Equal("interstitial_if_lose", AdsModule.temp_interstitial_adZone);
    }

    [Theory]
    [InlineData("Arcade", true)]
    [InlineData("ArcadeJukebox", false)]
    [InlineData("Warranty", false)]
    [InlineData("MacOven", true)]
    public void Some_things_are_never_a_limited_offer(string spot, bool expected) =>
        Assert.Equal(expected, Can_Show_Limited_Offer(spot));

    [Theory]
    [InlineData(-1, 60), InlineData(0, 48), InlineData(1, 36), InlineData(2, 24), InlineData(3, 12), InlineData(9, 12)]
    public void Outfit_of_an_event_gets_cheaper_with_each_milestone(int milestone, float gems) =>
        Assert.Equal(gems, GetOutfitEventPrice(milestone).value);

    [Fact]
    public void A_vip_pass_lasts_thirty_days_even_when_the_clock_is_set_back()
    {
        VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch();
        AdvanceDays(days: -365);
        Assert.True(GameConfigVipPass.HasVipPass());
        AdvanceDays(days: 29.9);
        Assert.True(GameConfigVipPass.HasVipPass());
        AdvanceDays(days: .2);
        Assert.False(GameConfigVipPass.HasVipPass());

        void AdvanceDays(double days)
        {
            Calendar.Advance(TimeSpan.FromDays(days));
            Play(1.1f);
        }
    }

    [Fact]
    public void Vip_pass_raises_skills_and_the_wifi_but_not_machines()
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
    public void Packs_follow_each_other_and_their_time_starts_when_they_are_seen()
    {
        PurchaseManager.instance.mod = new OpenStore();
        Reach(3);
        PurchaseManager.instance.offers3 =
        [
            .. new[]
            {
                PID_ISTARTERPACK_V6_OP1,
                PID_ISTARTERPACK_V6_OP2,
                PID_GENERIC_SUPER_PACK_V8,
                PID_GENERIC_MEGA_PACK_V8,
                PID_GENERIC_PACK_TRAVEL_V8,
            }.Select(pid => new PurchaseManager.OfferDTO3(pid)
            {
                stock = 1,
                duration = new() { duration = 60 },
            }),
        ];
        Assert.True(ThresholdShowStarterPack());
        Assert.False(Shows(PID_GENERIC_SUPER_PACK_V8));

        PurchaseManager.instance.offers3[1].currentStock = 0; // It was bought.
        Assert.False(ThresholdShowStarterPack());
        Assert.True(Shows(PID_GENERIC_SUPER_PACK_V8));
        Assert.False(Shows(PID_GENERIC_MEGA_PACK_V8) || Shows(PID_GENERIC_PACK_TRAVEL_V8));

        Wait(1); // The super pack's time is over. The mega pack has not been seen yet.
        Assert.True(Shows(PID_GENERIC_MEGA_PACK_V8));
        Wait(1);
        Assert.True(
            Shows(PID_GENERIC_PACK_TRAVEL_V8) && ThresholdShowGenericPack(PID_GENERIC_PACK_BATTLE_V8, "BattleModeBrief")
        );

        var button = new ButtonGenericsPack("LevelMap");
        Assert.True(button.CanShow());
        PurchaseManager.instance.offers3[^1].currentStock = 0;
        Assert.False(button.CanShow());

        static bool Shows(string pid) => ThresholdShowGenericPack(pid, "LevelMap");
    }

    [Fact]
    public void Time_of_an_offer_on_the_map_begins_at_the_first_look_and_survives_restarts()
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

    /// <summary>A store that is open, for rules that require one.</summary>
    sealed class OpenStore : PurchaseModule
    {
        public override bool CanStore => true;
    }
}
