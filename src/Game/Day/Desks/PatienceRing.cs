namespace Kettlorum.Game.Day;

/// <summary>
/// The ring around a guest's bubble, which runs out together with the guest's patience. Its colour and the small face
/// next to it show the guest's mood.
/// </summary>
/// <remarks>
/// The ring has no clock of its own. The guest reports the time that has passed to <see cref="Advance"/>.
/// </remarks>
public sealed class PatienceRing : Component
{
    const float FlashSeconds = .1f;
    const int Flashes = 6;

    Gauge? ring;
    Sprite? face;
    GuestMood mood;

    /// <summary>
    /// Seconds of patience that are used up. While the guest waits to order, this keeps counting until the cook
    /// arrives, although the guest's own countdown already stops when the cook sets out.
    /// </summary>
    public float t_acum;

    /// <summary>How long the guest waits in total, in seconds. If this is below 1, the ring stays full.</summary>
    public int real_patience_time;

    public bool is_stop = true;

    /// <summary>
    /// The guest's patience level, which limits the moods that the face can show. At level 0, the guest was angry from
    /// the start, and looks furious however much patience is left.
    /// </summary>
    public int patience_level;

    /// <summary>Starts to show the guest's patience on the given bubble, with a full ring.</summary>
    public void StartFull(Gauge bubble, Sprite face)
    {
        ring = bubble;
        this.face = face;
        mood = GuestMood.Delighted;
        bubble.RingTint = Color.White;
        UpdateLook();
        Show(0);
    }

    /// <summary>The fraction of the patience that is used up, from 0 to 1.</summary>
    public float GetNormalizedTime() => real_patience_time < 1 ? 0 : Math.Min(t_acum / real_patience_time, 1);

    public void SetPatience(float timeout) => t_acum = real_patience_time - timeout;

    public void Advance(float seconds)
    {
        if (is_stop)
            return;
        t_acum += seconds;
        // Don't draw the ring while it's being refilled, because the refill animation draws it.
        if (!Tweens.IsMoving(this))
            Show(GetNormalizedTime());
    }

    /// <summary>Restores the guest's full patience gradually, while the ring fills.</summary>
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

    /// <summary>Restores the guest's full patience at once, although the ring takes some time to fill.</summary>
    public void ForceRefill(float seconds)
    {
        Tweens.Kill(this);
        var usedFraction = GetNormalizedTime();
        t_acum = 0;
        Tweens
            .Sequence(this)
            .Append(Tweens.To(this, () => usedFraction, value => Show(usedFraction = value), 0, seconds))
            .Append(Flash());
    }

    Tween Flash() =>
        Tweens
            .To(this, static () => Color.White, tint => ring?.RingTint = tint, Color.White.Fade(.2f), FlashSeconds)
            .Loop(Flashes, yoyo: true);

    void Show(float usedFraction)
    {
        if (ring is null)
            return;
        ring.Fraction = 1 - usedFraction;
        var newMood = GuestMoods.FromPatience(ring.Fraction);
        if (newMood == mood)
            return;
        // The bump catches the player's eye, even if they are looking elsewhere.
        if (newMood < mood)
            ring.Object.Bump();
        mood = newMood;
        UpdateLook();
    }

    /// <summary>Updates the ring and the face. Must be called when the guest's patience level has changed.</summary>
    public void UpdateLook()
    {
        ring?.Show(ring.Picture.Name, new(mood.Name()));
        face?.State = CafeTable.IsMasked ? "masked" : GuestMoods.LimitByPatienceLevel(mood, patience_level).Name();
    }
}
