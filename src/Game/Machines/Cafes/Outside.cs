namespace Kettlorum.Game.Machines;

/// <summary>What moves around a cafe, behind its walls and beyond its hedge, or stands before the house: content/outside.json.</summary>
sealed record Outside(StageId Stage, Outside.Thing[] Things)
{
    /// <param name="Picture">With its folder. How its parts go, decorations.json knows.</param>
    /// <param name="X">Where it touches the ground, in cells.</param>
    /// <param name="Y">The cell in the other direction.</param>
    internal sealed record Thing(string Picture, float X, float Y, float Size = 1, bool Flip = false)
    {
        internal void Build(SceneObject room, Vector2 moved, int order) =>
            room.Child(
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
