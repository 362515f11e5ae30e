namespace Kettlorum.Game.Machines;

/// <summary>
/// Builds what all objects on the floor have in common: a picture, the cells that they cover, and a place in the draw
/// order.
/// </summary>
static class FloorPiece
{
    internal static readonly Vector2 OneCell = Vector2.One;
    internal static readonly Vector2 TwoByTwo = new(2);
    internal static readonly Vector2 Desk = new(2, 3);

    /// <summary>
    /// Adds a picture to an object on the floor. It's placed on child objects, which can move without moving the object
    /// itself: animations move the child "model", and a press moves the child "touch".
    /// </summary>
    /// <param name="root">The object on the floor.</param>
    /// <param name="face">The component that shows the picture.</param>
    /// <param name="cells">The size of the object, in cells.</param>
    /// <param name="cell">The first cell of the object. Null if the object's spot sets it later.</param>
    /// <param name="offset">The position of the object, relative to the middle of its first cell.</param>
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
        var model = root.AddChild("model");
        var middle = FloorShapes.Point(cells.X / 2, cells.Y / 2);
        model.Position = middle - offset;
        var picture = model.AddChild("touch").AddChild("face");
        picture.Position = FloorShapes.FarCorner(cells) - middle;
        return picture.Add(face);
    }

    /// <summary>Returns the child object "touch", which moves when the object with this picture is pressed.</summary>
    internal static SceneObject TouchOf(Sprite face) => face.Object.Parent ?? face.Object;
}
