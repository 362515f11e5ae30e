namespace Kettlorum.Game.Minigames;

/// <summary>
/// The saved state of a game against the snowman. The player has paid for it, and can finish it on another day.
/// </summary>
public sealed class PokerRound
{
    /// <summary>The index of the stocking at stake.</summary>
    public int Pack { get; set; }

    /// <summary>How many stockings of this kind are at stake. The player has paid for each.</summary>
    public int Stakes { get; set; } = 1;

    /// <summary>True for the player's very first game, in which all cards are fixed.</summary>
    public bool IsTuto { get; set; }

    /// <summary>The IDs of the player's cards. Empty if there is no game.</summary>
    public List<string> Player { get; set; } = [];

    /// <summary>The IDs of the snowman's cards. Empty if there is no game.</summary>
    public List<string> Bot { get; set; } = [];

    internal bool IsOn => Player.Count > 0;
}
