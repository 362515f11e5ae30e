namespace Kettlorum.Game.Machines;

/// <summary>What all things have that stand on the floor: cells, a place among the others, and a picture.</summary>
static class FloorPiece
{
    internal static readonly Vector2 OneCell = Vector2.One;
    internal static readonly Vector2 TwoByTwo = new(2);
    internal static readonly Vector2 Desk = new(2, 3);

    /// <summary>
    /// Gives a thing its picture, on objects of its own in the middle of its cells: the model may hop there, and "touch" give way to the
    /// player's hand, while the thing itself stays.
    /// </summary>
    /// <param name="root">The thing.</param>
    /// <param name="face">What is seen.</param>
    /// <param name="cells">What it covers.</param>
    /// <param name="cell">Its first cell. Null when a spot will tell.</param>
    /// <param name="offset">From the middle of that cell to its place.</param>
    internal static Sprite Build(
        SceneObject root,
        Sprite face,
        Vector2 cells,
        int[]? cell = null,
        Vector2 offset = default
    )
    {
        root.Add(
            new ObjectIso
            {
                size_x = (int)cells.X,
                size_y = (int)cells.Y,
                offset = offset,
                p_x = cell?[0] ?? 0,
                p_y = cell?[1] ?? 0,
                auto_init = cell is not null,
            }
        );
        root.Add(new SortGroup { Layer = "ObjectIso" });
        root.Add(new IsoSorting.IsoObjectSorting());
        var model = root.Child("model");
        var middle = FloorShapes.Point(cells.X / 2, cells.Y / 2);
        model.Position = middle - offset;
        var picture = model.Child("touch").Child("face");
        picture.Position = FloorShapes.FarCorner(cells) - middle;
        return picture.Add(face);
    }

    /// <summary>What gives way when the thing with this picture is pressed.</summary>
    internal static SceneObject TouchOf(Sprite face) => face.Object.Parent ?? face.Object;
}
