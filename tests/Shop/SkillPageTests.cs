namespace Kettlorum.Tests.Shop;

public class SkillPageTests : ShopVisit
{
    static SkillDTO Skill(string id) => SkillManager.instance.GetItem(id)!;

    static TestGame EnterSkills(float coins = 5000, Action? prepare = null) =>
        Enter(coins: coins, tab: ShopWindow.ShopCategoryId.Skills, prepare: prepare);

    static void TakeTime()
    {
        Tracking.instance.SetRemoteValue("timed_skill_upgrade", "1");
        SkillManager.instance.OnRemoteUpdate();
    }

    /// <summary>L for learned, b for boosted, v for the VIP pass, and a dot for what is dark.</summary>
    static string Lights(string skill) =>
        string.Concat(
            from slot in Scenes.Find(skill)!.All<ShopSkillItemSlot>()
            let lamp = slot.Object.Children.Skip(1).LastOrDefault(static lamp => lamp.Active)?.Name
            select lamp switch
            {
                "bar-butter" => 'L',
                "bar-mint" => 'b',
                "bar-next" => 'v',
                "bar-sky" => 'u',
                _ => '.',
            }
        );

    [Fact]
    public void A_level_is_paid_learned_and_explained()
    {
        using var game = EnterSkills();
        game.Tap("MoveSpeed/row/upgrade");
        Assert.Equal(((4900f, 98f), 1), (Money, Skill("MoveSpeed").GetLevel()));
        Assert.Equal("L.............", Lights("MoveSpeed"));
        game.Play(.5f);
        Assert.True(game.Sees("<color=yellow>3.5%</color> faster") && game.Sees("+7%"));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(5, 2, false, "LLLLLbb.......")]
    [InlineData(5, 2, true, "LLLLLbbvvv.......")]
    [InlineData(13, 4, true, "LLLLLLLLLLLLLbvvv")]
    [InlineData(14, 0, false, "LLLLLLLLLLLLLL")]
    public void Lent_levels_shine_beside_those_that_were_learned(int level, int boost, bool vip, string expected)
    {
        using var game = EnterSkills(prepare: () =>
        {
            Skill("Charisma").SetLevel(level, saveOnDisk: true);
            Skill("Charisma").AddTempBoost(boost);
            if (vip)
                VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch();
        });
        Assert.Equal(expected, Lights("Charisma"));
        // While all that there is is lent, nothing is sold.
        Assert.Equal(level + boost < 14, game.CanTap("Charisma/row/upgrade"));
    }

    [Fact]
    public void A_boost_lights_up_level_by_level()
    {
        using var game = EnterSkills();
        Skill("CookSpeed").AddTempBoost(3);
        Scenes.Find<ShopSkills>()!.BoostSkill("CookSpeed");
        game.Play(.15f);
        Assert.StartsWith("bb.", Lights("CookSpeed"));
        game.Play(.3f);
        Assert.StartsWith("bbb.", Lights("CookSpeed"));
    }

    /// <summary>His day of boosts is over, and he still stands before the page.</summary>
    [Fact]
    public void Who_sees_a_boost_end_can_learn_on()
    {
        using var game = EnterSkills(prepare: static () => SkillManager.instance.BoostSkills());
        Assert.Equal(("bbbbbbbbbbbbbb", false), (Lights("MoveSpeed"), game.CanTap("MoveSpeed/row/upgrade")));
        game.Calendar.Advance(TimeSpan.FromDays(1));
        game.Play(1.1f);
        Assert.Equal(("..............", true), (Lights("MoveSpeed"), game.CanTap("MoveSpeed/row/upgrade")));
    }

    [Fact]
    public void A_chance_beyond_a_hundred_is_sure_and_begins_another()
    {
        using var game = EnterSkills(prepare: static () => Skill("Negotiation").SetLevel(13, saveOnDisk: true));
        game.Tap("Negotiation/row/info");
        game.Play(.5f);
        Assert.True(game.Sees("<color=yellow>100%</color>") && game.Sees("<color=yellow>30%</color>"));
    }

    [Fact]
    public void What_a_skill_does_is_never_said_over_the_button_that_sells_it()
    {
        using var game = EnterSkills(prepare: static () => Skill("Negotiation").SetLevel(13, saveOnDisk: true));
        var card = Scenes.Find("Negotiation")!;
        foreach (var language in LocalizationManager.instance.Languages)
        {
            LocalizationManager.instance.SetSystemLanguage(language.system_language);
            card.Need<ShopItemSkill>().UpdateSkill();
            game.Tap("Negotiation/row/info");
            game.Play(.5f);
            Assert.True(
                card.Below<UiInfoButton>()!.cloud.Bounds.Low.Y > card.Find("row/upgrade")!.Bounds.High.Y,
                language.LocaleName
            );
            game.Tap("Negotiation/row/info");
            game.Play(.5f);
        }
    }

    [Fact]
    public void Where_learning_takes_time_coins_begin_it_and_gems_end_it()
    {
        using var game = EnterSkills(prepare: TakeTime);
        game.Tap("CookSpeed/row/upgrade");
        Assert.Equal(((4000f, 100f), 0), (Money, Skill("CookSpeed").GetLevel()));
        Assert.True(game.Sees("30m 00s"));
        game.Play(.4f);
        game.Tap("CookSpeed/speedup"); // A double click pays no gems, however slow.
        Assert.Equal(100, Money.Gems);
        game.Play(.6f);
        game.Tap("CookSpeed/speedup");
        Assert.Equal(((4000f, 95f), 1), (Money, Skill("CookSpeed").GetLevel()));
        Assert.True(game.CanTap("CookSpeed/row/upgrade"));
        Assert.Empty(game.Errors);
    }
}
