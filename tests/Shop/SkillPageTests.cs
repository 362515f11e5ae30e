namespace Kettlorum.Tests.Shop;

public class SkillPageTests : ShopVisit
{
    static SkillDTO Skill(string id) => SkillManager.instance.GetItem(id)!;

    static TestGame EnterSkills(float coins = 5000, Action? prepare = null) =>
        Enter(coins: coins, tab: ShopWindow.ShopCategoryId.Skills, prepare: prepare);

    static void EnableTimedUpgrades()
    {
        Tracking.instance.SetRemoteValue("timed_skill_upgrade", "1");
        SkillManager.instance.OnRemoteUpdate();
    }

    /// <summary>
    /// The levels of a skill, one character each: L for learned, b for lent by a boost, v for lent by the VIP pass, u
    /// for being learned, and a dot for none of these.
    /// </summary>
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
    public void Skill_level_is_paid_learned_and_explained()
    {
        using var game = EnterSkills();
        // The price tag shows coins first, then gems.
        Assert.Contains(
            " 100 2 ",
            string.Join(' ', Scenes.Find("MoveSpeed")!.All<Label>().Select(static label => label.Text))
        );
        game.Tap("MoveSpeed/row/upgrade");
        Assert.Equal(((4900f, 98f), 1), (Money, Skill("MoveSpeed").GetLevel()));
        Assert.Equal("L.............", Lights("MoveSpeed"));
        game.Play(.5f);
        Assert.True(game.Sees("<color=yellow>3.5%</color> faster") && game.Sees("+7%"));
        for (var clicks = 0; clicks < 2; clicks++) // A double click buys one level.
            game.Tap("MoveSpeed/row/upgrade");
        Assert.Equal(2, Skill("MoveSpeed").GetLevel());
        game.Play(2);
        try
        {
            Pointer.DoubleClickSeconds = .9f; // Windows lets players with slow hands choose this.
            game.Tap("MoveSpeed/row/upgrade");
            game.Play(.7f);
            game.Tap("MoveSpeed/row/upgrade");
        }
        finally
        {
            Pointer.DoubleClickSeconds = .5f;
        }
        Assert.Equal(3, Skill("MoveSpeed").GetLevel());
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(5, 2, false, "LLLLLbb.......")]
    [InlineData(5, 2, true, "LLLLLbbvvv.......")]
    [InlineData(13, 4, true, "LLLLLLLLLLLLLbvvv")]
    [InlineData(14, 0, false, "LLLLLLLLLLLLLL")]
    public void Skill_levels_from_a_boost_or_the_vip_pass_are_shown_after_the_learned_ones(
        int level,
        int boost,
        bool vip,
        string expected
    )
    {
        using var game = EnterSkills(prepare: () =>
        {
            Skill("Charisma").SetLevel(level, saveOnDisk: true);
            Skill("Charisma").AddTempBoost(boost);
            if (vip)
                VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch();
        });
        Assert.Equal(expected, Lights("Charisma"));
        // Once a boost lends all remaining levels, nothing is sold.
        Assert.Equal(level + boost < 14, game.CanTap("Charisma/row/upgrade"));
    }

    [Fact]
    public void Levels_lent_by_a_skill_boost_light_up_one_after_the_other()
    {
        using var game = EnterSkills();
        Skill("CookSpeed").AddTempBoost(3);
        Scenes.Find<ShopSkills>()!.BoostSkill("CookSpeed");
        game.Play(.15f);
        Assert.StartsWith("bb.", Lights("CookSpeed"));
        game.Play(.3f);
        Assert.StartsWith("bbb.", Lights("CookSpeed"));
    }

    /// <summary>The boost ends while the page is open.</summary>
    [Fact]
    public void Skills_can_be_learned_again_as_soon_as_a_boost_ends()
    {
        using var game = EnterSkills(prepare: static () => SkillManager.instance.BoostSkills());
        Assert.Equal(("bbbbbbbbbbbbbb", false), (Lights("MoveSpeed"), game.CanTap("MoveSpeed/row/upgrade")));
        Assert.Equal(["+49%"], Effects());
        game.Calendar.Advance(TimeSpan.FromDays(1));
        game.Play(1.1f);
        Assert.Equal(("..............", true), (Lights("MoveSpeed"), game.CanTap("MoveSpeed/row/upgrade")));
        Assert.Equal(["+0%", "+3.5%"], Effects()); // Now, and with the next level.

        static IEnumerable<string> Effects() =>
            from label in Scenes.Find("MoveSpeed")!.All<Label>(evenInactive: false)
            where label.Text.EndsWith('%')
            select label.Text;
    }

    [Fact]
    public void Skill_chance_above_100_percent_is_shown_as_certain_plus_a_second_chance()
    {
        using var game = EnterSkills(prepare: static () => Skill("Negotiation").SetLevel(13, saveOnDisk: true));
        game.Tap("Negotiation/row/info");
        game.Play(.5f);
        Assert.True(game.Sees("<color=yellow>100%</color>") && game.Sees("<color=yellow>30%</color>"));
    }

    [Fact]
    public void Explanation_of_a_skill_does_not_cover_its_buy_button_in_any_language()
    {
        using var game = EnterSkills(prepare: static () => Skill("Negotiation").SetLevel(13, saveOnDisk: true));
        var card = Scenes.Find("Negotiation")!;
        foreach (var language in LocalizationManager.instance.Languages)
        {
            LocalizationManager.instance.SetSystemLanguage(language.system_language);
            card.GetRequired<ShopItemSkill>().UpdateSkill();
            game.Tap("Negotiation/row/info");
            game.Play(.5f);
            Assert.True(
                card.GetInChildren<UiInfoButton>()!.cloud.Bounds.Low.Y > card.Find("row/upgrade")!.Bounds.High.Y,
                language.LocaleName
            );
            game.Tap("Negotiation/row/info");
            game.Play(.5f);
        }
    }

    [Fact]
    public void Skill_that_takes_time_is_started_for_coins_and_finished_early_for_gems()
    {
        using var game = EnterSkills(prepare: EnableTimedUpgrades);
        game.Tap("CookSpeed/row/upgrade");
        Assert.Equal(((4000f, 100f), 0), (Money, Skill("CookSpeed").GetLevel()));
        Assert.True(game.Sees("30m 00s"));
        game.Play(.4f);
        game.Tap("CookSpeed/speedup"); // Even a slow double click must not pay gems.
        Assert.Equal(100, Money.Gems);
        game.Play(.6f);
        game.Tap("CookSpeed/speedup");
        Assert.Equal(((4000f, 95f), 1), (Money, Skill("CookSpeed").GetLevel()));
        Assert.True(game.CanTap("CookSpeed/row/upgrade"));
        Assert.Empty(game.Errors);
    }
}
