namespace Kettlorum.Game.Machines;

/// <summary>
/// The surroundings of a cafe: things in front of the house, behind its walls and beyond its hedge, some of which move.
/// They're defined in content/outside.json.
/// </summary>
sealed record Outside(StageId Stage, Outside.Thing[] Things)
{
    /// <param name="Picture">
    /// The path of the picture. The animation of its parts is defined in content/decorations.json.
    /// </param>
    /// <param name="X">The column of the cell in which the thing stands.</param>
    /// <param name="Y">The row of the cell in which the thing stands.</param>
    internal sealed record Thing(string Picture, float X, float Y, float Size = 1, bool Flip = false)
    {
        internal void Build(SceneObject room, Vector2 offset, int order) =>
            room.AddChild(
                Picture,
                root =>
                {
                    root.Scale = new(Size);
                    Ornament.Build(root, new(Picture, X, Y, 0, Flip: Flip), "", order);
                },
                FloorShapes.Point(X, Y) + offset
            );
    }

    static readonly PerGame<Outside[]> all = new(static () => Content.Table<Outside[]>("outside.json"));

    internal static Thing[] Of(StageId stage) => Array.Find(all.Value, cafe => cafe.Stage == stage)?.Things ?? [];
}
