namespace Kettlorum.Engine;

/// <summary>
/// Pulls particles to its own place while it is awake, and tells when they arrive. One that ends on the way has arrived too: a payment
/// that hangs on it must not be lost.
/// </summary>
public class Attractor : Component
{
    /// <summary>The particles that it pulls.</summary>
    public Particles? pSys;

    /// <summary>Units a second.</summary>
    public float attraction = 1000;

    /// <summary>How far from the middle particles are caught.</summary>
    public float Radius = 40;

    /// <summary>Told once for each shower, when its first particle arrives.</summary>
    public event Action? onFirstParticleReach;

    /// <summary>How many arrived in this frame.</summary>
    public event Action<int>? onParticleReach;

    /// <summary>The last particle has arrived.</summary>
    public event Action? onLastParticleReach;

    /// <summary>Some arrived: the moment for a sound.</summary>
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
        // Asked before anybody is told, who may send off the next shower.
        var wasLast = pSys.Count == 0;
        if (hasFirst)
            onFirstParticleReach.TellEach();
        onParticleReach.TellEach(count);
        if (wasLast)
            onLastParticleReach.TellEach();
        Collect();
    }

    void Pull(Particles particles)
    {
        var target = particles.FromScreen(Object.WorldPosition);
        var step = attraction * Time.Delta;
        foreach (ref var one in particles.Live)
        {
            var way = target - one.Position;
            var length = way.Length();
            one.Position = length <= step ? target : one.Position + way * (step / length);
        }
    }
}
