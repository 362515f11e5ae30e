namespace Kettlorum.Game.Appearance;

/// <summary>
/// Builds a decoration. Each part of its picture that moves by itself becomes an object of its own, positioned by its
/// pivot.
/// </summary>
static class Ornament
{
    /// <summary>
    /// In the list of movements, this name refers to the whole decoration instead of one of its parts.
    /// </summary>
    const string Whole = "all parts";

    const string Layer = "ObjectIsoBotter3";

    /// <param name="root">The object to build on. Its position is that of the picture's origin.</param>
    /// <param name="colours">The colours for the classes in the SVG drawing.</param>
    /// <param name="order">
    /// The draw order among the decorations, which are all drawn behind the objects on the floor.
    /// </param>
    internal static void Build(SceneObject root, DecorationTable.Thing thing, string colours, int order)
    {
        var moves = DecorationTable.MovesOf(thing.Picture);
        var whole = root.AddChild(Whole);
        if (moves.Count == 0)
            AddSprite(whole, thing.Picture, null);
        else
        {
            var parts = Pictures.Layout(thing.Picture);
            if (
                moves.Keys.FirstOrDefault(name => name != Whole && !parts.Any(part => part.Name == name)) is { } missing
            )
                throw new InvalidDataException(
                    $"decorations.json: '{thing.Picture}' has no part '{missing}', so it can't be animated."
                );
            foreach (var (name, at, turn) in parts)
            {
                var partObject = whole.AddChild(name);
                (partObject.Position, partObject.Rotation) = thing.Flip ? (at with { X = -at.X }, -turn) : (at, turn);
                var skin = partObject.AddChild("skin");
                var move = moves.GetValueOrDefault(name);
                var sprite = AddSprite(skin, $"{thing.Picture}#{name}", move?.Frames?[0]);
                if (move is not null)
                    OrnamentMoves.AddAnimation(partObject, skin.Name, sprite, move);
            }
        }
        if (moves.TryGetValue(Whole, out var wholeMove))
            OrnamentMoves.AddAnimation(root, Whole, null, wholeMove);

        Sprite AddSprite(SceneObject parent, string picture, string? state) =>
            parent.Add(
                new Sprite(picture, new(state) { Colours = colours })
                {
                    Layer = Layer,
                    SortOrder = order,
                    Flip = thing.Flip,
                }
            );
    }
}
