namespace Kettlorum.Engine;

public sealed class BoxCollider : Collider
{
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = Vector2.One;

    private protected override bool IsFilled => true;

    private protected override void Trace(List<Vector2> outline)
    {
        var half = Size / 2;
        outline.AddRange([-half, new(half.X, -half.Y), half, new(-half.X, half.Y)]);
    }
}

public sealed class CircleCollider : Collider
{
    public float Radius
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = .5f;

    private protected override float Margin => Radius;

    private protected override void Trace(List<Vector2> outline) => outline.Add(default);
}

/// <summary>A box whose two shorter sides are semicircles.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = new(1, 2);

    private protected override float Margin => MathF.Min(Size.X, Size.Y) / 2;

    private protected override void Trace(List<Vector2> outline)
    {
        var end = Size / 2 - new Vector2(Margin);
        outline.AddRange([-end, end]);
    }
}

/// <summary>A line with nothing inside, such as a floor or a ramp.</summary>
public sealed class EdgeCollider : Collider
{
    public IReadOnlyList<Vector2> Points
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = [new(-.5f, 0), new(.5f, 0)];

    private protected override void Trace(List<Vector2> outline) => outline.AddRange(Points);
}

/// <summary>Any closed outline, even a concave one.</summary>
public sealed class PolygonCollider : Collider
{
    public IReadOnlyList<Vector2> Points
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = [new(-.5f, 0), new(.5f, 0), new(0, .5f)];

    private protected override bool IsFilled => true;

    private protected override void Trace(List<Vector2> outline) => outline.AddRange(Points);
}
