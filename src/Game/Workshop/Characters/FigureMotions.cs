namespace Kettlorum.Game.Workshop;

/// <summary>
/// All that a figure can be told in the workshop, by plain values. In a cafe the same motions hang on what happens there; here the last
/// thing that was asked for is what is seen.
/// </summary>
public static class FigureMotions
{
    const int Dances = 23;

    /// <summary>How a dish changes a walk: none, one in a hand, two.</summary>
    static readonly string[] hands = ["", "carry-one-", "carry-two-"];

    static readonly string[] idles = ["fidget-look", "fidget-wipe", "fidget-tap", "fidget-stretch"];

    public static Controller Controller { get; } = Make();

    static Controller Make()
    {
        var figure = new Controller("figure")
            .Starts("walkSpeed", 1)
            .Starts("mirror", 0)
            .State("Stop", Puppets.Motion("stop"));
        foreach (var (held, hand) in hands.Index())
        foreach (var (sprint, gait) in ((string[])["walk", "sprint"]).Index())
            figure
                .State(hand + gait, Puppets.Motion(hand + gait), speedBy: "walkSpeed")
                .With(static () => new Alone("isWalk"))
                .Unless("isWalk")
                .To("Stop")
                .Anywhere()
                .When("isWalk")
                .Is("q", held)
                .Is("sprint", sprint)
                .To(hand + gait);
        for (var pose = 1; pose <= Dances; pose++)
            Keep(figure, "victoryPose", pose, $"cheer-{pose}");
        for (var pose = 1; pose <= 2; pose++)
            Keep(figure, "losePose", pose, $"lose-{pose}");
        foreach (var (i, idle) in idles.Index())
            Keep(figure, "idle", i + 1, idle);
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

    /// <summary>Goes on for as long as the number stays.</summary>
    static void Keep(Controller figure, string parameter, int value, string motion)
    {
        figure.State(motion, Puppets.Motion(motion)).With(() => new Alone(parameter)).Is(parameter, 0).To("Stop");
        // What ends begins once more.
        if (!Puppets.Motion(motion).Loops)
            figure.Then("Stop");
        figure.Anywhere().Is(parameter, value).To(motion);
    }

    /// <summary>Whoever begins to dance has stopped walking, and the other way round.</summary>
    sealed class Alone(string parameter) : StateBehaviour
    {
        static readonly string[] all = ["isWalk", "victoryPose", "losePose", "idle"];

        protected override void Entered(Animator animator, StateInfo state)
        {
            foreach (var other in all)
                if (other != parameter)
                    animator.Set(other, 0);
        }
    }
}

/// <summary>What a figure's values say beside its motion: which way it looks, and what it holds.</summary>
sealed class FigureLook : Component
{
    Puppet figure = null!;
    Animator told = null!;

    protected override void Created() => (figure, told) = (Object.Need<Puppet>(), Object.Need<Animator>());

    protected override void LateStep()
    {
        Object.Scale = Object.Scale with { X = Math.Abs(Object.Scale.X) * (told.Flag("mirror") ? -1 : 1) };
        figure.Near = told.Number("q") >= 1 ? Pictures.Get("food/coffee") : null;
        figure.Far = told.Number("q") >= 2 ? Pictures.Get("food/taco") : null;
    }

    /// <summary>A copy of a suit's body that does what it is told here.</summary>
    internal static Animator Build(SceneObject parent, string name, Template body, Vector2 at = default)
    {
        var figure = parent.Child(
            name,
            root =>
            {
                body(root);
                root.Add<FigureLook>();
            },
            at
        );
        var told = figure.Need<Animator>();
        told.Controller = FigureMotions.Controller;
        return told;
    }
}
