namespace Kettlorum.Game.Appearance;

public static class ThumbConfig
{
    /// <summary>
    /// The offset of each item in its thumbnail, so that both a hat and a pair of shoes appear in the middle.
    /// </summary>
    public static IReadOnlyDictionary<string, Vector2> outfit_thumb_pos { get; } =
        Content
            .Table<Dictionary<string, float[]>>("outfit_thumbs.json")
            .ToDictionary(piece => piece.Key, piece => new Vector2(piece.Value));
}
