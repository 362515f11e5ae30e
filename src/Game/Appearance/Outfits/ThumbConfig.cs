namespace Kettlorum.Game.Appearance;

public static class ThumbConfig
{
    /// <summary>How far a piece of an outfit is moved in its little picture, so that a hat and a pair of shoes both sit in the middle.</summary>
    public static IReadOnlyDictionary<string, Vector2> outfit_thumb_pos { get; } =
        Content
            .Table<Dictionary<string, float[]>>("outfit_thumbs.json")
            .ToDictionary(piece => piece.Key, piece => new Vector2(piece.Value));
}
