using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;
using BitArray = System.Collections.BitArray;

namespace Kettlorum.Tests.Machines;

/// <summary>
/// Records which part of the screen each object on a cafe's floor covers, as points of a coarse raster.
/// </summary>
sealed class Silhouettes : Painter
{
    /// <summary>The width of a raster point in units. Only larger details matter.</summary>
    const int PointSize = 3;

    /// <param name="Thing">The object that the points belong to.</param>
    /// <param name="Depth">The draw order: a shape with a higher number covers those with a lower one.</param>
    /// <param name="IsUsed">True if a cook or guests use the object.</param>
    /// <param name="Points">The points that the object covers.</param>
    /// <param name="Face">
    /// The points that the player should see. The sides of a machine's table don't count, because machines stand in
    /// rows.
    /// </param>
    internal sealed record Shape(
        SceneObject Thing,
        string Name,
        int Depth,
        bool IsUsed,
        SKRectI Bounds,
        BitArray Points,
        BitArray Face
    )
    {
        internal int Count { get; } = Face.Cast<bool>().Count(static point => point);

        /// <summary>The fraction of another shape's face that this shape covers.</summary>
        internal float HiddenFractionOf(Shape other) => HiddenFractionOf(other, other.Face);

        /// <summary>The fraction of all points of another shape, including its table, that this shape covers.</summary>
        internal float HiddenFractionOfWhole(Shape other) => HiddenFractionOf(other, other.Points);

        float HiddenFractionOf(Shape other, BitArray part)
        {
            var overlap = SKRectI.Intersect(Bounds, other.Bounds);
            var count = 0;
            for (var y = overlap.Top; y < overlap.Bottom; y++)
            for (var x = overlap.Left; x < overlap.Right; x++)
                if (Points[IndexOf(x, y)] && part[other.IndexOf(x, y)])
                    count++;
            return (float)count / part.Cast<bool>().Count(static point => point);
        }

        /// <summary>
        /// Returns true if the shape covers this point of the raster, even if something else is in front of it.
        /// </summary>
        internal bool IsAt(int x, int y) =>
            x >= Bounds.Left && y >= Bounds.Top && x < Bounds.Right && y < Bounds.Bottom && Points[IndexOf(x, y)];

        /// <summary>The position of a raster point on the screen.</summary>
        internal static Vector2 ToScreen(int x, int y) => new Vector2(x + .5f, -y - .5f) * PointSize;

        /// <summary>
        /// Returns this shape in another place. The result is exact for whole cells, because half a cell is a whole
        /// number of points.
        /// </summary>
        internal Shape Moved(Vector2 offset)
        {
            var bounds = Bounds;
            bounds.Offset((int)MathF.Round(offset.X / PointSize), -(int)MathF.Round(offset.Y / PointSize));
            return this with { Bounds = bounds };
        }

        /// <summary>The raster points of a view whose origin is in its centre.</summary>
        internal static SKRectI ToRaster(Vector2 size) =>
            SKRectI.Inflate(SKRectI.Empty, (int)(size.X / 2 / PointSize), (int)(size.Y / 2 / PointSize));

        /// <summary>Counts the points of the face that other shapes cover, by the name of the topmost one.</summary>
        internal Dictionary<string, int> HiddenBy(List<Shape> covers)
        {
            var nearby = covers.FindAll(cover => SKRectI.Intersect(Bounds, cover.Bounds) is { IsEmpty: false });
            var hidden = new Dictionary<string, int>();
            for (var y = Bounds.Top; y < Bounds.Bottom; y++)
            for (var x = Bounds.Left; x < Bounds.Right; x++)
                if (Face[IndexOf(x, y)] && nearby.FindLast(cover => cover.IsAt(x, y)) is { } cover)
                    hidden[cover.Name] = hidden.GetValueOrDefault(cover.Name) + 1;
            return hidden;
        }

        /// <summary>The fraction of the face that lies in an area.</summary>
        internal float FractionIn(Func<Vector2, bool> area)
        {
            var count = 0;
            for (var y = Bounds.Top; y < Bounds.Bottom; y++)
            for (var x = Bounds.Left; x < Bounds.Right; x++)
                if (Face[IndexOf(x, y)] && area(ToScreen(x, y)))
                    count++;
            return (float)count / Count;
        }

        int IndexOf(int x, int y) => (y - Bounds.Top) * Bounds.Width + x - Bounds.Left;
    }

    readonly List<(Picture Picture, Matrix3x2 Transform)> strokes = [];

    /// <summary>Returns the shapes of everything that is on the floor now.</summary>
    internal static List<Shape> Capture() => Capture(FloorObjectOf);

    /// <param name="ownerOf">Returns the object that a drawn part belongs to, or null to leave the part out.</param>
    internal static List<Shape> Capture(Func<SceneObject, SceneObject?> ownerOf)
    {
        var things = new List<(SceneObject Thing, Silhouettes Recorder)>();
        foreach (var entry in DrawOrder.Flatten().ToArray())
        {
            if (entry.Part is not Drawn drawn || ownerOf(drawn.Object) is not { } thing)
                continue;
            if (things.LastOrDefault().Thing != thing)
                things.Add((thing, new()));
            things[^1].Recorder.Draw([entry]);
        }
        return
        [
            .. things.AsParallel().AsOrdered().Select(static (thing, depth) => thing.Recorder.Fill(thing.Thing, depth)),
        ];
    }

    /// <summary>Returns all objects that are drawn in front of <paramref name="thing"/>.</summary>
    internal static HashSet<SceneObject?> InFrontOf(SceneObject thing) =>
        [
            .. DrawOrder
                .Flatten()
                .ToArray()
                .Select(static entry => entry.Part is Drawn drawn ? FloorObjectOf(drawn.Object) : null)
                .SkipWhile(owner => owner != thing)
                .SkipWhile(owner => owner == thing),
        ];

    /// <summary>
    /// Returns the object on the floor that a part belongs to. A guest on a couch belongs to the couch.
    /// </summary>
    internal static SceneObject? FloorObjectOf(SceneObject part)
    {
        SceneObject? at = part;
        while (at is not null && at.Get<ObjectIso>() is null)
            at = at.Parent;
        return at;
    }

    public override void Draw(Picture picture, in Matrix3x2 place, Vector2 size, Vector2 pivot, in Ink ink)
    {
        if (size.X * size.Y == 0 || ink.Tint.A == 0)
            return;
        var drawn = new Matrix3x2(
            size.X / picture.Size.X,
            0,
            0,
            -size.Y / picture.Size.Y,
            -size.X * pivot.X,
            size.Y * (1 - pivot.Y)
        );
        strokes.Add((picture, drawn * place * Matrix3x2.CreateScale(1f / PointSize, -1f / PointSize)));
    }

    /// <summary>
    /// A cache of recorded drawings: the same dishes and people appear in many cafes, and reading a drawing takes
    /// longer than painting it.
    /// </summary>
    static readonly ConditionalWeakTable<Picture, SKPicture> recordings = [];

    static SKPicture Record(Picture picture)
    {
        using var recorder = new SKPictureRecorder();
        picture.Paint(recorder.BeginRecording(SKRect.Inflate(new(0, 0, picture.Size.X, picture.Size.Y), 200, 200)));
        return recorder.EndRecording();
    }

    Shape Fill(SceneObject thing, int depth)
    {
        var bounds = SKRectI.Empty;
        foreach (var (picture, transform) in strokes)
        {
            var strokeBounds = SKRectI.Ceiling(
                ToSkia(transform).MapRect(new(0, 0, picture.Size.X, picture.Size.Y)),
                outwards: true
            );
            bounds = bounds.IsEmpty ? strokeBounds : SKRectI.Union(bounds, strokeBounds);
        }
        using var bitmap = new SKBitmap(
            new SKImageInfo(bounds.Width, bounds.Height, SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        using var canvas = new SKCanvas(bitmap);
        foreach (var (picture, transform) in strokes)
        {
            canvas.SetMatrix(SKMatrix.CreateTranslation(-bounds.Left, -bounds.Top).PreConcat(ToSkia(transform)));
            // A part of a puppet can set a clip, which must not affect the next picture.
            var state = canvas.Save();
            canvas.DrawPicture(recordings.GetValue(picture, Record));
            canvas.RestoreToCount(state);
        }
        // Shadows and steam are transparent, so they hide nothing.
        BitArray points = new([.. bitmap.Pixels.Select(static colour => colour.Alpha > 160)]);
        var face = points;
        if (thing.Get<Machine>() is not null)
        {
            using var sides = SidesOf(thing);
            canvas.SetMatrix(SKMatrix.CreateTranslation(-bounds.Left, -bounds.Top));
            using var eraser = new SKPaint { BlendMode = SKBlendMode.Clear };
            canvas.DrawPath(sides, eraser);
            face = new([.. bitmap.Pixels.Select(static colour => colour.Alpha > 160)]);
        }
        // Two shelves behind the doors of one cupboard count as one object.
        var name = thing.Get<MachineRackRefri>()?.GetType().Name ?? thing.Name;
        return new(
            thing,
            name,
            depth,
            thing.Get<ObjectPoke>() is not null || thing.GetInChildren<WifiCouchSpot>() is not null,
            bounds,
            points,
            face
        );
    }

    /// <summary>The area below the front edges of a machine's table.</summary>
    static SKPath SidesOf(SceneObject thing)
    {
        const float tableHeight = 35,
            below = 30;
        // In a duel, the player's own kitchen is mirrored.
        var cells = thing.GetRequired<ObjectIso>();
        var mirror = thing.Scale.X;
        Vector2 edge = GameConfig.TILE_SIZE / 2 * new Vector2(mirror, 1),
            left = thing.WorldPosition - new Vector2(edge.X, 0);
        Vector2 front = left + new Vector2(edge.X, -edge.Y) * (mirror < 0 ? cells.size_y : cells.size_x),
            right = front + edge * (mirror < 0 ? cells.size_x : cells.size_y);
        Vector2 up = new(0, tableHeight),
            down = new(0, -below);
        using var sides = new SKPathBuilder();
        sides.AddPoly([
            .. new[] { left + up, front + up, right + up, right + down, front + down, left + down }.Select(
                static point => new SKPoint(point.X / PointSize, -point.Y / PointSize)
            ),
        ]);
        return sides.Detach();
    }

    static SKMatrix ToSkia(Matrix3x2 place) =>
        new(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1);
}
