using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Tests.Maps;

/// <summary>When buttons appear on the maps, and what it takes to open a cafe.</summary>
public class CafeRuleTests : GameRules
{
    [Fact]
    public void Buttons_appear_on_the_maps_as_the_days_go_by()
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
        Reach(2); // Playing an old day again takes nothing away.
        Assert.True(ThresholdCanOpenMiniGame());
    }

    [Fact]
    public void Only_one_of_several_discounts_on_a_cafe_counts()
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
    public void Cafes_of_past_seasons_require_stars_while_the_rule_is_on()
    {
        Assert.Equal(
            (true, 360, false),
            (
                HasConditionalStarUnlock(StageId.XMAS24),
                ConditionalStarUnlock(StageId.XMAS24),
                CompleteConditionalStarUnlock(StageId.XMAS24)
            )
        );
        Assert.False(HasConditionalStarUnlock(StageId.Peru));
        Tune("LockByStarsSpecialCoffee", "0");
        Assert.False(HasConditionalStarUnlock(StageId.XMAS24));
    }

    [Fact]
    public void Cafe_can_require_days_in_the_first_cafe()
    {
        Assert.Equal((true, false), (ThresholdCanPurchaseRegularStage(), ThresholdCanPurchaseSpecialStage()));
        Tune("level_need_play_affects_all_cafe", "1");
        Tune("level_need_play_event_cafe", "no number");
        Reach(40);
        Assert.False(ThresholdCanPurchaseRegularStage() || ThresholdCanPurchaseSpecialStage());
        Reach(41);
        Assert.True(ThresholdCanPurchaseRegularStage() && ThresholdCanPurchaseSpecialStage());
    }
}
