namespace Kettlorum.Game;

/// <summary>The street at opening time, with the game's name: what is seen until the game is ready.</summary>
static class BootPicture
{
    /// <summary>Where the bar lies, and what is written above and below it.</summary>
    internal const float BarY = -226, LineY = -292;

    internal static Label Build(SceneObject root, string text)
    {
        root.Child("street").Add(new Backdrop("interface/map/boot"));
        root.Box()
            .Picture("interface/map/title", 640).Tie(top: 40)
            .Show(text, 26).At(0, BarY + 70).Keep(out Label label);
        return label;
    }
}
