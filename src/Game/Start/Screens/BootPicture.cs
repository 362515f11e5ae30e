namespace Kettlorum.Game.Start;

/// <summary>The street at opening time, with the game's name: what is seen until the game is ready.</summary>
static class BootPicture
{
    /// <summary>The hollow in the kettle's frame that the bar fills.</summary>
    static readonly (Vector2 Place, Vector2 Size) progress = (new(36, -242), new(498, 40));

    /// <summary>Gives the line of text above the bar, and the box to which all on the picture belongs.</summary>
    internal static (Label Text, Box Box) Build(SceneObject root, Words text)
    {
        var street = root.Child("street");
        street.Add(new Backdrop("interface/map/boot"));
        var box = street
            .Box()
            .Picture("interface/map/title", 800)
            .At(0, 172)
            .Display(text, 26)
            .At(0, -166)
            .Keep(out Label label);
        return (label, box);
    }

    /// <summary>Builds the picture with a bar, and a line below it.</summary>
    internal static (Label Text, Bar Bar, Label Line) BuildWithBar(SceneObject root, Words text)
    {
        var (label, box) = Build(root, text);
        box.Picture("interface/map/boot-bar", 608)
            .At(0, -240)
            .Bar(0, width: progress.Size.X, height: progress.Size.Y)
            .At(progress.Place.X, progress.Place.Y)
            .Keep(out Bar bar)
            .Display("", 19)
            .At(0, -297)
            .Keep(out Label line);
        return (label, bar, line);
    }
}
