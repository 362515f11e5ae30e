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
    const float Tails = 112;
    const float Air = 58;

    /// <summary>The width of a panel's corner, where its close button is.</summary>
    const float Corner = 50;

    /// <summary>
    /// The greatest width of the ribbon, however wide the panel is. Only a long title makes it wider.
    /// </summary>
    const float WidestWithoutNeed = 560;

    /// <summary>The letter sizes of normal and of long titles, as fractions of the ribbon's height.</summary>
    const float Letters = .455f;
    const float SmallLetters = .38f;

    readonly SceneObject panel;
    readonly NineSprite band;
    readonly Label label;

    internal Ribbon(SceneObject panel, SceneObject place, Words title)
    {
        this.panel = panel;
        band = place.Nine("ribbon", 0, place.Size.Y);
        label = place.Display(title, MathF.Round(place.Size.Y * Letters), y: place.Size.Y * .09f);
        label.Dances = label.Shrinks = true;
        var round = panel.Size.X + 12;
        if (Fit(round) > panel.Size.X * .8f)
            band.Object.Size = new(round, place.Size.Y);
    }

    /// <summary>Leaves the corners of the panel free, with smaller letters if necessary.</summary>
    internal void LeaveCorners() => Fit(panel.Size.X - 2 * Corner);

    float Fit(float most)
    {
        label.MaxWidth = 0;
        if (label.TextSize.X > most - Tails)
            label.LetterSize = MathF.Round(band.Object.Size.Y * SmallLetters);
        label.MaxWidth = most - Tails;
        var width = Math.Clamp(
            label.PreferredSize.X + Tails + Air,
            Math.Min(panel.Size.X * .7f, WidestWithoutNeed),
            most
        );
        band.Object.Size = band.Object.Size with { X = width };
        return width;
    }
}
