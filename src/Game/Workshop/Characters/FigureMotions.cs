namespace Kettlorum.Game.Workshop;

/// <summary>
/// The animator controller for characters in the workshop. In a cafe, their animations depend on what happens there.
/// Here they are controlled directly by parameters, and the one that was set last decides.
/// </summary>
public static class FigureMotions
{
    const int Dances = 23;

    /// <summary>The prefix of the walking animations, by the number of dishes that the character carries.</summary>
    static readonly string[] carryPrefixes = ["", "carry-one-", "carry-two-"];

    static readonly string[] idles = ["fidget-look", "fidget-wipe", "fidget-tap", "fidget-stretch"];

    public static Controller Controller { get; } = Make();

    static Controller Make()
    {
        var figure = new Controller("figure")
            .SetInitialValue("walkSpeed", 1)
            .SetInitialValue("mirror", 0)
            .State("Stop", Puppets.Motion("stop"));
        foreach (var (dishCount, prefix) in carryPrefixes.Index())
        foreach (var (sprint, motion) in ((string[])["walk", "sprint"]).Index())
            figure
                .State(prefix + motion, Puppets.Motion(prefix + motion), speedBy: "walkSpeed")
                .With(static () => new ExclusiveParameter("isWalk"))
                .Unless("isWalk")
                .To("Stop")
                .Anywhere()
                .When("isWalk")
                .Is("q", dishCount)
                .Is("sprint", sprint)
                .To(prefix + motion);
        for (var pose = 1; pose <= Dances; pose++)
            AddPose(figure, "victoryPose", pose, $"cheer-{pose}");
        for (var pose = 1; pose <= 2; pose++)
            AddPose(figure, "losePose", pose, $"lose-{pose}");
        foreach (var (i, idle) in idles.Index())
            AddPose(figure, "idle", i + 1, idle);
        figure.State("greet", Puppets.Motion("greet")).Then("Stop").Anywhere().On("isGreet").To("greet");
        foreach (var (i, skill) in ((string[])["upgrade", "order"]).Index())
            figure
                .State($"skill-{i + 1}", Puppets.Motion(skill))
                .Then("Stop")
                .Anywhere()
                .Is("null", i + 1)
                .On("UpgradeSkill")
                .To($"skill-{i + 1}");
        return figure;
    }

    /// <summary>Adds an animation that plays for as long as the parameter has this value.</summary>
    static void AddPose(Controller figure, string parameter, int value, string motion)
    {
        figure
            .State(motion, Puppets.Motion(motion))
            .With(() => new ExclusiveParameter(parameter))
            .Is(parameter, 0)
            .To("Stop");
        // An animation that doesn't loop starts again when it ends.
        if (!Puppets.Motion(motion).Loops)
            figure.Then("Stop");
        figure.Anywhere().Is(parameter, value).To(motion);
    }

    /// <summary>
    /// Resets the parameters of all other animations when this one starts. For example, a character that starts to
    /// dance stops walking.
    /// </summary>
    sealed class ExclusiveParameter(string parameter) : StateBehaviour
    {
        static readonly string[] parameters = ["isWalk", "victoryPose", "losePose", "idle"];

        protected override void Entered(Animator animator, StateInfo state)
        {
            foreach (var other in parameters)
                if (other != parameter)
                    animator.Set(other, 0);
        }
    }
}

/// <summary>
/// Applies the parameters that don't affect the animation: whether the character is mirrored, and which dishes it
/// holds.
/// </summary>
sealed class FigureLook : Component
{
    Puppet figure = null!;
    Animator animator = null!;

    protected override void Created()
    {
        figure = Object.GetRequired<Puppet>();
        animator = Object.GetRequired<Animator>();
    }

    protected override void LateStep()
    {
        Object.Scale = Object.Scale with { X = Math.Abs(Object.Scale.X) * (animator.Flag("mirror") ? -1 : 1) };
        figure.NearDish = animator.Number("q") >= 1 ? Pictures.Get("food/coffee") : null;
        figure.FarDish = animator.Number("q") >= 2 ? Pictures.Get("food/taco") : null;
    }

    /// <summary>Builds a character in a suit, controlled by the parameters of <see cref="FigureMotions"/>.</summary>
    internal static Animator Build(SceneObject parent, string name, Template body, Vector2 at = default)
    {
        var figure = parent.AddChild(
            name,
            root =>
            {
                body(root);
                root.Add<FigureLook>();
            },
            at
        );
        var animator = figure.GetRequired<Animator>();
        animator.Controller = FigureMotions.Controller;
        return animator;
    }
}
