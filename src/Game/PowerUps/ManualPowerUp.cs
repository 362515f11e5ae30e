namespace Kettlorum.Game.PowerUps;

/// <summary>
/// A power-up that a player triggers. It is active for a while, and then has to cool down. Only seconds in which
/// the day is running count.
/// </summary>
public abstract class ManualPowerUp : PowerUpLogic
{
    /// <summary>
    /// Seconds until the power-up can be used, counted from the start of the day or from the end of its last use.
    /// </summary>
    public int cooldown;

    /// <summary>How long the power-up is usually active, in seconds.</summary>
    public float duration;

    public bool activated;

    /// <summary>How long the power-up is active this time, in seconds.</summary>
    protected float temp_duration;

    /// <summary>Seconds since the power-up became active, or since it ended.</summary>
    protected float timer;

    public bool Activated => activated;

    protected override void Created()
    {
        if (PowerUpIngameManager.instance is { powersStartReadyToUse: true })
            timer = float.MaxValue;
    }

    public bool CanActivate() => !activated && timer >= cooldown;

    public virtual void SetDuration() => temp_duration = duration;

    /// <summary>Returns true if using the power-up now would have an effect.</summary>
    public virtual bool ShouldActivate() => true;

    /// <summary>
    /// Activates the power-up. The caller must check <see cref="CanActivate"/> and <see cref="ShouldActivate"/> first.
    /// </summary>
    public void Activate()
    {
        timer = 0;
        activated = true;
        SetDuration();
        OnActivated();
    }

    public void Deactivate()
    {
        timer = 0;
        activated = false;
        OnDeactivated();
    }

    public float TimeElapsed() => timer;

    /// <summary>
    /// Returns the fraction of the time that is left while the power-up is active. Otherwise, returns how far it has
    /// cooled down, from 0 to 1.
    /// </summary>
    public float GetProgress() =>
        Math.Clamp(
            activated ? 1 - timer / temp_duration
                : cooldown > 0 ? timer / cooldown
                : 1,
            0,
            1
        );

    protected override void Step()
    {
        if (GenericLogic.Current is { IsRunning: true })
            timer += Time.Delta;
        if (!activated)
            return;
        ActivatedUpdate();
        if (temp_duration <= timer)
            Deactivate();
    }
}
