namespace Kettlorum.Game.Unused;

/// <summary>
/// Makes an object float around its position. It moves at a different speed horizontally and vertically.
/// </summary>
public sealed class UiEffectHover : Component
{
    /// <summary>
    /// Seconds until the movement starts by itself. If negative, it only starts when <see cref="StartHover"/> is
    /// called.
    /// </summary>
    public float spin_awake_delay;

    /// <summary>How far the object moves to each side.</summary>
    public Vector2 distance = new(20);

    /// <summary>Seconds from one side to the other.</summary>
    public Vector2 period = new(2, 3);

    protected override void Created()
    {
        if (spin_awake_delay >= 0)
            StartHover(spin_awake_delay);
    }

    public void StartHover(float delay = 0) => After(delay, Hover);

    void Hover()
    {
        var x = Object.X;
        var y = Object.Y;
        Swing(() => Object.X, value => Object.X = value, x, distance.X, period.X);
        Swing(() => Object.Y, value => Object.Y = value, y, distance.Y, period.Y);
    }

    void Swing(Func<float> get, Action<float> set, float middle, float distance, float seconds) =>
        Tweens
            .To(this, get, set, middle - distance, seconds / 2)
            .WithEase(Ease.InSine)
            .Then(() =>
                Tweens.To(this, get, set, middle + distance, seconds).WithEase(Ease.InOutSine).Loop(yoyo: true)
            );

    public void StopHover()
    {
        CancelCalls(nameof(Hover));
        Tweens.Kill(this, complete: true);
    }
}
