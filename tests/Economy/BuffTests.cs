using static Kettlorum.Game.Economy.BuffManager;

namespace Kettlorum.Tests.Economy;

public class BuffTests : Stage
{
    readonly SceneObject cook;
    readonly Stats stats;

    public BuffTests()
    {
        SceneObject.Build(
            "buffs",
            root =>
                root.Add(
                    new BuffManager
                    {
                        buffs =
                        [
                            Buff(
                                BuffId.Coffee1,
                                BuffRule.Override,
                                static () =>
                                    new StatBuff
                                    {
                                        stat_id = StatId.MoveSpeed,
                                        value_mult = .25f,
                                        duration = 2,
                                    }
                            ),
                            Buff(
                                BuffId.Coffee2,
                                BuffRule.Stack,
                                static () =>
                                    new StatBuff
                                    {
                                        stat_id = StatId.MoveSpeed,
                                        value_mult = .25f,
                                        value_add = 1,
                                    }
                            ),
                            Buff(
                                BuffId.Coffee3,
                                BuffRule.Ignore,
                                static () =>
                                    new StatBuff
                                    {
                                        stat_id = StatId.MoveSpeed,
                                        value_add = 1,
                                        startTime = 1,
                                    }
                            ),
                            Buff(
                                BuffId.ComboUp1,
                                BuffRule.Ignore,
                                static () =>
                                    new StatBuff
                                    {
                                        stat_id = StatId.MoveSpeed,
                                        value_add = 1,
                                        startTime = .5f,
                                        repeatTime = 1,
                                    }
                            ),
                            Buff(
                                BuffId.Wet,
                                BuffRule.Ignore,
                                static () => new StatusBuff { status_id = StatusId.Wet, duration = 1 }
                            ),
                        ],
                    }
                )
        );
        cook = SceneObject.Build(
            "cook",
            static root =>
            {
                root.Add(new Stats { stats = [new(StatId.MoveSpeed, 4)] });
                root.Add(new StatusGeneric { status = [new(StatusId.Wet)] });
            }
        );
        stats = cook.GetRequired<Stats>();

        static BuffDTO Buff(BuffId id, BuffRule rule, Func<TimedEffect> effect) =>
            new(id, buff => buff.Add(effect()), rule);
    }

    float Speed => stats.GetStat(StatId.MoveSpeed)!.Value;

    void Request(BuffId id) => BuffManager.instance.RequestBuff(id, cook);

    [Fact]
    public void Overriding_buff_restarts_its_duration()
    {
        var values = new List<float>();
        stats.onStatChange += stat => values.Add(stat.Value);
        Request(BuffId.Coffee1);
        Play(1.5f);
        Request(BuffId.Coffee1);
        Play(1.5f);
        Assert.Equal(5, Speed);
        Play(1);
        Assert.Equal([5, 4], values);
        Assert.Empty(cook.Children);
    }

    [Fact]
    public void Stacking_buffs_add_up_and_others_are_ignored_the_second_time()
    {
        Request(BuffId.Coffee2);
        Request(BuffId.Coffee2);
        Assert.Equal(4 * 1.5f + 2, Speed);
        Request(BuffId.Coffee3);
        Request(BuffId.Coffee3);
        Play(1.1f);
        Assert.Equal(4 * 1.5f + 3, Speed);
        Request(BuffId.PatienceDown);
        Assert.Equal(3, cook.Children.Count);
    }

    /// <summary>Otherwise the cook would stay slower for ever.</summary>
    [Fact]
    public void Buff_that_ends_before_it_has_started_changes_nothing()
    {
        Request(BuffId.Coffee3);
        cook.GetInChildren<TimedEffect>()!.EndEffect();
        Play(1.5f);
        Assert.Equal(4, Speed);
    }

    [Fact]
    public void Repeating_buff_is_applied_again_and_again()
    {
        Request(BuffId.ComboUp1);
        Play(2.6f);
        Assert.Equal(7, Speed);
    }

    [Fact]
    public void Status_ends_after_the_duration_of_its_buff()
    {
        Request(BuffId.Wet);
        Assert.True(cook.GetRequired<StatusGeneric>().GetStatus(StatusId.Wet)!.active);
        Play(1.1f);
        Assert.False(cook.GetRequired<StatusGeneric>().GetStatus(StatusId.Wet)!.active);
    }

    [Fact]
    public void Global_buffs_apply_to_the_objects_of_their_player()
    {
        var player = new OmniPlayer();
        var rival = new OmniPlayer();
        SceneObject.Build("all", static root => root.Add(new GlobalBuffManager()));
        foreach (var target in new[] { player, player, rival })
            GlobalBuffManager.instance.Add(BuffId.Coffee2, target);
        GlobalBuffManager.instance.Remove(BuffId.Coffee2, rival);
        Assert.Empty(GlobalBuffManager.instance.GetActiveBuffs(rival));

        var placer = cook.Add(new GlobalBuffPlacer());
        placer.Init(player, clean: false);
        placer.Init(player, clean: true);
        Assert.Equal(4 * 1.25f + 1, Speed);
        GlobalBuffManager.instance.RemoveAll();
        placer.Init(player, clean: true);
        Assert.Equal(4, Speed);
    }
}
