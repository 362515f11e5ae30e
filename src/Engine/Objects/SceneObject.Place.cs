namespace Kettlorum.Engine;

/// <summary>
/// This part defines the position and size of an object. The level and the interface share the same coordinates: y
/// points up, the origin is the centre of the screen, and lengths are in the units of <see cref="View"/>.
/// </summary>
public sealed partial class SceneObject
{
    Vector2 position;
    Vector2 scale = Vector2.One;
    Vector2 size;
    float rotation;
    Matrix3x2 worldTransform;
    bool isWorldOutdated = true;

    /// <summary>Relative to the parent.</summary>
    public Vector2 Position
    {
        get => position;
        set
        {
            position = value;
            MarkMoved();
        }
    }

    public float X
    {
        get => position.X;
        set => Position = position with { X = value };
    }
    public float Y
    {
        get => position.Y;
        set => Position = position with { Y = value };
    }

    /// <summary>Rotation in degrees, anticlockwise.</summary>
    public float Rotation
    {
        get => rotation;
        set
        {
            rotation = value;
            MarkMoved();
        }
    }

    public Vector2 Scale
    {
        get => scale;
        set
        {
            scale = value;
            MarkMoved();
        }
    }

    /// <summary>
    /// Width and height in units. Needed for interface elements, for stretched pictures, and for anything that can be
    /// pressed.
    /// </summary>
    public Vector2 Size
    {
        get => size;
        set => size = value;
    }

    /// <summary>
    /// The point of the object's rectangle that lies at <see cref="Position"/>: (0,0) is the lower left corner, (1,1)
    /// the upper right.
    /// </summary>
    public Vector2 Pivot { get; set; } = new(.5f, .5f);

    /// <summary>The lower left corner of the object's rectangle, relative to <see cref="Position"/>.</summary>
    public Vector2 Corner => -size * Pivot;

    /// <summary>The bounding box of the object's rectangle on the screen, even if the object is rotated.</summary>
    public (Vector2 Low, Vector2 High) Bounds
    {
        get
        {
            var transform = WorldTransform;
            var corner = Corner;
            var a = Vector2.Transform(corner, transform);
            var b = Vector2.Transform(corner + size, transform);
            var c = Vector2.Transform(corner + size with { X = 0 }, transform);
            var d = Vector2.Transform(corner + size with { Y = 0 }, transform);
            return (
                Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)),
                Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d))
            );
        }
    }

    /// <summary>Returns true if a point on the screen lies within <see cref="Bounds"/>.</summary>
    public bool BoundsContain(Vector2 point)
    {
        var (low, high) = Bounds;
        return point.X >= low.X && point.Y >= low.Y && point.X <= high.X && point.Y <= high.Y;
    }

    /// <summary>The transform from the object's own coordinates to the screen.</summary>
    public Matrix3x2 WorldTransform
    {
        get
        {
            if (isWorldOutdated)
            {
                var local =
                    Matrix3x2.CreateScale(scale)
                    * Matrix3x2.CreateRotation(rotation * MathF.PI / 180)
                    * Matrix3x2.CreateTranslation(position);
                worldTransform = Parent is null ? local : local * Parent.WorldTransform;
                isWorldOutdated = false;
            }
            return worldTransform;
        }
        private set
        {
            if (Parent is not null)
                value = Matrix3x2.Invert(Parent.WorldTransform, out var inverse) ? value * inverse : value;
            position = value.Translation;
            rotation = MathF.Atan2(value.M12, value.M11) * 180 / MathF.PI;
            var width = MathF.Sqrt(value.M11 * value.M11 + value.M12 * value.M12);
            scale = new(width, width == 0 ? 0 : value.GetDeterminant() / width);
            MarkMoved();
        }
    }

    /// <summary>The position on the screen. Unlike <see cref="Position"/>, it isn't relative to the parent.</summary>
    public Vector2 WorldPosition
    {
        get => WorldTransform.Translation;
        set => Position = Parent is null ? value : Parent.ToLocal(value);
    }

    /// <summary>Converts a point on the screen to the object's own coordinates.</summary>
    public Vector2 ToLocal(Vector2 point) =>
        Matrix3x2.Invert(WorldTransform, out var inverse) ? Vector2.Transform(point, inverse) : default;

    public Vector2 ToWorld(Vector2 point) => Vector2.Transform(point, WorldTransform);

    void MarkMoved()
    {
        // If this transform is already marked as outdated, so are those of all descendants.
        if (isWorldOutdated)
            return;
        isWorldOutdated = true;
        foreach (var child in children)
            child.MarkMoved();
    }
}
