namespace Kettlorum.Engine;

/// <summary>
/// Pulls particles towards its position, and reports when they arrive. A particle whose life ends on the way also
/// counts as arrived, because the game may only pay out a coin when its particle arrives.
/// </summary>
public class Attractor : Component
{
    /// <summary>The emitter whose particles are pulled. If null, nothing happens.</summary>
    public Particles? pSys;

    /// <summary>The speed at which particles are pulled, in units a second.</summary>
    public float attraction = 1000;

    /// <summary>Particles within this distance count as arrived, in units.</summary>
    public float Radius = 40;

    /// <summary>Raised once for each burst of particles, when the first one arrives.</summary>
    public event Action? onFirstParticleReach;

    /// <summary>Raised with the number of particles that have arrived in this frame.</summary>
    public event Action<int>? onParticleReach;

    /// <summary>Raised when the last particle has arrived.</summary>
    public event Action? onLastParticleReach;

    /// <summary>
    /// Called when particles have arrived, after the events have been raised. Subclasses can play a sound, for example.
    /// </summary>
    protected virtual void Collect() { }

    protected internal override void LateStep()
    {
        if (pSys is null)
            return;
        Pull(pSys);
        pSys.EndWithin(Object.WorldPosition, Radius);
        var (count, hasFirst) = pSys.TakeEnded();
        if (count == 0)
            return;
        // This has to be checked before the events are raised, because their handlers may emit the next burst.
        var wasLast = pSys.Count == 0;
        if (hasFirst)
            onFirstParticleReach.Raise();
        onParticleReach.Raise(count);
        if (wasLast)
            onLastParticleReach.Raise();
        Collect();
    }

    void Pull(Particles particles)
    {
        var target = particles.FromScreen(Object.WorldPosition);
        var step = attraction * Time.Delta;
        foreach (ref var particle in particles.Live)
        {
            var toTarget = target - particle.Position;
            var length = toTarget.Length();
            particle.Position = length <= step ? target : particle.Position + toTarget * (step / length);
        }
    }
}
