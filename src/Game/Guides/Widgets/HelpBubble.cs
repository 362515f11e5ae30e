namespace Kettlorum.Game;

/// <summary>A hand at something that the player may not have noticed. Where there is a text by its name, it says why.</summary>
static class HelpBubble
{
    const float TextWidth = 210, TextAbove = 40, Margin = 12;

    internal static void Build(SceneObject root)
    {
        // Each desk has a help of its own, and all of them say the same.
        var text = root.Name.TrimEnd("_0123456789".ToCharArray());
        if (LocalizationManager.instance.Identifiers.Contains(text)) Explain(root, text);
        PointingHand.BuildTapping(root);
    }

    /// <summary>Above a machine is only wall, but above a desk are guests and the next desk: there it hangs over the floor, beside the hand.</summary>
    static void Explain(SceneObject root, string text)
    {
        if (text == "help_coin") root.Bubble(on => on.Display(new(text), 17), TextWidth, toLeft: false, hangs: true).Position = new(66, -56);
        else
        {
            root.Box().Tooltip(new(text), TextWidth).At(Beside(root), TextAbove).Keep(out SceneObject tip);
            // However much there is to say, it stands on its tail.
            tip.Pivot = new(.5f, 0);
        }
    }

    /// <summary>To the right, so that the thing itself can still be seen, but never out of the picture.</summary>
    static float Beside(SceneObject root) => Math.Min(TextWidth / 2 + Margin, View.Size.X / 2 - Margin - TextWidth / 2 - root.WorldPosition.X);
}
