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
    const int Grain = 3;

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
        SKRectI Place,
        BitArray Points,
        BitArray Face
    )
    {
        internal int Count { get; } = Face.Cast<bool>().Count(static point => point);

        /// <summary>The fraction of another shape's face that this shape covers.</summary>
        internal float Hides(Shape other) => Hides(other, other.Face);

        /// <summary>The fraction of all points of another shape, including its table, that this shape covers.</summary>
        internal float HidesOfAll(Shape other) => Hides(other, other.Points);

        float Hides(Shape other, BitArray part)
        {
            var common = SKRectI.Intersect(Place, other.Place);
            var count = 0;
            for (var y = common.Top; y < common.Bottom; y++)
            for (var x = common.Left; x < common.Right; x++)
                if (Points[IndexOf(x, y)] && part[other.IndexOf(x, y)])
                    count++;
            return (float)count / part.Cast<bool>().Count(static point => point);
        }

        /// <summary>
        /// Returns true if the shape covers this point of the raster, even if something else is in front of it.
        /// </summary>
        internal bool IsAt(int x, int y) =>
            x >= Place.Left && y >= Place.Top && x < Place.Right && y < Place.Bottom && Points[IndexOf(x, y)];

        /// <summary>The position of a raster point on the screen.</summary>
        internal static Vector2 At(int x, int y) => new Vector2(x + .5f, -y - .5f) * Grain;

        /// <summary>
        /// Returns this shape in another place. The result is exact for whole cells, because half a cell is a whole
        /// number of points.
        /// </summary>
        internal Shape Moved(Vector2 way)
        {
            var place = Place;
            place.Offset((int)MathF.Round(way.X / Grain), -(int)MathF.Round(way.Y / Grain));
            return this with { Place = place };
        }

        /// <summary>The raster points of a view whose origin is in its centre.</summary>
        internal static SKRectI On(Vector2 size) =>
            SKRectI.Inflate(SKRectI.Empty, (int)(size.X / 2 / Grain), (int)(size.Y / 2 / Grain));

        /// <summary>Counts the points of the face that other shapes cover, by the name of the topmost one.</summary>
        internal Dictionary<string, int> HiddenBy(List<Shape> covers)
        {
            var near = covers.FindAll(cover => SKRectI.Intersect(Place, cover.Place) is { IsEmpty: false });
            var hidden = new Dictionary<string, int>();
            for (var y = Place.Top; y < Place.Bottom; y++)
            for (var x = Place.Left; x < Place.Right; x++)
                if (Face[IndexOf(x, y)] && near.FindLast(cover => cover.IsAt(x, y)) is { } cover)
                    hidden[cover.Name] = hidden.GetValueOrDefault(cover.Name) + 1;
            return hidden;
        }

        /// <summary>The fraction of the face that lies in an area.</summary>
        internal float In(Func<Vector2, bool> area)
        {
            var count = 0;
            for (var y = Place.Top; y < Place.Bottom; y++)
            for (var x = Place.Left; x < Place.Right; x++)
                if (Face[IndexOf(x, y)] && area(At(x, y)))
                    count++;
            return (float)count / Count;
        }

        int IndexOf(int x, int y) => (y - Place.Top) * Place.Width + x - Place.Left;
    }

    readonly List<(Picture Picture, Matrix3x2 Place)> strokes = [];

    /// <summary>Returns the shapes of everything that is on the floor now.</summary>
    internal static List<Shape> Take() => Take(StandsOnCells);

    /// <param name="ownerOf">Returns the object that a drawn part belongs to, or null to leave the part out.</param>
    internal static List<Shape> Take(Func<SceneObject, SceneObject?> ownerOf)
    {
        var things = new List<(SceneObject Thing, Silhouettes Seen)>();
        foreach (var entry in DrawOrder.Flatten().ToArray())
        {
            if (entry.Part is not Drawn drawn || ownerOf(drawn.Object) is not { } thing)
                continue;
            if (things.LastOrDefault().Thing != thing)
                things.Add((thing, new()));
            things[^1].Seen.Draw([entry]);
        }
        return
        [
            .. things.AsParallel().AsOrdered().Select(static (thing, depth) => thing.Seen.Fill(thing.Thing, depth)),
        ];
    }

    /// <summary>Returns all objects that are drawn in front of <paramref name="thing"/>.</summary>
    internal static HashSet<SceneObject?> Before(SceneObject thing) =>
        [
            .. DrawOrder
                .Flatten()
                .ToArray()
                .Select(static entry => entry.Part is Drawn drawn ? StandsOnCells(drawn.Object) : null)
                .SkipWhile(owner => owner != thing)
                .SkipWhile(owner => owner == thing),
        ];

    /// <summary>
    /// Returns the object on the floor that a part belongs to. A guest on a couch belongs to the couch.
    /// </summary>
    internal static SceneObject? StandsOnCells(SceneObject part)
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
        strokes.Add((picture, drawn * place * Matrix3x2.CreateScale(1f / Grain, -1f / Grain)));
    }

    /// <summary>
    /// A cache of recorded drawings: the same dishes and people appear in many cafes, and reading a drawing takes
    /// longer than painting it.
    /// </summary>
    static readonly ConditionalWeakTable<Picture, SKPicture> drawn = [];

    static SKPicture Record(Picture picture)
    {
        using var recorder = new SKPictureRecorder();
        picture.Paint(recorder.BeginRecording(SKRect.Inflate(new(0, 0, picture.Size.X, picture.Size.Y), 200, 200)));
        return recorder.EndRecording();
    }

    Shape Fill(SceneObject thing, int depth)
    {
        var place = SKRectI.Empty;
        foreach (var (picture, at) in strokes)
        {
            var own = SKRectI.Ceiling(ToSkia(at).MapRect(new(0, 0, picture.Size.X, picture.Size.Y)), outwards: true);
            place = place.IsEmpty ? own : SKRectI.Union(place, own);
        }
        using var bitmap = new SKBitmap(
            new SKImageInfo(place.Width, place.Height, SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        using var canvas = new SKCanvas(bitmap);
        foreach (var (picture, at) in strokes)
        {
            canvas.SetMatrix(SKMatrix.CreateTranslation(-place.Left, -place.Top).PreConcat(ToSkia(at)));
            // A part of a puppet can set a clip, which must not affect the next picture.
            var state = canvas.Save();
            canvas.DrawPicture(drawn.GetValue(picture, Record));
            canvas.RestoreToCount(state);
        }
        // Shadows and steam are transparent, so they hide nothing.
        BitArray points = new([.. bitmap.Pixels.Select(static colour => colour.Alpha > 160)]);
        var face = points;
        if (thing.Get<Machine>() is not null)
        {
            using var sides = SidesOf(thing);
            canvas.SetMatrix(SKMatrix.CreateTranslation(-place.Left, -place.Top));
            using var nothing = new SKPaint { BlendMode = SKBlendMode.Clear };
            canvas.DrawPath(sides, nothing);
            face = new([.. bitmap.Pixels.Select(static colour => colour.Alpha > 160)]);
        }
        // Two shelves behind the doors of one cupboard count as one object.
        var name = thing.Get<MachineRackRefri>()?.GetType().Name ?? thing.Name;
        return new(
            thing,
            name,
            depth,
            thing.Get<ObjectPoke>() is not null || thing.GetInChildren<WifiCouchSpot>() is not null,
            place,
            points,
            face
        );
    }

    /// <summary>The area below the front edges of a machine's table.</summary>
    static SKPath SidesOf(SceneObject thing)
    {
        const float table = 35,
            below = 30;
        // In a duel, the player's own kitchen is mirrored.
        var cells = thing.GetRequired<ObjectIso>();
        var side = thing.Scale.X;
        Vector2 wide = GameConfig.TILE_SIZE / 2 * new Vector2(side, 1),
            left = thing.WorldPosition - new Vector2(wide.X, 0);
        Vector2 near = left + new Vector2(wide.X, -wide.Y) * (side < 0 ? cells.size_y : cells.size_x),
            right = near + wide * (side < 0 ? cells.size_x : cells.size_y);
        Vector2 up = new(0, table),
            down = new(0, -below);
        using var sides = new SKPathBuilder();
        sides.AddPoly([
            .. new[] { left + up, near + up, right + up, right + down, near + down, left + down }.Select(
                static point => new SKPoint(point.X / Grain, -point.Y / Grain)
            ),
        ]);
        return sides.Detach();
    }

    static SKMatrix ToSkia(Matrix3x2 place) =>
        new(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1);
}
