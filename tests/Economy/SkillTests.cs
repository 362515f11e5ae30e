namespace Kettlorum.Tests.Economy;

public class SkillTests : Evening
{
    static SkillManager Skills => SkillManager.instance;
    static SkillDTO MoveSpeed => Skills.GetItem("MoveSpeed")!;

    public SkillTests() => Begin();

    void WaitExactly(int seconds)
    {
        Calendar.Advance(TimeSpan.FromSeconds(seconds - 1));
        Play(1.02f);
    }

    static void SetTimedUpgrades(bool isOn)
    {
        Tracking.instance.SetRemoteValue("timed_skill_upgrade", isOn ? "1" : "0");
        Skills.OnRemoteUpdate();
    }

    [Fact]
    public void Skill_has_the_same_level_in_every_cafe_and_after_a_restart()
    {
        Assert.True(Skills.Upgrade("MoveSpeed", StageId.Japan));
        Assert.Equal((1, 1), (MoveSpeed.GetLevel(StageId.Brazil), Saves.GetDataInt("_MoveSpeedUsa")));
        Assert.True(Skills.SetValue("MoveSpeed", 99, StageId.None));
        StartUp.Load();
        Assert.Equal((14, 14), (MoveSpeed.GetLevel(StageId.None), Skills.GetSkillPoints()));
        Assert.False(Skills.Upgrade("MoveSpeed", StageId.Usa) || Skills.IsSkillsMaxed());
        Assert.True(Skills.ChangedSkillsProgress() is false && Skills.GetUpgradesProgress(StageId.None) == .25f);
        foreach (var skill in Skills.items)
            skill.SetLevel(14, saveOnDisk: false);
        Assert.True(Skills.IsSkillsMaxed());
    }

    /// <summary>
    /// The first level of "MoveSpeed" costs 2 gems, that of any other skill 5, and each further level costs more.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(2, 1, 1)]
    [InlineData(10, 3, 1)]
    [InlineData(18, 5, 2)]
    public void Compensation_in_gems_buys_the_cheapest_skill_levels(int gems, int steps, int moveSpeedLevel)
    {
        Skills.ComputeCompensateSkills(gems);
        StartUp.Load();
        Assert.Equal((steps, moveSpeedLevel), (Skills.GetSkillPoints(), MoveSpeed.GetLevel()));
    }

    [Theory]
    [InlineData(false, 0, false, 7)]
    [InlineData(true, -1, false, 14)]
    [InlineData(true, 3, false, 8)]
    [InlineData(true, -1, true, 17)]
    [InlineData(true, 3, true, 11)]
    public void Boosts_are_added_to_the_level_of_a_skill(bool bought, int cap, bool vip, int expected)
    {
        MoveSpeed.SetLevel(5, saveOnDisk: true);
        MoveSpeed.AddTempBoost(1);
        MoveSpeed.AddTempBoost(1);
        Skills.offer_boost_skills_cap = cap;
        if (bought)
            Skills.BoostSkills();
        if (vip)
            VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch();
        Assert.Equal(expected, MoveSpeed.GetLevelBoostedPlusFashion(StageId.Usa));
    }

    [Fact]
    public void Levels_lent_for_one_duel_are_taken_back_from_every_skill()
    {
        Skills.items.ForEach(static skill => skill.AddTempBoost(1));
        Skills.BustTempBoost();
        Assert.All(Skills.items, static skill => Assert.Equal(0, skill.GetLevelBoostedPlusFashion(StageId.Usa)));
    }

    /// <summary>
    /// An advert can lend levels until the skill itself has its last one, whatever the VIP pass adds to it.
    /// </summary>
    [Theory]
    [InlineData(11, false)]
    [InlineData(14, true)]
    public void Vip_pass_does_not_count_when_a_skill_is_checked_for_its_maximum(int level, bool isMaxed)
    {
        VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch();
        MoveSpeed.SetLevel(level, saveOnDisk: true);
        Assert.Equal(isMaxed, MoveSpeed.IsBoostedMaxed(StageId.Usa));
    }

    [Fact]
    public void Second_boost_lasts_a_day_longer()
    {
        Skills.BoostSkills();
        WaitExactly(3600);
        Skills.BoostSkills();
        Assert.InRange(Skills.BoostSkillsTimeLeft(), 47 * 3600 - 2, 47 * 3600 + 2);
    }

    /// <summary>Older versions prolonged a boost by moving its start into the future.</summary>
    [Fact]
    public void Prolonged_boost_from_an_older_version_keeps_its_length()
    {
        Saves.SetData("last_boost_skills", TimeUtils.GetTimerEpoch() + 86_400);
        WaitExactly(3600);
        Assert.InRange(Skills.BoostSkillsTimeLeft(), 47 * 3600 - 2, 47 * 3600 + 2);
    }

    /// <summary>Clothes add to the level of a skill, up to the strongest buff that exists.</summary>
    [Fact]
    public void Skill_levels_are_converted_to_buffs()
    {
        var player = new StylishPlayer { name = Human.name };
        Skills.GetItem("Charisma")!.SetLevel(12, saveOnDisk: true);
        MoveSpeed.SetLevel(3, saveOnDisk: true);
        Skills.SetBuffs(StageId.Usa, player);
        Assert.Equal(
            [BuffId.MoveSpeedUp3, BuffId.PatienceUp22, BuffId.PrePatienceUp22],
            GlobalBuffManager.instance.GetActiveBuffs(player)
        );
        Assert.Equal(
            (BuffId.PatienceUp7, BuffId.None),
            (Skills.GetBuffs(SkillId.Charisma, 7), Skills.GetBuffs(SkillId.Charisma, 0))
        );
    }

    sealed class StylishPlayer : OmniPlayer
    {
        public override Dictionary<SkillId, int> GetOutfitSkillValues() => new() { [SkillId.Charisma] = 15 };
    }

    [Fact]
    public void Missing_buff_is_logged_unless_the_skill_has_no_level_yet()
    {
        MoveSpeed.SetLevel(3, saveOnDisk: true);
        Skills.buffs.Remove((SkillId.MoveSpeed, 3));
        Tracking.instance.Init();
        Play(.1f);
        List<string> missing = [];
        Log.Written += Note;
        Skills.SetBuffs(StageId.Usa, Human);
        Log.Written -= Note;
        Assert.Equal(["Buff not found: MoveSpeed-3"], missing);

        void Note(LogLevel level, string message)
        {
            if (message.StartsWith("Buff", StringComparison.Ordinal))
                missing.Add(message);
        }
    }

    [Fact]
    public void Timed_skill_upgrade_gets_cheaper_while_the_player_waits()
    {
        SetTimedUpgrades(true);
        Assert.True(Skills.PrepareUpgrade("MoveSpeed"));
        var next = MoveSpeed.levels[1];
        Assert.Equal((1800, 2f), (next.cost_time, next.cost_gems));
        WaitExactly(1000);
        Skills.RecalculateCostGems();
        Assert.Equal(
            (1f, .5f, SkillDTO.UpgradeStatus.Busy),
            (next.cost_gems, MoveSpeed.ElapsedTimeProgress, MoveSpeed.GetStatus())
        );

        StartUp.Load();
        WaitExactly(800);
        Assert.Equal(0, MoveSpeed.GetLevel());
        WaitExactly(2);
        Assert.Equal((1, SkillDTO.UpgradeStatus.Free), (MoveSpeed.GetLevel(), MoveSpeed.GetStatus()));
    }

    [Fact]
    public void System_clock_set_back_makes_an_upgrade_neither_dearer_nor_longer()
    {
        SetTimedUpgrades(true);
        Skills.PrepareUpgrade("Charisma");
        Calendar.Set(Calendar.GetUtcNow() - TimeSpan.FromDays(30));
        WaitExactly(1);
        Skills.RecalculateCostGems();
        Assert.Equal(
            (5f, 1800),
            (Skills.GetItem("Charisma")!.levels[1].cost_gems, Skills.GetItem("Charisma")!.GetETA())
        );
        WaitExactly(1802);
        Assert.Equal(1, Skills.GetItem("Charisma")!.GetLevel());
    }

    [Fact]
    public void Paid_upgrade_is_finished_at_once_when_upgrades_no_longer_take_time()
    {
        SetTimedUpgrades(true);
        Skills.PrepareUpgrade("MoveSpeed");
        Skills.PrepareUpgrade("CookSpeed");
        Skills.Upgrade("CookSpeed", StageId.Usa); // This one has already been finished.
        SetTimedUpgrades(false);
        Assert.Equal((1, SkillDTO.UpgradeStatus.Free), (MoveSpeed.GetLevel(), MoveSpeed.GetStatus()));
        Assert.Equal(1, Skills.GetItem("CookSpeed")!.GetLevel());
    }

    [Theory]
    [InlineData("""{"skills":[{"skill_id":"MoveSpeed","elements":[{"level":1,"coins":7,"gems":1,"time":5}]}]}""")]
    [InlineData("""{"skills":[{"skill_id":"Juggling","elements":[]}]}""")]
    [InlineData("""{"skills":null}""")]
    [InlineData("no prices")]
    [InlineData("")]
    public void Invalid_remote_skill_prices_change_nothing(string variant)
    {
        Tracking.instance.SetRemoteValue("skill_upgrade_variant2", variant);
        Skills.OnRemoteUpdate();
        Assert.Equal((100f, 37000f), (MoveSpeed.levels[1].cost_coins, MoveSpeed.levels[14].cost_coins));
    }
}
