namespace Kettlorum.Game.Interface;

/// <summary>The few colours that the kit sets in code. All others are in its pictures.</summary>
static class Palette
{
    /// <summary>Body text.</summary>
    internal static readonly Color Espresso = Color.Hex("#4B2A2F");

    /// <summary>The background of body text.</summary>
    internal static readonly Color Paper = Color.Hex("#FFF3DC");

    /// <summary>Money and other things that the player gains.</summary>
    internal static readonly Color Butter = Color.Hex("#FFD66B");

    /// <summary>The outline of display text, on enabled and on disabled controls.</summary>
    internal static readonly Color Plum = Color.Hex("#3E2340");
    internal static readonly Color FadedPlum = Color.Hex("#8A7585");

    /// <summary>The sky on the maps.</summary>
    internal static readonly Color Sky = Color.Hex("#8ED3F7");

    /// <summary>On the map of cafes: the sea around the countries, and the haze behind them.</summary>
    internal static readonly Color Sea = Color.Hex("#4FB1EC");
    internal static readonly Color Haze = Color.Hex("#B5E4FB");

    /// <summary>
    /// For things that are locked or disabled: the colour of their numbers, and the translucent layer over their
    /// pictures.
    /// </summary>
    internal static readonly Color Asleep = Color.Hex("#F1E8F0");
    internal static readonly Color Slumber = Color.Hex("#C6B5C4").Fade(.55f);

    /// <summary>The highlight on a control on hover.</summary>
    internal static readonly Color Light = Color.White.Fade(.1f);

    /// <summary>
    /// Darkens the screen behind popups. <see cref="Plum"/> isn't used for this, because it would make green hills look
    /// brown.
    /// </summary>
    internal static readonly Color Dim = Color.Hex("#2C1E50");

    internal const float PopupDim = .55f;
    internal const float RewardDim = .85f;
}
