namespace Kettlorum.Game.Workshop;

/// <summary>
/// Fills the outline of a polygon collider with a colour. The polygon is divided into triangles by ear clipping.
/// </summary>
public sealed class PolToMesh : Drawn
{
    PolygonCollider _collider = null!;
    Vector2[] _cachedPoints = [];
    readonly List<int> _triangles = [];

    /// <summary>The indexes of the outline's vertices, three for each triangle, in clockwise order.</summary>
    public IReadOnlyList<int> Triangles => _triangles;

    /// <summary>Moves to the position of another object's collider, and sets the colour.</summary>
    public void SetUp(SceneObject p, Color m)
    {
        Object.WorldPosition = p.WorldPosition + p.GetRequired<PolygonCollider>().Offset;
        Layer = "Ui";
        Tint = m;
    }

    protected override void Started() => Initialize();

    public void Initialize()
    {
        _collider =
            Object.GetInParents<PolygonCollider>()
            ?? throw new InvalidOperationException(
                $"{this} can't fill anything, because neither its object nor any parent has a PolygonCollider."
            );
        Reshape();
    }

    /// <summary>Divides the outline into triangles again. Has to be called whenever the outline has changed.</summary>
    public void Reshape()
    {
        _cachedPoints = [.. _collider.Points];
        LoopToTriangles();
    }

    void LoopToTriangles()
    {
        _triangles.Clear();
        if (_cachedPoints.Length < 3)
            return;
        var w = ComputeWinding(_cachedPoints);
        var polygon = _cachedPoints.ToList();
        var idx = Enumerable.Range(0, _cachedPoints.Length).ToList();
        while (idx.Count > 3)
        {
            var i = 0;
            while (i < polygon.Count && !IsEar(polygon, i, w))
                i++;
            if (i == polygon.Count)
            {
                Log.WarnOnce($"{this}: the outline intersects itself, so only a part of it is filled.");
                return;
            }
            _triangles.AddRange([idx[WrapIndex(i + w, idx.Count)], idx[WrapIndex(i - w, idx.Count)], idx[i]]);
            polygon.RemoveAt(i);
            idx.RemoveAt(i);
        }
        _triangles.AddRange(w == 1 ? idx : idx.AsEnumerable().Reverse());
    }

    /// <summary>Returns 1 if the vertices are in clockwise order, otherwise -1.</summary>
    public static int ComputeWinding(IReadOnlyList<Vector2> polygon)
    {
        var sum = 0f;
        for (var i = 0; i < polygon.Count; i++)
        {
            var previous = polygon[WrapIndex(i - 1, polygon.Count)];
            var current = polygon[i];
            sum += (current.X - previous.X) * (previous.Y + current.Y);
        }
        return sum > 0 ? 1 : -1;
    }

    /// <summary>
    /// Returns true if the triangle at this vertex can be cut off: the vertex points outwards, and no other vertex is
    /// inside the triangle.
    /// </summary>
    public static bool IsEar(IReadOnlyList<Vector2> polygon, int tip, int winding)
    {
        var a = polygon[WrapIndex(tip + winding, polygon.Count)];
        var b = polygon[tip];
        var c = polygon[WrapIndex(tip - winding, polygon.Count)];
        if (DotPerp(b - a, c - b) < 0)
            return false;
        foreach (var p in polygon)
            if (
                p != a
                && p != b
                && p != c
                && DotPerp(b - a, p - a) > 0
                && DotPerp(c - b, p - b) > 0
                && DotPerp(a - c, p - c) > 0
            )
                return false;
        return true;
    }

    public static float DotPerp(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    static int WrapIndex(int i, int count) => (i + count) % count;

    protected override void Draw(Painter painter, float opacity)
    {
        Span<Corner> corners = stackalloc Corner[4];
        for (var i = 0; i < _triangles.Count; i += 3)
        {
            for (var corner = 0; corner < 4; corner++)
                corners[corner] = new(_cachedPoints[_triangles[i + Math.Min(corner, 2)]], new(.5f));
            painter.Draw(Pictures.Plain, Object.WorldTransform, corners, Tint.Fade(opacity));
        }
    }
}
