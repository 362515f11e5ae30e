namespace Kettlorum.Tests.Engine;

public class TimeTests : Stage
{
    class Cook : Component
    {
        public int steps;

        protected override void FixedStep() => steps++;
    }

    readonly List<string> log = [];
    readonly Cook cook;

    public TimeTests() => cook = SceneObject.Build<Cook>("cook", root => root.Add<Cook>());

    void Ring() => log.Add("ring");

    [Fact]
    public void Delayed_calls_can_be_cancelled_by_name_and_end_with_their_component()
    {
        cook.After(0, Ring);
        Assert.True(cook.HasCall(nameof(Ring)));
        Frame();
        Assert.Equal(["ring"], log);

        cook.After(.5f, Ring);
        cook.After(.5f, Ring).Cancel();
        cook.After(.5f, () => log.Add("pot"), "pot");
        cook.CancelCalls("pot");
        Play(.4f);
        Assert.Single(log);
        cook.Object.Active = false; // Delayed calls still happen while their object is switched off.
        Play(.2f);
        Assert.Equal(2, log.Count);

        cook.After(.1f, Ring);
        cook.Object.Destroy();
        Play(.5f);
        Assert.Equal(2, log.Count);
    }

    [Fact]
    public void Pause_stops_game_time_but_not_real_time()
    {
        cook.After(.1f, Ring);
        cook.AfterReal(.1f, () => log.Add("real"));
        Time.Scale = 0;
        Play(.5f);
        Assert.Equal(["real"], log);
        Assert.Equal(0, cook.steps);
        Time.Scale = 1;
        Play(.5f);
        Assert.Equal(["real", "ring"], log);
        Assert.InRange(cook.steps, 24, 26);
    }

    [Fact]
    public void Very_long_frame_counts_as_a_tenth_of_a_second()
    {
        Frame(5);
        Assert.Equal(.1, Time.Now, 3);
    }

    [Fact]
    public void Routines_wait_for_time_frames_conditions_and_each_other_and_stop_when_switched_off()
    {
        var open = false;
        cook.StartRoutine(Shift());
        Assert.Equal(["in"], log);
        Frame();
        Assert.Equal(["in", "next frame", "inner"], log);
        Play(.3f);
        Assert.Equal("rested", log[^1]);
        open = true;
        Frame();
        Assert.Equal(["open", "end of frame"], log[^2..]);

        cook.StartRoutine(Nap());
        cook.Object.Active = false;
        Play(1);
        Assert.Equal("end of frame", log[^1]);

        // Routines also stop if the component itself was switched off before.
        cook.Object.Active = true;
        cook.IsOn = false;
        cook.StartRoutine(Nap());
        cook.Object.Active = false;
        Play(1);
        Assert.Equal("end of frame", log[^1]);

        IEnumerator<object?> Shift()
        {
            log.Add("in");
            yield return null;
            log.Add("next frame");
            yield return Nothing();
            yield return Inner();
            log.Add("rested");
            yield return Wait.Until(() => open);
            log.Add("open");
            yield return Wait.FrameEnd;
            log.Add("end of frame");
        }

        IEnumerator<object?> Inner()
        {
            log.Add("inner");
            yield return Wait.Seconds(.2f);
        }

        static IEnumerator<object?> Nothing()
        {
            yield break;
        }

        IEnumerator<object?> Nap()
        {
            yield return Wait.Seconds(.5f);
            log.Add("slept");
        }
    }
}
