namespace Kettlorum.Game.World;

/// <summary>
/// Sparkles around a dish that was prepared with spices, while it's on a guest's tray. They continue for a moment after
/// the guest has taken the tray.
/// </summary>
public sealed class EffectEmpoweredTray : Component
{
    /// <summary>For how many seconds new sparkles still appear after the guest has taken the tray.</summary>
    public float holdAfterTrayExit = .4f;

    /// <summary>A single burst of sparkles, at the start.</summary>
    public required Particles particle_explosion;

    /// <summary>The sparkles that appear for as long as the dish is there.</summary>
    public required Particles particle_sparkle;

    /// <summary>True once no new sparkles appear. The effect ends when the last sparkle has faded.</summary>
    bool isExit;

    /// <summary>True once the guest has taken the tray.</summary>
    public bool isEnd { get; private set; }

    protected override void Enabled()
    {
        isExit = isEnd = false;
        particle_explosion.Restart();
        particle_sparkle.Restart();
    }

    public void ByeBye()
    {
        isEnd = true;
        StartRoutine(Hold());
    }

    IEnumerator<object?> Hold()
    {
        yield return Wait.Seconds(holdAfterTrayExit);
        particle_sparkle.IsEmitting = false;
        isExit = true;
    }

    protected override void Step()
    {
        if (!isExit || particle_explosion.Count + particle_sparkle.Count > 0)
            return;
        particle_sparkle.IsEmitting = true;
        Pool.Return(Object);
    }

    protected override void Disabled() => StopRoutines();
}
