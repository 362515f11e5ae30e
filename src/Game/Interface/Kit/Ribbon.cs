namespace Kettlorum.Game.Interface;

/// <summary>
/// The ribbon across a panel's top edge. It's either clearly narrower than the panel, or slightly wider, as if it were
/// wrapped around it.
/// </summary>
sealed class Ribbon
{
    /// <summary>
    /// How much wider the ribbon is than its text: the width of both tails, and some free space beside the text.
    /// </summary>
    const float TailsWidth = 112;
    const float TextMargin = 58;

    /// <summary>The width of a panel's corner, where its close button is.</summary>
    const float CornerWidth = 50;

    /// <summary>On a wide panel, the ribbon is no wider than this, unless a long title needs more room.</summary>
    const float MaxUsualWidth = 560;

    /// <summary>The letter sizes of normal and of long titles, as fractions of the ribbon's height.</summary>
    const float LetterScale = .455f;
    const float SmallLetterScale = .38f;

    readonly SceneObject panel;
    readonly NineSprite background;
    readonly Label label;

    internal Ribbon(SceneObject panel, SceneObject root, Words title)
    {
        this.panel = panel;
        background = root.Nine("ribbon", 0, root.Size.Y);
        label = root.Display(title, MathF.Round(root.Size.Y * LetterScale), y: root.Size.Y * .09f);
        label.Dances = label.Shrinks = true;
        var wrappingWidth = panel.Size.X + 12;
        if (Fit(wrappingWidth) > panel.Size.X * .8f)
            background.Object.Size = new(wrappingWidth, root.Size.Y);
    }

    /// <summary>Leaves the corners of the panel free, with smaller letters if necessary.</summary>
    internal void LeaveCorners() => Fit(panel.Size.X - 2 * CornerWidth);

    float Fit(float maxWidth)
    {
        label.MaxWidth = 0;
        if (label.TextSize.X > maxWidth - TailsWidth)
            label.LetterSize = MathF.Round(background.Object.Size.Y * SmallLetterScale);
        label.MaxWidth = maxWidth - TailsWidth;
        var width = Math.Clamp(
            label.PreferredSize.X + TailsWidth + TextMargin,
            Math.Min(panel.Size.X * .7f, MaxUsualWidth),
            maxWidth
        );
        background.Object.Size = background.Object.Size with { X = width };
        return width;
    }
}
