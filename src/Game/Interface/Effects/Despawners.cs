namespace Kettlorum.Game.Interface;

/// <summary>Goes back to its pool some seconds after it has come.</summary>
public sealed class DespawnTimed : Component
{
    public float countdown;

    protected override void Enabled() => After(countdown, GoHome);

    void GoHome() => Pool.GiveBack(Object);
}

/// <summary>Goes back to its pool when it is told to, but lets the particles that are in flight fly to their end.</summary>
public sealed class ParticleSystemDespawner : Component
{
    Particles? ps;
    bool despawning;

    Particles Ps => ps ??= Object.Need<Particles>();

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
            Pool.GiveBack(Object);
    }

    protected override void LateStep()
    {
        if (despawning && Ps.Count == 0)
            Pool.GiveBack(Object);
    }
}
