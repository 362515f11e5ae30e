namespace Kettlorum.Game.Interface;

/// <summary>
/// A shower that springs up somewhere, hangs in the air for a moment and flies home. It comes from a pool and goes back there. Put it beside
/// the <see cref="Particles"/> that it flies.
/// </summary>
public abstract class ParticleFlight : Component
{
    const int Most = 10;
    const float HoverSeconds = .8f;

    /// <summary>Units a second on the way home.</summary>
    public float attraction = 900;

    /// <summary>False: those in flight move along with the object.</summary>
    public bool worldSpaceParticles = true;

    /// <inheritdoc cref="ParticleAttractor.sound_collect_id"/>
    public string sound_collect_id = "";

    /// <inheritdoc cref="ParticleAttractor.sound_collect_ids"/>
    public string[] sound_collect_ids = [];

    protected Particles pSys { get; private set; } = null!;
    protected ParticleAttractor pAttractor { get; private set; } = null!;

    /// <summary>They spread a little before they are called home. If nobody ever calls, they end by themselves.</summary>
    internal static void Rising(SceneObject root, string art, float size) =>
        root.Add(
            new Particles
            {
                Faces = [Pictures.Get(art)],
                Size = new(size * .8f, size),
                Life = 6,
                Speed = new(20, 90),
                Turn = new(-25, 25),
                Area = new(30, 20),
                IsAreaRound = true,
                SortOrder = InterfaceOrder.Flying,
            }
        );

    protected override void Created()
    {
        pSys = Object.Need<Particles>();
        pSys.CarriesAlong = !worldSpaceParticles;
        pAttractor = Object
            .Child("attractor")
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

    /// <param name="amount">One particle for each, ten at most. What is worth less than one still flies: somebody waits for it.</param>
    /// <param name="start">On the screen.</param>
    /// <param name="end">On the screen.</param>
    /// <param name="delay">More seconds in the air.</param>
    protected void Fly(float amount, Vector2 start, Vector2 end, float delay = 0)
    {
        Object.WorldPosition = start;
        pAttractor.Object.WorldPosition = end;
        pSys.Emit(Math.Clamp((int)amount, 1, Most));
        After(HoverSeconds + delay, Attract);
    }

    void Attract() => pAttractor.IsOn = true;

    /// <summary>The flight is over.</summary>
    protected void Land()
    {
        pAttractor.IsOn = false;
        Pool.GiveBack(Object);
    }
}
