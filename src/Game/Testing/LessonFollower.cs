namespace Kettlorum.Game.Testing;

/// <summary>A simulated player who presses exactly where a lesson's hand points, and nowhere else.</summary>
public sealed class LessonFollower(TestGame game)
{
    const float LookSeconds = .4f;
    const float RetrySeconds = 5;

    TutoElement? seenStep;
    TutoElement? pressedStep;
    float secondsSincePress;

    /// <summary>
    /// The problems with the lesson: steps that didn't react to the first press, whose target was hidden by the
    /// host, or whose text lacked the name of a machine or dish.
    /// </summary>
    public List<string> Problems { get; } = [];

    /// <summary>The step that points at something now, or null if there is none.</summary>
    public static TutoElement? Shown =>
        Scenes.FindAll<TutoElement>().FirstOrDefault(static step => step is { IsAwake: true, arrows.Length: > 0 });

    /// <summary>
    /// Follows the lesson until the condition is true. Each step is pressed once, and again only if it hasn't reacted
    /// after some seconds.
    /// </summary>
    public void FollowUntil(Func<bool> condition)
    {
        for (var left = 60f; !condition(); left -= LookSeconds)
        {
            if (left < 0)
                throw game.Stuck("The lesson did not lead to the expected state within 60 seconds.");
            if (
                Shown is { Fingertip: { } target } step
                && step == seenStep
                && (step != pressedStep || secondsSincePress > RetrySeconds)
            )
            {
                if (step == pressedStep)
                    Problems.Add($"{Name(step)}: the first press had no effect.");
                if (step.replaces.Any(static gap => gap.Name.Length == 0))
                    Problems.Add($"{Name(step)}: its text has a gap where a name should be.");
                if (IsHidden(step))
                    Problems.Add($"{Name(step)}: the host covers its target.");
                game.Tap(target);
                pressedStep = step;
                secondsSincePress = 0;
            }
            seenStep = Shown;
            game.Play(LookSeconds);
            secondsSincePress += LookSeconds;
        }
    }

    static string Name(TutoElement step) => $"step {step.order}, '{step.text_identifier}' at '{step.spot_position}'";

    static bool IsHidden(TutoElement step)
    {
        var host = TutorialManager.instance.tuto_hud.Object;
        return host.ActiveInTree
            && step.Area is var (low, high)
            && host.Children.Any(part =>
                part.ActiveInTree
                && part.Bounds is var (from, to)
                && from.X < high.X
                && to.X > low.X
                && from.Y < high.Y
                && to.Y > low.Y
            );
    }
}
