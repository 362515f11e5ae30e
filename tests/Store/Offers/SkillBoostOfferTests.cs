namespace Kettlorum.Tests.Store.Offers;

public class SkillBoostOfferTests
{
    [Fact]
    public void Skill_boost_is_sold_once_after_the_largest_pack_and_ends_within_two_days()
    {
        var saved = SavedInDiner(20);
        saved.Set("0__guide_ShopSkill", 0);
        using var game = new TestGame(saved);
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
        ShopWindow.Open(ShopWindow.ShopCategoryId.Skills);
        game.Play(2);
        Assert.False(game.CanTap("boost-all"));
        PurchaseDemandManager.instance.RegisterLastMega();
        game.PlayUntil(() => game.CanTap("boost-all"), what: "an espresso");
        game.Tap("boost-all");
        game.PlayUntil(() => game.CanTap(GameConfig.PID_BOOSTSKILLS));
        game.Play(1);
        Assert.True(game.Sees("$3.99"));
        game.Tap(GameConfig.PID_BOOSTSKILLS);
        game.Play(1);
        game.Tap("take");
        game.PlayUntil(() => game.CanTap("claim"), what: "the purchase");
        Assert.True(SkillManager.instance.IsBoostSkillsActive());
        game.Tap("claim");
        game.Calendar.Advance(TimeSpan.FromDays(2));
        game.Play(3);
        Assert.Equal((false, false), (SkillManager.instance.IsBoostSkillsActive(), game.CanTap("boost-all")));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Advert_for_a_skill_boost_is_offered_only_after_the_lesson_on_skills(bool knowsSkills)
    {
        var saved = SavedInDiner(20);
        if (knowsSkills)
            saved.Set("0__guide_ShopSkill", 0);
        using var game = new TestGame(saved);
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
        game.Play(1);
        Assert.Equal(knowsSkills, MallerManager.instance.ShowSmartBoostSkills("MoveSpeed"));
        game.Play(1);
        Assert.Equal(knowsSkills, Sees<PopupRewardBoostSkill>());
        if (!knowsSkills)
            return;
        var moveSpeed = SkillManager.instance.GetItem("MoveSpeed")!;
        var before = moveSpeed.GetLevelBoosted(StageId.Usa, include_vipPass: false);
        game.Tap("watch");
        game.PlayUntil(() => game.CanTap("take"), what: "the end of the advert");
        game.Tap("take");
        game.Play(1);
        var advert = PrizeManager.instance.GetPrize(PrizeId.RewardBoostSkill)!;
        Assert.Equal(
            (before + 1, advert.burst - 1),
            (moveSpeed.GetLevelBoosted(StageId.Usa, include_vipPass: false), advert.CurrentStock)
        );
    }
}
