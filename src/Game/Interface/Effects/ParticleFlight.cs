namespace Kettlorum.Game.Interface;

/// <summary>
/// A burst of particles that hover for a moment and then fly to a target. It's taken from a pool and returned there.
/// Add it to the object that has the <see cref="Particles"/>.
/// </summary>
public abstract class ParticleFlight : Component
{
    const int MaxParticles = 10;
    const float HoverSeconds = .8f;

    /// <summary>The speed at which the particles fly to the target, in units per second.</summary>
    public float attraction = 900;

    /// <summary>If false, particles in flight move along with the object.</summary>
    public bool worldSpaceParticles = true;

    /// <inheritdoc cref="ParticleAttractor.sound_collect_id"/>
    public string sound_collect_id = "";

    /// <inheritdoc cref="ParticleAttractor.sound_collect_ids"/>
    public string[] sound_collect_ids = [];

    protected Particles pSys { get; private set; } = null!;
    protected ParticleAttractor pAttractor { get; private set; } = null!;

    /// <summary>
    /// Adds particles that spread a little until they're pulled to the target. If that never happens, they disappear by
    /// themselves.
    /// </summary>
    internal static void AddParticles(SceneObject root, string art, float size) =>
        root.Add(
            new Particles
            {
                Faces = [Pictures.Get(art)],
                Size = new(size * .8f, size),
                Life = 6,
                Speed = new(20, 90),
                Rotation = new(-25, 25),
                Area = new(30, 20),
                IsAreaRound = true,
                SortOrder = InterfaceOrder.Flying,
            }
        );

    protected override void Created()
    {
        pSys = Object.GetRequired<Particles>();
        pSys.CarriesAlong = !worldSpaceParticles;
        pAttractor = Object
            .AddChild("attractor")
            .Add(
                new ParticleAttractor
                {
                    pSys = pSys,
                    attraction = attraction,
                    sound_collect_id = sound_collect_id,
                    sound_collect_ids = sound_collect_ids,
                }
            );
        pAttractor.IsOn = false;
    }

    /// <param name="amount">
    /// The number of particles, at most ten. There's always at least one, because the caller waits for an arrival.
    /// </param>
    /// <param name="start">Where the particles appear on the screen.</param>
    /// <param name="end">Where the particles fly to on the screen.</param>
    /// <param name="delay">Additional seconds of hovering.</param>
    protected void Fly(float amount, Vector2 start, Vector2 end, float delay = 0)
    {
        Object.WorldPosition = start;
        pAttractor.Object.WorldPosition = end;
        pSys.Emit(Math.Clamp((int)amount, 1, MaxParticles));
        After(HoverSeconds + delay, Attract);
    }

    void Attract() => pAttractor.IsOn = true;

    /// <summary>Ends the flight, and returns the object to the pool.</summary>
    protected void Land()
    {
        pAttractor.IsOn = false;
        Pool.Return(Object);
    }
}
