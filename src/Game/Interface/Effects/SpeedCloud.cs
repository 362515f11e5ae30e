namespace Kettlorum.Game;

/// <summary>The dust that a fast cook raises.</summary>
/// <param name="dust">Where it comes from.</param>
public sealed class SpeedCloud(Particles dust) : Component
{
    int power;
    Vector2 last;

    public static void Build(SceneObject root)
    {
        var dust = root.Add(new Particles
        {
            Faces = [Puff], Rate = 22, IsEmitting = false, Area = new(16, 6), IsAreaRound = true,
            Speed = new(4, 16), Heading = new(40, 140), Sizes = [.5f, 1, .9f], Colours = [Color.White.Fade(.75f), Color.White.Fade(.55f), Color.White.Fade(0)],
        });
        root.Add(new SpeedCloud(dust));
    }

    static Picture Puff => Pictures.Made("dust-puff", new(24), new(.5f), static canvas =>
    {
        using var paint = new SkiaSharp.SKPaint { IsAntialias = true, Color = new(0xFFFFF7EA) };
        canvas.DrawCircle(12, 12, 11, paint);
        paint.Color = new(0x64, 0x1E, 0x3C, 26);
        canvas.DrawCircle(13.5f, 14, 8.5f, paint);
        paint.Color = new(0xFFFFF7EA);
        canvas.DrawCircle(11, 10.5f, 8, paint);
    });

    /// <summary>0 for none, 1 for a little, 2 for a storm.</summary>
    public void SetCloudPower(int power)
    {
        this.power = power;
        (dust.Size, dust.Life) = power == 1 ? (new Spread(7, 22), new Spread(.3f, .4f)) : (new Spread(10, 34), new Spread(.7f, .8f));
    }

    protected override void LateStep()
    {
        var here = Object.WorldPosition;
        dust.IsEmitting = power > 0 && here != last;
        last = here;
    }
}
