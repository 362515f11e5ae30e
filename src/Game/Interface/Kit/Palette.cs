namespace Kettlorum.Game.Interface;

/// <summary>The few colours that the kit sets by itself; all others are in its pictures.</summary>
static class Palette
{
    /// <summary>Reading text.</summary>
    internal static readonly Color Espresso = Color.Hex("#4B2A2F");

    /// <summary>What reading text stands on.</summary>
    internal static readonly Color Paper = Color.Hex("#FFF3DC");

    /// <summary>Money and gains.</summary>
    internal static readonly Color Butter = Color.Hex("#FFD66B");

    /// <summary>Around display text on what can be used, and on what cannot.</summary>
    internal static readonly Color Plum = Color.Hex("#3E2340");
    internal static readonly Color FadedPlum = Color.Hex("#8A7585");

    /// <summary>The sky over every map.</summary>
    internal static readonly Color Sky = Color.Hex("#8ED3F7");

    /// <summary>Around every country, and far behind them.</summary>
    internal static readonly Color Sea = Color.Hex("#4FB1EC");
    internal static readonly Color Haze = Color.Hex("#B5E4FB");

    /// <summary>Numbers on what is still locked, and what lies over its picture.</summary>
    internal static readonly Color Asleep = Color.Hex("#F1E8F0");
    internal static readonly Color Slumber = Color.Hex("#C6B5C4").Fade(.55f);

    /// <summary>What lies over the thing that the mouse points at.</summary>
    internal static readonly Color Light = Color.White.Fade(.1f);

    /// <summary>What darkens the screen behind popups. Plum would turn green hills brown.</summary>
    internal static readonly Color Dim = Color.Hex("#2C1E50");

    internal const float PopupDim = .55f;
    internal const float RewardDim = .85f;
}
