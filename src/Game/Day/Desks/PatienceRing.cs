namespace Kettlorum.Game.Day;

/// <summary>The ring of a guest's bubble: it runs down with his patience, and its colour and the little face beside it tell his mood.</summary>
/// <remarks>It has no clock of its own: the guest tells it what passes.</remarks>
public sealed class PatienceRing : Component
{
    const float FlashSeconds = .1f;
    const int Flashes = 6;

    Gauge? ring;
    Sprite? face;
    GuestMood mood;

    /// <summary>Seconds of patience that are used up. Before he is asked they count until the cook is there, while the guest's own stand still once he is seen coming.</summary>
    public float t_acum;

    /// <summary>How many seconds the guest waits in all; below 1 nothing is counted.</summary>
    public int real_patience_time;

    public bool is_stop = true;

    /// <summary>Whoever is angry from the start does not smile, however much patience is left.</summary>
    public int patience_level;

    /// <summary>Uses this bubble from now on, full at first.</summary>
    public void Fill(Gauge bubble, Sprite face)
    {
        ring = bubble;
        this.face = face;
        mood = GuestMood.Delighted;
        bubble.RingTint = Color.White;
        Paint();
        Show(0);
    }

    /// <summary>How much of the patience is used up, from 0 to 1.</summary>
    public float GetNormalizedTime() => real_patience_time < 1 ? 0 : Math.Min(t_acum / real_patience_time, 1);

    public void SetPatience(float timeout) => t_acum = real_patience_time - timeout;

    public void Pass(float seconds)
    {
        if (is_stop)
            return;
        t_acum += seconds;
        // A refill that has just begun is shown by itself.
        if (!Tweens.IsMoving(this))
            Show(GetNormalizedTime());
    }

    /// <summary>The time that was used up runs back.</summary>
    public void Refill(float seconds)
    {
        Tweens.Kill(this);
        Tweens
            .Sequence(this)
            .Append(
                Tweens.To(
                    this,
                    () => t_acum,
                    value => Show((t_acum = value) / Math.Max(1, real_patience_time)),
                    0,
                    seconds
                )
            )
            .Append(Flash());
    }

    /// <summary>All patience is back at once, and the ring follows.</summary>
    public void ForceRefill(float seconds)
    {
        Tweens.Kill(this);
        var used = GetNormalizedTime();
        t_acum = 0;
        Tweens
            .Sequence(this)
            .Append(Tweens.To(this, () => used, value => Show(used = value), 0, seconds))
            .Append(Flash());
    }

    Tween Flash() =>
        Tweens
            .To(this, static () => Color.White, light => ring?.RingTint = light, Color.White.Fade(.2f), FlashSeconds)
            .Loop(Flashes, yoyo: true);

    void Show(float used)
    {
        if (ring is null)
            return;
        ring.Share = 1 - used;
        var now = GuestMoods.At(ring.Share);
        if (now == mood)
            return;
        // Whoever looks elsewhere notices it from the corner of his eye.
        if (now < mood)
            ring.Object.Bump();
        mood = now;
        Paint();
    }

    /// <summary>Draws the ring. To be called when the guest's level has changed.</summary>
    public void Paint()
    {
        ring?.Show(ring.Picture.Name, new(mood.Name()));
        face?.State = CafeTable.IsMasked ? "masked" : GuestMoods.Worse(mood, patience_level).Name();
    }
}
