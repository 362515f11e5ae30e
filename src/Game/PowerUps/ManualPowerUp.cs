namespace Kettlorum.Game.PowerUps;

/// <summary>
/// A power-up that somebody fires. It works for a while, then has to cool down. All of this counts the seconds of the running day only.
/// </summary>
public abstract class ManualPowerUp : PowerUpLogic
{
    /// <summary>Seconds from its end, or from the start of the day, until it can be fired.</summary>
    public int cooldown;

    /// <summary>Seconds that it works.</summary>
    public float duration;

    /// <summary>The power-up is at work now.</summary>
    public bool activated;

    /// <summary>Seconds that it works this time.</summary>
    protected float temp_duration;

    /// <summary>Seconds since it began or ended.</summary>
    protected float timer;

    public bool Activated => activated;

    protected override void Created()
    {
        if (PowerUpIngameManager.instance is { powersStartReadyToUse: true })
            timer = float.MaxValue;
    }

    public bool CanActivate() => !activated && timer >= cooldown;

    public virtual void SetDuration() => temp_duration = duration;

    /// <summary>Whether it would be of use now.</summary>
    public virtual bool ShouldActivate() => true;

    /// <summary>Sets it to work. To be called when it can and should be.</summary>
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

    /// <summary>How much is left of it while it works; else how far it has cooled down.</summary>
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
