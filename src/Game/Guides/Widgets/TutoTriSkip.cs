namespace Kettlorum.Game.Guides;

/// <summary>An arrow that waits for a tap to go on. Whoever lets it wait is shown a hand.</summary>
public sealed partial class TutoTriSkip : Component
{
    const float PatienceSeconds = 3;

    public required SceneObject arrow;
    public SceneObject? hand;

    /// <summary>Seconds that it has been shown without a tap.</summary>
    float t_idle;

    protected override void Created() => Nod(this, arrow);

    protected override void Enabled() => t_idle = 0;

    protected override void Disabled() => hand?.Active = false;

    protected override void Step()
    {
        t_idle += Time.RealDelta;
        if (t_idle >= PatienceSeconds)
            hand?.Active = true;
    }

    /// <summary>Down and up again, and a moment's rest.</summary>
    internal static void Nod(Component owner, SceneObject arrow) =>
        Tweens.Sequence(owner).Append(arrow.MoveYTo(arrow.Y - 3, .4f).Loop(2, yoyo: true)).Wait(.2f).Loop().Real();
}
