namespace Kettlorum.Engine;

/// <summary>
/// A hole in the <see cref="Darkness"/>, through which the player sees what is below. It can follow an object, move and
/// grow.
/// </summary>
public sealed class Hole
{
    /// <summary>Width of the soft edge, in units.</summary>
    const float Softness = 6;

    /// <summary>The object that the hole follows, or null if it stays at <see cref="Position"/>.</summary>
    public SceneObject? Over { get; init; }

    /// <summary>
    /// Centre of the hole, relative to the object in <see cref="Over"/> or, if that is null, to the centre of the
    /// screen.
    /// </summary>
    public Vector2 Position { get; set; }

    public Vector2 Size { get; set; }

    /// <summary>Corner radius. Half the length of the shorter side makes a circle or a pill.</summary>
    public float Radius { get; set; } = 26;

    public float Scale { get; set; } = 1;

    internal Vector2 Middle => Over is { IsDestroyed: false } ? Over.ToWorld(Position) : Position;

    internal void Cut(Painter painter)
    {
        if (Scale <= 0)
            return;
        var transform = Matrix3x2.CreateScale(Scale) * Matrix3x2.CreateTranslation(Middle);
        SoftShapes.Draw(
            painter,
            Radius,
            Softness,
            transform,
            -Size / 2,
            Size,
            new(Color.White) { Blend = Blend.Erase }
        );
    }

    internal bool Has(Vector2 point)
    {
        var half = Size * Scale / 2;
        var radius = Radius * Scale;
        // The offset from a smaller rectangle, whose corners are the centres of the round corners. All points that are
        // no further from that rectangle than the radius lie in the hole.
        var beyond = Vector2.Max(
            Vector2.Abs(point - Middle) - half + new Vector2(Math.Min(radius, Math.Min(half.X, half.Y))),
            Vector2.Zero
        );
        return beyond.Length() <= Math.Min(radius, Math.Min(half.X, half.Y));
    }
}

/// <summary>
/// Darkens the whole screen except for some soft-edged holes. Lessons use it to highlight what to press. The dark
/// area blocks the pointer.
/// </summary>
public sealed class Darkness : Drawn
{
    public Darkness(Color colour) => Tint = colour;

    public List<Hole> Holes { get; } = [];

    /// <summary>Returns true if the screen is dark at this point, so that a press there is blocked.</summary>
    public bool Covers(Vector2 point) => !Holes.Exists(hole => hole.Has(point));

    protected internal override void Created() => Object.Add(new Shade(this));

    protected internal override void Draw(Painter painter, float opacity)
    {
        painter.BeginOffscreen();
        painter.Fill(Matrix3x2.Identity, View.Size, new(.5f), Tint);
        foreach (var hole in Holes)
            hole.Cut(painter);
        painter.EndOffscreen(opacity);
    }

    /// <summary>Blocks the pointer where it's dark. Has the same place in the draw order as the darkness.</summary>
    sealed class Shade(Darkness darkness) : Touchable
    {
        public override string Layer => darkness.Layer;
        public override int SortOrder => darkness.SortOrder;

        public override bool Covers(Vector2 point) => darkness.IsAwake && darkness.Covers(point);
    }
}
