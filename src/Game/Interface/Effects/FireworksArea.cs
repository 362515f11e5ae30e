namespace Kettlorum.Game.Interface;

/// <summary>Lets fireworks explode at random intervals and positions around its object.</summary>
public sealed class FireworksArea : Component
{
    const int Sparks = 20;

    /// <summary>The distance of the fireworks from the middle.</summary>
    public RandomRange radius = new(50, 95);

    /// <summary>Seconds between two fireworks.</summary>
    public RandomRange spawnTime = new(.5f, 2);

    Particles[] fab_fireworks = [];

    protected override void Created() => fab_fireworks = [.. Confetti.Colours.SkipLast(1).Select(Build)];

    Particles Build(Color colour) =>
        Object
            .AddChild("firework")
            .Add(
                new Particles
                {
                    Faces = [Confetti.Paper],
                    IsEmitting = false,
                    Life = new(.6f, 1),
                    Speed = new(40, 130),
                    Gravity = new(0, -70),
                    Size = new(9, 15),
                    Rotation = new(0, 360),
                    Spin = new(-180, 180),
                    Sizes = [.4f, 1, 0],
                    Colours = [colour, colour, colour.Fade(0)],
                }
            );

    protected override void Started() => ScheduleNext();

    void ScheduleNext() => After(spawnTime.Pick(Chance.Shared), Spawn);

    public void Spawn()
    {
        fab_fireworks[Chance.Shared.Next(fab_fireworks.Length)].Emit(Sparks, Object.ToWorld(GetRandomPosVector()));
        ScheduleNext();
    }

    public Vector2 GetRandomPosVector()
    {
        var (x, y) = MathF.SinCos(Chance.Shared.NextSingle() * MathF.Tau);
        return new Vector2(x, y) * radius.Pick(Chance.Shared);
    }
}
