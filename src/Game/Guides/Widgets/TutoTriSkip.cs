namespace Kettlorum.Game.Guides;

/// <summary>
/// An arrow that tells the player to press anywhere to continue. If they don't, a hand appears after a few seconds.
/// </summary>
public sealed partial class TutoTriSkip : Component
{
    const float SecondsUntilHand = 3;

    public required SceneObject arrow;
    public SceneObject? hand;

    /// <summary>Seconds for which the arrow has been shown without a press.</summary>
    float t_idle;

    protected override void Created() => Nod(this, arrow);

    protected override void Enabled() => t_idle = 0;

    protected override void Disabled() => hand?.Active = false;

    protected override void Step()
    {
        t_idle += Time.RealDelta;
        if (t_idle >= SecondsUntilHand)
            hand?.Active = true;
    }

    /// <summary>Lets an arrow move down and up again and again, with short pauses.</summary>
    internal static void Nod(Component owner, SceneObject arrow) =>
        Tweens
            .Sequence(owner)
            .Append(arrow.MoveYTo(arrow.Y - 3, .4f).Loop(2, yoyo: true))
            .AppendPause(.2f)
            .Loop()
            .InRealTime();
}
