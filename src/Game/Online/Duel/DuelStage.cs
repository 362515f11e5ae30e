namespace Kettlorum.Game.Online;

/// <summary>
/// The stage in front of the duel tent, which the lobby and the results share: blue on the player's side, pink on the
/// rival's.
/// </summary>
static class DuelStage
{
    const string Art = "interface/duel/";

    /// <summary>
    /// Converts a point on the stage's drawing, measured from the upper left corner, to the interface's coordinates.
    /// </summary>
    internal static Vector2 At(float x, float y) => new(x - 569, 320 - y);

    /// <summary>Places a picture by its upper left corner, in the coordinates of <see cref="At"/>.</summary>
    internal static SceneObject Put(this SceneObject parent, string art, float x, float y, float scale = 1)
    {
        var picture = parent.Picture(art.Contains('/') ? art : Art + art);
        picture.Size *= scale;
        picture.Position = At(x, y) + new Vector2(picture.Size.X, -picture.Size.Y) / 2;
        return picture;
    }

    /// <summary>Adds a white plate for a name.</summary>
    internal static Label Plate(this SceneObject parent, float width, float height, float x, float y, float letters)
    {
        var face = parent.Nine("plate", width, height, x, y).Object;
        var name = face.Read("", letters, y: 2).Fit(width - 28);
        return name;
    }

    /// <summary>Adds a number beside an icon.</summary>
    internal static Label Figure(
        this SceneObject parent,
        string icon,
        float width,
        float x,
        float y,
        float letters = 20
    )
    {
        var face = parent.Nine("currency", width, 38, x, y).Object;
        face.Picture(icon, 42, 4 - width / 2, 1);
        return face.Display("", letters, 12, 1).Fit(width - 36);
    }
}
