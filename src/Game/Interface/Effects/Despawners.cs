namespace Kettlorum.Game.Interface;

/// <summary>Returns its object to the pool after <see cref="countdown"/> seconds.</summary>
public sealed class DespawnTimed : Component
{
    public float countdown;

    protected override void Enabled() => After(countdown, ReturnToPool);

    void ReturnToPool() => Pool.Return(Object);
}

/// <summary>Returns its object to the pool on request, but lets the particles in flight finish first.</summary>
public sealed class ParticleSystemDespawner : Component
{
    Particles? ps;
    bool despawning;

    Particles Ps => ps ??= Object.GetRequired<Particles>();

    protected override void Enabled()
    {
        despawning = false;
        Ps.IsEmitting = true;
    }

    public void DespawnGently()
    {
        despawning = true;
        Ps.IsEmitting = false;
        if (!Object.ActiveInTree)
            Pool.Return(Object);
    }

    protected override void LateStep()
    {
        if (despawning && Ps.Count == 0)
            Pool.Return(Object);
    }
}
