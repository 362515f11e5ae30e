namespace Kettlorum.Game;

/// <summary>A player who does what the lesson's hand points at, and nothing else.</summary>
public sealed class Pupil(TestGame game)
{
    const float LookSeconds = .25f, DoubtSeconds = 5;

    TutoElement? done;
    float doubt;

    /// <summary>Null while nothing is pointed at.</summary>
    public static TutoElement? Shown => Scenes.FindAll<TutoElement>().FirstOrDefault(static step => step is { IsAwake: true, arrows.Length: > 0 });

    /// <summary>Presses once for each step, and again only when nothing comes of it for a while.</summary>
    public void ObeyUntil(Func<bool> condition)
    {
        for (var left = 60f; !condition(); left -= LookSeconds)
        {
            if (left < 0) throw game.Stuck("The lesson leads nowhere.");
            if (Shown is { } step && (step != done || doubt > DoubtSeconds))
            {
                game.Tap(step.Object.WorldPosition);
                (done, doubt) = (step, 0);
            }
            game.Play(LookSeconds);
            doubt += LookSeconds;
        }
    }
}
