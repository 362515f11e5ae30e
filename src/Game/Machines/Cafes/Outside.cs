namespace Kettlorum.Game.Machines;

/// <summary>
/// What surrounds a cafe: things that move behind its walls and beyond its hedge, or stand in front of the house. They
/// are listed in content/outside.json.
/// </summary>
sealed record Outside(StageId Stage, Outside.Thing[] Things)
{
    /// <param name="Picture">Path of the picture. content/decorations.json says how its parts move.</param>
    /// <param name="X">Column of the cell where it touches the ground.</param>
    /// <param name="Y">Row of the cell where it touches the ground.</param>
    internal sealed record Thing(string Picture, float X, float Y, float Size = 1, bool Flip = false)
    {
        internal void Build(SceneObject room, Vector2 moved, int order) =>
            room.AddChild(
                Picture,
                root =>
                {
                    root.Scale = new(Size);
                    Ornament.Build(root, new(Picture, X, Y, 0, Flip: Flip), "", order);
                },
                FloorShapes.Point(X, Y) + moved
            );
    }

    static readonly PerGame<Outside[]> all = new(static () => Content.Table<Outside[]>("outside.json"));

    internal static Thing[] Of(StageId stage) => Array.Find(all.Value, cafe => cafe.Stage == stage)?.Things ?? [];
}
