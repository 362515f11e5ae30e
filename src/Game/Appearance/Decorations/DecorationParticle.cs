namespace Kettlorum.Game.Appearance;

/// <summary>The effect that reveals a decoration: a puff of smoke in its middle, and stars all over it.</summary>
public sealed class DecorationParticle : Component
{
    /// <summary>
    /// The side length of the squares in which the area of a picture is measured. The area determines how many stars
    /// appear.
    /// </summary>
    const float SquareSize = 10;

    /// <summary>
    /// A picture with an area of this many squares emits <see cref="ReferenceStarsPerSecond"/> stars per second. Other
    /// pictures emit more or fewer, in proportion to their area.
    /// </summary>
    const float ReferenceSquares = 688;
    const float ReferenceStarsPerSecond = 20;

    public required Particles particle_stars;
    public required Particles particle_poof;

    public float stars_duration = 2;

    internal static void Build(SceneObject root) =>
        root.Add(
            new DecorationParticle
            {
                particle_stars = root.AddChild("stars")
                    .Add(
                        new Particles
                        {
                            Faces = [Pictures.Get("interface/icons/star")],
                            Life = new(.5f, .9f),
                            Size = new(10, 22),
                            Sizes = [0, 1, 0],
                            Spin = new(-90, 90),
                            IsEmitting = false,
                            Layer = "ObjectIsoTop",
                        }
                    ),
                particle_poof = root.AddChild("poof")
                    .Add(
                        new Particles
                        {
                            Faces = [SpeedCloud.Puff],
                            Life = new(.3f, .6f),
                            Speed = new(30, 90),
                            Size = new(20, 34),
                            Sizes = [.6f, 1, 0],
                            Colours = [Color.White, Color.White.Fade(0)],
                            Bursts = [(0, 7)],
                            Layer = "ObjectIsoTop",
                        }
                    ),
            }
        );

    public void ConfigParticle(Sprite deco)
    {
        CenterPoof(deco);
        var size = deco.Picture.Size;
        particle_stars.Object.Position = particle_poof.Object.Position;
        particle_stars.Area = size;
        particle_stars.Seconds = stars_duration;
        particle_stars.Rate = size.X / SquareSize * (size.Y / SquareSize) / ReferenceSquares * ReferenceStarsPerSecond;
        particle_stars.IsEmitting = true;
        particle_stars.Restart();
    }

    /// <summary>
    /// Moves the puff to the middle of the picture. The sprite's own position is that of its pivot, which can be
    /// anywhere.
    /// </summary>
    public void CenterPoof(Sprite deco)
    {
        var away = (new Vector2(.5f) - deco.Picture.Origin) * deco.Picture.Size;
        particle_poof.Object.Position = deco.Flip ? away with { X = -away.X } : away;
    }
}
