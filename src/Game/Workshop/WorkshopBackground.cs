using Matrix3x2 = System.Numerics.Matrix3x2;

namespace Kettlorum.Game.Workshop;

/// <summary>
/// The background of all tools. It's dark, so that outlines are visible, and has a grid to compare sizes with.
/// </summary>
sealed class WorkshopBackground : Drawn
{
    const float Square = 80;
    const float Line = 2;

    static readonly Color ground = Color.Hex("#211A3C");

    /// <summary>The colour of the grid, and of the stands below characters and machines.</summary>
    internal static readonly Color Pale = Color.Hex("#3A3060");

    /// <summary>The colour of additional texts.</summary>
    internal static readonly Color HintColour = Color.Hex("#B9A9E8");

    public WorkshopBackground()
    {
        Layer = DrawOrder.Layers[0];
        SortOrder = -10;
    }

    protected override void Draw(Painter painter, float opacity)
    {
        var half = View.Size / 2;
        var middle = new Vector2(.5f);
        painter.Fill(Matrix3x2.Identity, View.Size, middle, ground.Fade(opacity));
        for (var x = MathF.Ceiling(-half.X / Square) * Square; x < half.X; x += Square)
            painter.Fill(Matrix3x2.CreateTranslation(x, 0), new(Line, View.Size.Y), middle, Pale.Fade(opacity));
        for (var y = MathF.Ceiling(-half.Y / Square) * Square; y < half.Y; y += Square)
            painter.Fill(Matrix3x2.CreateTranslation(0, y), new(View.Size.X, Line), middle, Pale.Fade(opacity));
    }

    /// <summary>Adds a round stand below a character or a machine.</summary>
    internal static void AddStand(SceneObject parent, float width, float y = 0)
    {
        var size = new Vector2(width, width / 2);
        var stand = parent.AddChild("stand");
        stand.Y = y;
        stand.Add(
            new Sprite(
                Pictures.FromPainting(
                    $"workshop-stand-{(int)width}",
                    size,
                    new(.5f),
                    canvas =>
                    {
                        using var paint = new SkiaSharp.SKPaint { IsAntialias = true, Color = new(0x3A, 0x30, 0x60) };
                        canvas.DrawOval(size.X / 2, size.Y / 2, size.X / 2, size.Y / 2, paint);
                    }
                )
            )
        );
    }
}
