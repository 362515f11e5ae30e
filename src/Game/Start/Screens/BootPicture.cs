namespace Kettlorum.Game.Start;

/// <summary>The street at opening time, with the name of the game. It's shown until the game is ready.</summary>
static class BootPicture
{
    /// <summary>The position and the size of the progress bar, chosen to fit into the frame in the picture.</summary>
    static readonly (Vector2 Place, Vector2 Size) progress = (new(36, -242), new(498, 40));

    /// <summary>
    /// Builds the picture. Returns the line of text on it, and the box that contains everything in the picture.
    /// </summary>
    internal static (Label Text, Box Box) Build(SceneObject root, Words text)
    {
        var street = root.AddChild("street");
        street.Add(new Backdrop("interface/map/boot"));
        var box = street
            .Box()
            .Picture("interface/map/title", 800)
            .At(0, 172)
            .Display(text, 26)
            .At(0, -166)
            .Get(out Label label);
        return (label, box);
    }

    /// <summary>Builds the picture with a progress bar, and with another line of text below it.</summary>
    internal static (Label Text, Bar Bar, Label Line) BuildWithBar(SceneObject root, Words text)
    {
        var (label, box) = Build(root, text);
        box.Picture("interface/map/boot-bar", 608)
            .At(0, -240)
            .Bar(0, width: progress.Size.X, height: progress.Size.Y)
            .At(progress.Place.X, progress.Place.Y)
            .Get(out Bar bar)
            .Display("", 19)
            .At(0, -297)
            .Get(out Label line);
        return (label, bar, line);
    }
}
