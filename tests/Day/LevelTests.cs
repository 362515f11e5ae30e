namespace Kettlorum.Tests.Day;

/// <summary>What all kinds of days have in common.</summary>
public class LevelTests : Stage
{
    /// <summary>A day that records its events.</summary>
    sealed class Level : GenericLogic
    {
        internal readonly List<string> Calls = [];

        protected override void Created()
        {
            Init();
            onGameRun += Run;
            onGameStop += Stop;
        }

        protected override void Destroyed()
        {
            base.Destroyed();
            onGameRun -= Run;
            onGameStop -= Stop;
        }

        void Run() => Calls.Add("run");

        void Stop(string code) => Calls.Add(code);

        protected override void OnTrackCrisis(TrackerLogic tracker) => Calls.Add("crisis");

        protected override void OnTrackComplete(TrackerLogic tracker) => Calls.Add(tracker.trigger_id);

        protected override void OnUpdateCombo(ComboId id, int combo, Vector2 poke_position) =>
            Calls.Add($"combo {combo}");
    }

    static Level Open(Level level) => SceneObject.Build<Level>("level", root => root.Add(level));

    [Fact]
    public void Day_starts_once_all_conditions_are_met_in_any_order()
    {
        var level = Open(
            new() { run_conditions = [new() { id = "curtain" }, new() { id = "ready" }, new() { id = "go" }] }
        );

        foreach (var id in new[] { "go", "unheard of", "curtain" })
            level.CheckRunCondition(id);
        Assert.Empty(level.Calls);
        level.CheckRunCondition("ready");
        level.GameStop("timeout");
        level.GameStop("complete");

        Assert.Equal(["run", "timeout"], level.Calls);
    }

    [Fact]
    public void Day_that_the_player_has_left_neither_starts_nor_ends()
    {
        var level = Open(new());
        level.GameRun();
        level.GameAbort();

        level.GameStop("timeout");
        level.GameRun();
        level.GameReRun();

        Assert.Equal(["run"], level.Calls);
    }

    [Fact]
    public void Tracker_warns_once_and_completes_once_until_its_target_is_raised()
    {
        var level = Open(
            new()
            {
                trackers =
                [
                    new()
                    {
                        id = "time",
                        trigger_id = "over",
                        trigger_crisis = 1,
                        current = 9.5f,
                        target = 10,
                    },
                ],
            }
        );

        level.AddTrackCurrent("time", .2f);
        level.AddTrackCurrent("time", 1);
        level.AddTrackCurrent("time", 1);
        Assert.Equal(["crisis", "over"], level.Calls);

        level.AddTrackTarget("time", .5f); // The target is still exceeded, so the tracker completes again.
        level.AddTrackTarget("time", 5);
        level.AddTrackCurrent("time", 9);
        Assert.Equal(["crisis", "over", "over", "over"], level.Calls);

        level.SubstractTrackCurrent("time", 100);
        Assert.Equal(0, level.FindTracker("time")!.current);
        level.ResetTrack("time");
        level.AddTrackTarget("time", -5);
        Assert.Equal("crisis", level.Calls[^1]);
    }

    [Fact]
    public void Inactive_tracker_counts_nothing()
    {
        var level = Open(
            new()
            {
                trackers =
                [
                    new()
                    {
                        id = "time",
                        trigger_id = "over",
                        target = 1,
                    },
                ],
            }
        );

        level.SetTrackActive("time", false);
        level.AddTrackCurrent("time", 2);
        Assert.False(level.CheckTrack("time"));
        Assert.False(level.CheckTrack("unheard of"));

        level.SetTrackActive("time", true);
        level.AddTrackCurrent("time", 2);
        Assert.True(level.CheckTrack("time"));
    }

    [Fact]
    public void Combo_lasts_while_guests_are_served_in_time_and_stops_at_99()
    {
        var level = Open(new() { combos = [new() { id = ComboId.AttendCustomer, time = 2 }] });
        level.GameRun();

        for (var i = 0; i < 120; i++)
            level.ChainCombo(ComboId.AttendCustomer, default);
        Play(1.5f);
        level.ChainCombo(ComboId.AttendCustomer, default);
        Play(1.5f);
        Assert.Equal(99, level.FindCombo(ComboId.AttendCustomer)!.Combo);

        Play(1);
        Assert.Equal("combo 0", level.Calls[^1]);
        Assert.Equal(0, level.FindCombo(ComboId.AttendCustomer)!.Combo);
    }
}
