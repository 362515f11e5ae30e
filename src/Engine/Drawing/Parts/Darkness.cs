namespace Kettlorum.Engine;

/// <summary>A lit place in the <see cref="Darkness"/>. It can follow an object, move and grow.</summary>
public sealed class Hole
{
    /// <summary>How many units its edge is soft.</summary>
    const float Softness = 6;

    /// <summary>What it stays over. Null for a hole at a place of its own.</summary>
    public SceneObject? Over { get; init; }

    /// <summary>The middle of the hole on the screen, or seen from the object that it follows.</summary>
    public Vector2 Position { get; set; }

    public Vector2 Size { get; set; }

    /// <summary>Half the smaller side makes it a circle or a pill.</summary>
    public float Radius { get; set; } = 26;

    public float Scale { get; set; } = 1;

    internal Vector2 Middle => Over is { IsGone: false } ? Over.ToWorld(Position) : Position;

    internal void Cut(Painter painter)
    {
        if (Scale <= 0)
            return;
        var place = Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateTranslation(Middle);
        SoftShapes.Draw(painter, Radius, Softness, place, -Size / 2, Size, new(Color.White) { Blend = Blend.Cut });
    }

    internal bool Has(Vector2 point)
    {
        var half = Size * Scale / 2;
        var radius = Radius * Scale;
        // Seen from the corner's own circle, or inside the straight part.
        var beyond = Vector2.Max(
            Vector2.Abs(point - Middle) - half + new Vector2(Math.Min(radius, Math.Min(half.X, half.Y))),
            Vector2.Zero
        );
        return beyond.Length() <= Math.Min(radius, Math.Min(half.X, half.Y));
    }
}

/// <summary>
/// Covers the whole screen except for some soft holes: lessons show with it what to press. What lies in the dark cannot be pressed.
/// </summary>
public sealed class Darkness : Drawn
{
    public Darkness(Color colour) => Tint = colour;

    public List<Hole> Holes { get; } = [];

    /// <summary>True where it is dark: a tap there must not reach what lies below.</summary>
    public bool Covers(Vector2 point) => !Holes.Exists(hole => hole.Has(point));

    protected internal override void Created() => Object.Add(new Shade(this));

    protected internal override void Draw(Painter painter, float opacity)
    {
        painter.BeginLayer();
        painter.Fill(Matrix3x2.Identity, View.Size, new(.5f), Tint);
        foreach (var hole in Holes)
            hole.Cut(painter);
        painter.EndLayer(opacity);
    }

    /// <summary>Lies where the darkness lies, in the way of the pointer.</summary>
    sealed class Shade(Darkness darkness) : Touchable
    {
        public override string Layer => darkness.Layer;
        public override int SortOrder => darkness.SortOrder;

        public override bool Covers(Vector2 point) => darkness.IsAwake && darkness.Covers(point);
    }
}
