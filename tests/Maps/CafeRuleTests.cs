using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Tests.Maps;

/// <summary>What a map shows, and what a cafe asks for.</summary>
public class CafeRuleTests : GameRules
{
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
    public void Cafes_of_past_seasons_ask_for_stars_while_the_rule_is_on()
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
}
