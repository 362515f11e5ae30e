namespace Kettlorum.Game;

/// <summary>A hand at something that the player may not have noticed. Where there is a text by its name, it says why.</summary>
static class HelpBubble
{
    const float TextWidth = 210, TextAbove = 62;

    internal static void Build(SceneObject root)
    {
        // Each desk has a help of its own, and all of them say the same.
        var text = root.Name.TrimEnd("_0123456789".ToCharArray());
        if (LocalizationManager.instance.Identifiers.Contains(text)) root.Box().Tooltip(text, TextWidth).At(0, TextAbove);
        PointingHand.BuildTapping(root);
    }
}
