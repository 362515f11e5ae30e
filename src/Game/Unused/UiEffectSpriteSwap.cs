namespace Kettlorum.Game.Unused;

/// <summary>Shows several images in turn, with a pulse at each change.</summary>
public sealed class UiEffectSpriteSwap : Component
{
    /// <summary>The sprite that shows the images. If it's null, the one on the same object is used.</summary>
    public Sprite? image;

    public Picture[] sprites = [];

    /// <inheritdoc cref="UiEffectBlob.blob_awake_delay"/>
    public float blob_awake_delay = 1;

    /// <summary>How much the object grows in a pulse.</summary>
    public Vector2 blob_scale = new(.2f);

    /// <summary>Seconds that a pulse takes.</summary>
    public float blob_duration = 1;

    /// <summary>How far a pulse swings back to the other side.</summary>
    public float blob_elasticity = 1;

    /// <summary>How many times a pulse swings.</summary>
    public int blob_vibration = 5;

    /// <inheritdoc cref="UiEffectBlob.blob_interval"/>
    public RangedFloat blob_interval = new(1, 1);

    readonly Timer timer = new();
    int currIndex;
    Sequence? s;

    protected override void Started()
    {
        image ??= Get<Sprite>();
        if (sprites.Length > 0)
            currIndex = Chance.Shared.Next(sprites.Length);
        ShowNext();
        if (blob_awake_delay >= 0)
            StartBlob(blob_awake_delay);
    }

    protected override void Step() => timer.Update(Time.Delta);

    public void StartBlob(float delay = 1)
    {
        if (delay > 0)
            timer.SetupTimer(Cycle, delay);
        else
            Cycle();
    }

    void Cycle()
    {
        StopBlob();
        s = Tweens
            .Sequence(this)
            .Call(ShowNext)
            .Append(Object.PunchScale(blob_scale, blob_duration, blob_vibration, blob_elasticity).OwnedBy(this))
            .AppendPause(blob_interval.GetRandomValue());
        s.Loop();
    }

    public void StopBlob()
    {
        s?.Kill();
        s = null;
    }

    void ShowNext()
    {
        if (sprites.Length == 0 || image is null)
            return;
        currIndex = (currIndex + 1) % sprites.Length;
        image.Picture = sprites[currIndex];
        image.SetNativeSize();
    }
}
