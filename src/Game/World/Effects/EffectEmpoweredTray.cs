namespace Kettlorum.Game.World;

/// <summary>Sparkles around a dish that a spice has made better, and goes on for a moment after it was served.</summary>
public sealed class EffectEmpoweredTray : Component
{
    /// <summary>Seconds that it goes on after its dish has gone.</summary>
    public float holdAfterTrayExit = .4f;

    /// <summary>One burst at the start, and a shimmer that stays.</summary>
    public required Particles particle_explosion;
    public required Particles particle_sparkle;

    /// <summary>No new sparks come: it ends with the last of them.</summary>
    bool isExit;

    /// <summary>Whether its dish has gone.</summary>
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
        Run(Hold());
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
        Pool.GiveBack(Object);
    }

    protected override void Disabled() => StopRoutines();
}
