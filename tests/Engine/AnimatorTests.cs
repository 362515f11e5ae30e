namespace Kettlorum.Tests.Engine;

public class AnimatorTests : Stage
{
    /// <summary>The parent of the animated object. It records when states are entered and left.</summary>
    class Kitchen : Component, HandledBehaviour.IHandlerBehaviour
    {
        public readonly List<string> log = [];

        public void OnEnterState(string name, Animator animator, StateInfo stateInfo) => log.Add("in " + name);

        public void OnExitState(string name, Animator animator, StateInfo stateInfo) => log.Add("out " + name);
    }

    class Bell : Component
    {
        public readonly List<int> rings = [];

        void Ring(int times) => rings.Add(times);
    }

    readonly Kitchen kitchen;

    public AnimatorTests() => kitchen = SceneObject.Build<Kitchen>("kitchen", root => root.Add<Kitchen>());

    Animator AddAnimator(Controller controller)
    {
        var child = kitchen.Object.AddChild("thing");
        child.Add<Bell>();
        return child.Add(new Animator(controller));
    }

    string TakeLog()
    {
        var all = string.Join(", ", kitchen.log);
        kitchen.log.Clear();
        return all;
    }

    static Controller Oven() =>
        new Controller("oven")
            .State("idle")
            .NotifiesHandlers()
            .On("isPoke")
            .To("baking")
            .State("baking", new Clip(1), speedBy: "heat")
            .NotifiesHandlers()
            .Then("ready")
            .State("ready")
            .NotifiesHandlers()
            .Below("stock", 1)
            .To("idle")
            .Anywhere()
            .When("isBroken")
            .To("broken")
            .State("broken")
            .NotifiesHandlers("smoke")
            .Unless("isBroken")
            .To("idle");

    [Fact]
    public void Animator_follows_its_transitions_and_reports_them_to_a_parent()
    {
        var oven = AddAnimator(Oven());
        oven.Set("stock", 2);
        Frame();
        oven.Fire("isPoke");
        Play(.9f);
        Assert.Equal("in idle, out idle, in baking", TakeLog());
        Play(.2f);
        Assert.Equal("out baking, in ready", TakeLog());
        oven.Set("stock", 0);
        Frame();
        Frame();
        Assert.True(oven.IsIn("idle")); // The first transition has used up the trigger.
        TakeLog();

        oven.Set("isBroken", true);
        Play(.1f);
        oven.Set("isBroken", false);
        Frame();
        Assert.Equal("out idle, in smoke, out smoke, in idle", TakeLog());
    }

    [Theory]
    [InlineData(1, 1, 1, 1)]
    [InlineData(2, 1, 1, .5f)]
    [InlineData(1, 4, 1, .25f)]
    [InlineData(1, 1, .5f, 2)]
    public void Clip_speed_depends_on_the_animator_a_parameter_and_the_game_speed(
        float speed,
        float heat,
        float game,
        float seconds
    )
    {
        var oven = AddAnimator(Oven());
        oven.Set("stock", 1);
        oven.Speed = speed;
        oven.Set("heat", heat);
        Time.Scale = game;
        oven.Play("baking");
        Frame();
        Play(seconds - .05f);
        Assert.True(oven.IsIn("baking"));
        Play(.1f);
        Assert.True(oven.IsIn("ready"));
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(.1f)]
    public void Clip_makes_each_call_once_and_in_order_however_long_the_frames_are(float frame)
    {
        var clip = new Clip(.04f, loops: true).Call(.03f, "Ring 3").Call(0, "Ring 0").Call(.01f, "Ring 1");
        var animator = AddAnimator(new Controller("clock").State("ticking", clip));
        Frame(); // The clip starts in this frame.
        for (var time = 0f; time < .1999f; time += frame)
            Frame(frame);
        Assert.Equal([0, 1, 3, 0, 1, 3, 0, 1, 3, 0, 1, 3, 0, 1, 3, 0], animator.Get<Bell>()!.rings);
    }

    [Fact]
    public void Time_left_over_by_a_short_clip_is_used_by_the_next_one()
    {
        var animator = AddAnimator(
            new Controller("chest")
                .State("shut", new Clip(.03f).Call(.03f, "Ring 1"))
                .Then("open")
                .State("open", new Clip(1))
        );
        Frame();
        Frame(.1f);
        Assert.Equal([1], animator.Get<Bell>()!.rings);
        Assert.Equal(.07f, animator.State().LoopsPlayed, 3);
    }

    [Fact]
    public void Clip_call_without_a_receiver_is_an_error()
    {
        AddAnimator(new Controller("chest").State("shut", new Clip(1).Call(0, "Landed")));
        Frame();
        ExpectError("'Landed'");
    }

    [Theory]
    [InlineData(false, "idle")]
    [InlineData(true, "baking")]
    public void Reactivated_animator_starts_over_unless_it_keeps_its_state(bool keeps, string state)
    {
        var oven = AddAnimator(Oven());
        oven.KeepsState = keeps;
        Frame();
        oven.Fire("isPoke");
        Play(.2f);
        oven.Object.Active = false;
        Play(2);
        oven.Object.Active = true;
        Frame();
        Assert.Equal(state, oven.State().Name);
    }

    [Fact]
    public void Parameter_set_while_the_animator_is_off_counts_from_its_first_frame()
    {
        var oven = AddAnimator(Oven());
        oven.Object.Active = false;
        oven.Set("isBroken", true);
        oven.Object.Active = true;
        Frame();
        Assert.Equal("in idle, out idle, in smoke", TakeLog());
    }

    [Fact]
    public void Animator_layers_run_side_by_side_and_are_mixed_by_weight()
    {
        var animator = AddAnimator(
            new Controller("chest")
                .State("lift", new Clip(1).At(0, y: 0, turn: 0).At(1, y: 10, turn: 90, ease: Ease.Linear))
                .AddLayer()
                .State("rest")
                .State("sink", new Clip(1).At(0, y: -10))
        );
        Frame();
        animator.Play("sink", layer: 1);
        animator.SetWeight(1, .5f);
        Play(.5f);
        Assert.Equal(-2.5f, animator.Object.Y, 3);
        Assert.Equal(45, animator.Object.Rotation, 3);

        animator.Speed = 0;
        animator.Play("lift", from: .8f);
        Play(.5f);
        Assert.Equal(-1, animator.Object.Y, 3);
    }

    [Fact]
    public void Clip_can_change_the_state_of_a_childs_drawing()
    {
        var animator = AddAnimator(
            new Controller("machine").State(
                "at work",
                new Clip(1).Of("art").At(0, state: "producing").At(.5f, state: "ready")
            )
        );
        var sprite = animator.Object.AddChild("art").Add(new Sprite("furniture/mac-coffee-usa", new("idle", Level: 2)));
        var second = Pictures.Get("furniture/mac-coffee-usa", new("producing", Level: 2));
        Play(.4f);
        Assert.Same(second, sprite.Picture);
        Play(.2f);
        Assert.Equal("ready", sprite.State);
    }

    class SwitchOff : StateBehaviour
    {
        protected override void Exited(Animator animator, StateInfo state) => animator.Object.Active = false;
    }

    [Fact]
    public void State_can_switch_its_object_off_when_it_is_left()
    {
        var animator = AddAnimator(
            new Controller("smoke")
                .State("puff", new Clip(.1f))
                .NotifiesHandlers()
                .With(() => new SwitchOff())
                .Then("gone")
                .State("gone")
                .NotifiesHandlers()
                .AddLayer()
                .State("drift")
                .NotifiesHandlers()
        );
        Play(.3f);
        Assert.Equal("in puff, in drift, out puff", TakeLog());
        animator.Object.Active = true;
        Frame();
        Assert.Equal("in puff, in drift", TakeLog());
    }
}
