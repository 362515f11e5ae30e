namespace Kettlorum.Game.Unused;

/// <summary>A light that flares up and fades, again and again.</summary>
public sealed class UiEffectRay : Component
{
    /// <summary>Seconds from the beginning of one flare to that of the next.</summary>
    public RangedFloat ray_interval = new(1, 1);

    /// <summary>Seconds in which it flares up, and fades.</summary>
    public float ray_duration = .5f;

    public float ray_alpha = 1;

    Sprite image = null!;

    protected override void Created()
    {
        image = Object.Need<Sprite>();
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
