namespace Kettlorum.Tests;

/// <summary>What states of an animator do by themselves.</summary>
public class AnimationTests : Stage
{
    static Animator Stand(Controller controller, Action<SceneObject>? fill = null)
    {
        var thing = SceneObject.Build("thing", root =>
        {
            root.Add(new Animator(controller));
            fill?.Invoke(root);
        });
        Frame();
        return thing.Need<Animator>();
    }

    [Fact]
    public void Who_waits_finds_something_to_do_as_often_as_its_chance_says()
    {
        var yawn = new WaitingBehaviour.WaitingResult { result_name = "yawn", chance = ".5", result_rng = [1, 3] };
        var wave = new WaitingBehaviour.WaitingResult { result_name = "wave", chance = "fill", result_rng = [1, 1] };
        var sneeze = new WaitingBehaviour.WaitingResult { result_name = "sneeze", chance = "cold", result_rng = [1, 1] };
        var guest = Stand(new Controller("guest").Starts("yawn", 0).Starts("wave", 0).Starts("sneeze", 0).Starts("cold", .1f)
            .State("wait").With(() => new WaitingBehaviour { cycle_time = .02f, results = [yawn, wave, sneeze] }));
        var counts = new Dictionary<string, int> { ["yawn"] = 0, ["wave"] = 0, ["sneeze"] = 0 };
        for (var i = 0; i < 2000; i++)
        {
            Frame(.021f);
            foreach (var name in counts.Keys)
            {
                Assert.InRange(guest.Number(name), 0, name == "yawn" ? 3 : 1);
                if (guest.Number(name) > 0) counts[name]++;
                guest.Set(name, 0);
            }
        }
        Assert.InRange(counts["yawn"], 900, 1100);
        Assert.InRange(counts["wave"], 700, 900);
        Assert.InRange(counts["sneeze"], 140, 260);
    }

    [Fact]
    public void A_state_ends_by_itself_and_may_take_its_object_along()
    {
        var smoke = Stand(new Controller("smoke")
            .State("rise").With(static () => new TriggerBehaviour { cycle_time = [.2f, .4f], trigger_name = "fade" }).With(static () => new SelfDestroyBehaviour())
            .On("fade").To("gone").State("gone"));
        Play(.15f);
        Assert.False(smoke.IsGone);
        Play(.35f);
        Assert.True(smoke.IsGone);
    }

    [Fact]
    public void Presets_come_back_when_the_object_does_and_the_later_of_two_counts()
    {
        var presets = new AnimatorParameterSetter();
        var chest = Stand(new Controller("chest").Starts("kind", 0).State("closed"), root => root.Add(presets));
        presets.PresetInteger("kind", 2);
        presets.PresetInteger("kind", 3);
        Assert.Equal(0, chest.Number("kind"));
        chest.Object.Active = false;
        chest.Object.Active = true;
        Frame();
        Assert.Equal(3, chest.Number("kind"));
    }

    [Theory]
    [InlineData(1600, 900, 1, .967f, 1137.8f)]
    [InlineData(1200, 900, 1.289f, 1.289f, 1100)]
    [InlineData(2200, 1000, 1, .781f, 1280)]
    public void The_window_s_shape_is_told_as_a_ratio(int width, int height, float ratio, float realRatio, float canvas)
    {
        View.Fit(width, height);
        var fit = SceneObject.Build<CanvasFit>("canvas", static root => root.Add<CanvasFit>());
        Frame();
        Assert.Equal(ratio, CameraFit.RATIO_FIX, .001f);
        Assert.Equal(realRatio, CameraFit.REAL_RATIO_FIX, .001f);
        Assert.Equal(canvas, fit.Object.Size.X, .1f);
    }

    [Fact]
    public void The_view_follows_softly_within_its_bounds_or_runs_ahead()
    {
        Managers.Build();
        var cup = new SceneObject("cup", null) { Position = new(500, 0) };
        var camera = SceneObject.Build<CameraFollow>("world", root => root.Add(new CameraFollow { getPlayer = () => cup, rightBound = 800 }));
        Frame();
        Assert.Equal(500, camera.Position.X);
        cup.X = 1000;
        Play(.1f);
        Assert.InRange(camera.Position.X, 501, 799);
        Play(2);
        Assert.Equal((800, -800), (MathF.Round(camera.Position.X), MathF.Round(camera.Object.X)));

        (cup.X, camera.min_speed_x, camera.rightBound) = (0, 80, 10000);
        Play(1);
        Assert.True(camera.Position.X > 820);
        camera.Object.Destroy();
        Frame();
    }
}
