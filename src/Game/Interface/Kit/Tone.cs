namespace Kettlorum.Game;

/// <summary>What a press means.</summary>
public enum Tone
{
    /// <summary>Goes on or agrees. The next press of a screen is green and glows; there is only one.</summary>
    Green,

    /// <summary>Any other action, and money.</summary>
    Yellow,

    /// <summary>Closes, ends or deletes.</summary>
    Red,

    /// <summary>Opens a menu.</summary>
    Lilac,
}

/// <summary>What a bar measures.</summary>
public enum BarKind
{
    /// <summary>Progress and money.</summary>
    Butter,

    /// <summary>Patience and health.</summary>
    Mint,

    /// <summary>Settings and water.</summary>
    Sky,

    /// <summary>Combos.</summary>
    Berry,
}
