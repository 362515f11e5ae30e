namespace Kettlorum.Game.Minigames;

/// <summary>Drawings of the games, which have several states.</summary>
static class StallArt
{
    /// <summary>A drawing on something, seen from the middle of it.</summary>
    /// <param name="on">What it is put on.</param>
    /// <param name="art">Below content/art.</param>
    /// <param name="state">Null for the first one.</param>
    /// <param name="width">0: as wide as it was drawn.</param>
    /// <param name="at">The middle of the drawing.</param>
    internal static SceneObject Art(
        this SceneObject on,
        string art,
        string? state = null,
        float width = 0,
        Vector2 at = default
    )
    {
        var thing = on.Picture(art, width, at.X, at.Y);
        if (state is not null)
            thing.Need<Sprite>().State = state;
        return thing;
    }
}
