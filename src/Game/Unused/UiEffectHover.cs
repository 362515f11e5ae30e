namespace Kettlorum.Game.Unused;

/// <summary>Floats about its place, to the sides and up and down, each at its own pace.</summary>
public sealed class UiEffectHover : Component
{
    /// <summary>Seconds until it begins by itself. Less than nothing: it waits to be told.</summary>
    public float spin_awake_delay;

    /// <summary>To each side of its place.</summary>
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

    void Swing(Func<float> get, Action<float> set, float middle, float way, float seconds) =>
        Tweens
            .To(this, get, set, middle - way, seconds / 2)
            .By(Ease.InSine)
            .Then(() => Tweens.To(this, get, set, middle + way, seconds).By(Ease.InOutSine).Loop(yoyo: true));

    public void StopHover()
    {
        CancelCalls(nameof(Hover));
        Tweens.Kill(this, complete: true);
    }
}
