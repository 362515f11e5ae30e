namespace Kettlorum.Game.Minigames;

/// <summary>A game with the snowman that is paid for and not over: his cards and the player's lie there, also tomorrow.</summary>
public sealed class PokerRound
{
    /// <summary>The stocking that they play for, from 0 on.</summary>
    public int Pack { get; set; }

    /// <summary>How many stockings of this kind lie on the table. Each was paid for.</summary>
    public int Stakes { get; set; } = 1;

    /// <summary>The first game ever, in which all cards are known.</summary>
    public bool IsTuto { get; set; }

    /// <summary>The player's cards by their names. Empty while nobody plays.</summary>
    public List<string> Player { get; set; } = [];

    /// <inheritdoc cref="Player"/>
    public List<string> Bot { get; set; } = [];

    internal bool IsOn => Player.Count > 0;
}
