namespace Kettlorum.Game.Guides;

/// <summary>
/// The face of the host, who is Grandpa. He ran the cafe before the player, and now explains it. His expression fits
/// what he says.
/// </summary>
public sealed class AdminFace : Component
{
    public enum Expression
    {
        NEUTRAL,
        SURPRISED,
        CONFUSED,
        MAGNIFIER,
        GREETING,
        BATTLE,
        INFO_NEUTRAL,
        INFO_TALKING,
        INFO_THUMBS_UP,
        INFO_SMILE,
        INFO_VOUCHERS,
    }

    public Expression defaultExpression;
    public required Animator anim;

    // An animator loses its parameters when it's disabled.
    protected override void Enabled() => Show();

    public void SetFace(Expression expression)
    {
        defaultExpression = expression;
        Show();
    }

    void Show() => anim.Set("expression", (int)defaultExpression);

    internal static Controller Motions { get; } = Make();

    static Controller Make()
    {
        var host = new Controller("host");
        foreach (
            var (expression, motion, mood) in (ReadOnlySpan<(Expression, string, string?)>)
                [
                    (Expression.NEUTRAL, "stop", "neutral"),
                    (Expression.SURPRISED, "stop", "wow"),
                    (Expression.CONFUSED, "stop", "oops"),
                    (Expression.MAGNIFIER, "fidget-look", null),
                    (Expression.GREETING, "greet", null),
                    (Expression.BATTLE, "stop", "annoyed"),
                    (Expression.INFO_NEUTRAL, "stop", "happy"),
                    (Expression.INFO_TALKING, "talk", null),
                    (Expression.INFO_THUMBS_UP, "upgrade", null),
                    (Expression.INFO_SMILE, "stop", "delighted"),
                    (Expression.INFO_VOUCHERS, "talk", null),
                ]
        )
            host.State($"{expression}", Puppets.Motion(motion))
                .With(() => new ExpressionState(mood))
                .Anywhere()
                .Is("expression", (int)expression)
                .To($"{expression}");
        return host;
    }

    sealed class ExpressionState(string? mood) : StateBehaviour
    {
        protected override void Entered(Animator animator, StateInfo state) =>
            animator.Object.GetRequired<Puppet>().Mood = mood;
    }
}
