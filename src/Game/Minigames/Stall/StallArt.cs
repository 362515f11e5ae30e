namespace Kettlorum.Game.Minigames;

/// <summary>Adds pictures that may have several states.</summary>
static class StallArt
{
    /// <summary>Adds a picture to an object.</summary>
    /// <param name="art">The picture: a path below content/art.</param>
    /// <param name="state">The state of the picture, or null for its first one.</param>
    /// <param name="width">The width of the picture, or 0 for its original width.</param>
    /// <param name="at">The middle of the picture, relative to the middle of the object.</param>
    internal static SceneObject Art(
        this SceneObject parent,
        string art,
        string? state = null,
        float width = 0,
        Vector2 at = default
    )
    {
        var picture = parent.Picture(art, width, at.X, at.Y);
        if (state is not null)
            picture.GetRequired<Sprite>().State = state;
        return picture;
    }
}
