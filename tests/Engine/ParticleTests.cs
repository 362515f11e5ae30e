namespace Kettlorum.Tests.Engine;

public class ParticleTests : Stage
{
    readonly List<string> arrivals = [];

    static Particles NewParticles(Action<Particles>? set = null) =>
        SceneObject.Build<Particles>(
            "shower",
            root =>
            {
                var particles = root.Add<Particles>();
                set?.Invoke(particles);
            }
        );

    Attractor NewAttractor(Particles coins, Vector2 at)
    {
        var attractor = new SceneObject("purse", null) { Position = at }.Add(
            new Attractor { pSys = coins, attraction = 400 }
        );
        attractor.onFirstParticleReach += () => arrivals.Add("first");
        attractor.onParticleReach += count => arrivals.Add($"{count}");
        attractor.onLastParticleReach += () => arrivals.Add("last");
        return attractor;
    }

    [Fact]
    public void Particles_fly_to_the_attractor_and_report_the_first_each_and_the_last_arrival()
    {
        var coins = NewParticles(coins => coins.Life = 10);
        var attractor = NewAttractor(coins, new(400, 0));
        attractor.IsOn = false;
        coins.Emit(2, new(0, 0));
        coins.Emit(1, new(200, 0));
        Play(.5f);
        Assert.Equal(3, coins.Count);
        attractor.IsOn = true;
        Play(.5f);
        Assert.Equal(["first", "1"], arrivals);
        Play(.5f);
        Assert.Equal(["first", "1", "2", "last"], arrivals);

        arrivals.Clear();
        coins.Emit(4, new(390, 0));
        Play(.1f);
        Assert.Equal(["first", "4", "last"], arrivals);
    }

    [Fact]
    public void Particles_that_expire_on_the_way_count_as_arrived_even_if_a_callback_throws()
    {
        var coins = NewParticles(coins => coins.Life = .2f);
        var attractor = NewAttractor(coins, new(4000, 0));
        attractor.onFirstParticleReach += () => throw new InvalidOperationException("hole in the purse");
        attractor.IsOn = false;
        coins.Emit(3);
        Play(.5f);
        attractor.IsOn = true;
        Frame();
        Assert.Equal(["first", "3", "last"], arrivals);
        ExpectError("hole in the purse");

        // Particles that were in flight when their object was switched off are not reported later.
        arrivals.Clear();
        coins.Emit(3);
        coins.Object.Active = false;
        coins.Object.Active = true;
        Play(.5f);
        Assert.Empty(arrivals);
    }

    [Fact]
    public void Particles_are_emitted_in_bursts_and_over_time_until_switched_off()
    {
        var steam = NewParticles(steam =>
            (steam.Rate, steam.Bursts, steam.Seconds, steam.Life) = (30, [(0, 5), (.5f, 10)], 1, 100)
        );
        Frame();
        Assert.Equal(5, steam.Count);
        Play(.45f);
        Assert.Equal(5 + 14, steam.Count, 1f);
        Play(2);
        Assert.Equal(5 + 10 + 30, steam.Count, 1f);
        steam.Restart();
        steam.IsEmitting = false;
        Play(1);
        Assert.Equal(45, steam.Count, 1f);
    }

    [Fact]
    public void Same_seed_gives_the_same_particle_paths()
    {
        static Vector2[] Fly(int seed)
        {
            var sparks = NewParticles(sparks =>
                (sparks.Seed, sparks.Speed, sparks.Area, sparks.Gravity) = (seed, new(50, 100), new(30), new(0, -100))
            );
            Frame();
            sparks.Emit(5);
            Frame(.1f);
            return [.. sparks.Live.ToArray().Select(particle => particle.Position)];
        }
        Assert.Equal(Fly(7), Fly(7));
        Assert.NotEqual(Fly(7), Fly(8));
    }

    [Fact]
    public void Particle_size_colour_and_picture_change_with_age()
    {
        Picture bud = Pictures.FromPainting("bud", new(10, 20), default, _ => { }),
            bloom = Pictures.FromPainting("bloom", new(40, 40), default, _ => { });
        var petals = new SceneObject("petals", null) { Scale = new(2) }.Add(
            new Petals
            {
                Faces = [bud, bloom],
                Size = 20,
                Sizes = [1, 2, 0],
                Colours = [Color.White, Color.Clear],
                Speed = 100,
                Heading = 90,
                CarriesAlong = true,
            }
        );
        Frame();
        petals.Emit(1);
        petals.Live[0].Age = .15f;
        Play(.1f);
        var painter = new RecordingPainter();
        petals.Show(painter, .5f);
        petals.Live[0].Age = .75f;
        petals.Show(painter, 1);
        Assert.Equal(["bud 20 up, 15 x 30, 37 %", "bloom 20 up, 20 x 20, 25 %"], painter.Drawn);
    }

    class Petals : Particles
    {
        public void Show(Painter painter, float opacity) => Draw(painter, opacity);
    }

    class RecordingPainter : Painter
    {
        public readonly List<string> Drawn = [];

        public override void Draw(
            Picture picture,
            in System.Numerics.Matrix3x2 place,
            Vector2 size,
            Vector2 pivot,
            in Ink ink
        ) => Drawn.Add($"{picture.Name} {place.M32:0} up, {size.X:0} x {size.Y:0}, {(int)(ink.Tint.A * 100 + .01f)} %");
    }

    [Fact]
    public void Steady_stream_of_particles_leaves_no_garbage()
    {
        var steam = NewParticles(steam => (steam.Rate, steam.Life) = (200, .5f));
        new SceneObject("purse", null).Add(new Attractor { pSys = steam });
        Play(2);
        LeavesNoGarbage(static () => Frame());
    }
}
