namespace Kettlorum.Game.Interface;

/// <summary>The picture and the colours of all confetti, and the confetti that falls behind rewards.</summary>
static class Confetti
{
    const int Falling = 120;
    const float Seconds = 7;

    internal static readonly Color[] Colours =
    [
        Palette.Butter,
        Color.Hex("#E4407B"),
        Color.Hex("#5BB8F0"),
        Color.Hex("#63BB46"),
        Color.White,
    ];

    internal static Picture Paper => Pictures.Get(Pieces.Kit + "paper");

    /// <summary>
    /// Lets confetti fall slowly over the whole screen, for as long as <paramref name="root"/> exists. Things added to
    /// it later are drawn on top.
    /// </summary>
    internal static void StartFalling(SceneObject root)
    {
        foreach (var colour in Colours)
        {
            var count = Falling / Colours.Length;
            root.AddChild("confetti")
                .Add(
                    new Particles
                    {
                        Faces = [Paper],
                        Area = View.Size,
                        Bursts = [(0, count)],
                        Rate = count / Seconds,
                        Life = new(Seconds - 2, Seconds + 2),
                        Speed = new(24, 60),
                        Heading = new(255, 285),
                        Size = new(13, 20),
                        Rotation = new(0, 360),
                        Spin = new(-110, 110),
                        Colours = [colour.Fade(0), colour, colour, colour, colour.Fade(0)],
                    }
                );
        }
    }
}
