namespace Kettlorum.Game.Interface;

/// <summary>The band across a panel's upper edge. It is either clearly shorter than the panel, or goes round it.</summary>
sealed class Ribbon
{
    /// <summary>What the band is longer than its text: the tails, and some air.</summary>
    const float Tails = 112;
    const float Air = 58;

    /// <summary>Where a panel's way out is.</summary>
    const float Corner = 50;

    /// <summary>A wide panel needs no wider band.</summary>
    const float WidestWithoutNeed = 560;

    /// <summary>Shares of the band's height. Long titles are written smaller from the first.</summary>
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

    /// <summary>Keeps clear of the corners, if need be with smaller letters.</summary>
    internal void LeaveCorners() => Fit(panel.Size.X - 2 * Corner);

    float Fit(float most)
    {
        label.MostWidth = 0;
        if (label.TextSize.X > most - Tails)
            label.LetterSize = MathF.Round(band.Object.Size.Y * SmallLetters);
        label.MostWidth = most - Tails;
        var width = Math.Clamp(
            label.PreferredSize.X + Tails + Air,
            Math.Min(panel.Size.X * .7f, WidestWithoutNeed),
            most
        );
        band.Object.Size = band.Object.Size with { X = width };
        return width;
    }
}
