namespace Kettlorum.Game.Unused;

/// <summary>A light that repeatedly flares up and fades.</summary>
public sealed class UiEffectRay : Component
{
    /// <summary>Seconds from the start of one flare to the start of the next.</summary>
    public RangedFloat ray_interval = new(1, 1);

    /// <summary>Seconds that the light takes to flare up, and again to fade.</summary>
    public float ray_duration = .5f;

    public float ray_alpha = 1;

    Sprite image = null!;

    protected override void Created()
    {
        image = Object.GetRequired<Sprite>();
        image.Tint = Color.Clear;
        StartRay();
    }

    public void StartRay()
    {
        Tweens
            .To(this, () => image.Tint.A, value => image.Tint = image.Tint with { A = value }, ray_alpha, ray_duration)
            .Loop(2, yoyo: true);
        After(ray_interval.GetRandomValue(), StartRay);
    }

    public void StopRay()
    {
        CancelCalls(nameof(StartRay));
        Tweens.Kill(this, complete: true);
    }
}
