namespace Kettlorum.Tests.Interface;

/// <summary>Behaviours that can be added to the states of an animator.</summary>
public class AnimationTests : Stage
{
    static Animator BuildAnimator(Controller controller, Action<SceneObject>? fill = null)
    {
        var thing = SceneObject.Build(
            "thing",
            root =>
            {
                root.Add(new Animator(controller));
                fill?.Invoke(root);
            }
        );
        Frame();
        return thing.GetRequired<Animator>();
    }

    [Fact]
    public void Waiting_state_triggers_other_animations_as_often_as_their_chances_say()
    {
        var yawn = new WaitingBehaviour.WaitingResult
        {
            result_name = "yawn",
            chance = ".5",
            result_rng = [1, 3],
        };
        var wave = new WaitingBehaviour.WaitingResult
        {
            result_name = "wave",
            chance = "fill",
            result_rng = [1, 1],
        };
        var sneeze = new WaitingBehaviour.WaitingResult
        {
            result_name = "sneeze",
            chance = "cold",
            result_rng = [1, 1],
        };
        var guest = BuildAnimator(
            new Controller("guest")
                .SetInitialValue("yawn", 0)
                .SetInitialValue("wave", 0)
                .SetInitialValue("sneeze", 0)
                .SetInitialValue("cold", .1f)
                .State("wait")
                .With(() => new WaitingBehaviour { cycle_time = .02f, results = [yawn, wave, sneeze] })
        );
        var counts = new Dictionary<string, int>
        {
            ["yawn"] = 0,
            ["wave"] = 0,
            ["sneeze"] = 0,
        };
        for (var i = 0; i < 2000; i++)
        {
            Frame(.021f);
            foreach (var name in counts.Keys)
            {
                Assert.InRange(guest.Number(name), 0, name == "yawn" ? 3 : 1);
                if (guest.Number(name) > 0)
                    counts[name]++;
                guest.Set(name, 0);
            }
        }
        Assert.InRange(counts["yawn"], 900, 1100);
        Assert.InRange(counts["wave"], 700, 900);
        Assert.InRange(counts["sneeze"], 140, 260);
    }

    [Fact]
    public void State_can_end_after_a_random_time_and_destroy_its_object()
    {
        var smoke = BuildAnimator(
            new Controller("smoke")
                .State("rise")
                .With(static () => new TriggerBehaviour { cycle_time = [.2f, .4f], trigger_name = "fade" })
                .With(static () => new SelfDestroyBehaviour())
                .On("fade")
                .To("gone")
                .State("gone")
        );
        Play(.15f);
        Assert.False(smoke.IsDestroyed);
        Play(.35f);
        Assert.True(smoke.IsDestroyed);
    }

    [Fact]
    public void Preset_parameters_are_applied_on_reactivation_and_the_latest_value_counts()
    {
        var presets = new AnimatorParameterSetter();
        var chest = BuildAnimator(
            new Controller("chest").SetInitialValue("kind", 0).State("closed"),
            root => root.Add(presets)
        );
        presets.PresetInteger("kind", 2);
        presets.PresetInteger("kind", 3);
        Assert.Equal(0, chest.Number("kind"));
        chest.Object.Active = false;
        chest.Object.Active = true;
        Frame();
        Assert.Equal(3, chest.Number("kind"));
    }
}
