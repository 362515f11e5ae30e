namespace Kettlorum.Game.Minigames;

/// <summary>A prize in the tables of the games.</summary>
/// <param name="id">The type of the prize, as in <see cref="GamePrizes"/>.</param>
/// <param name="ammount">The amount, as in <see cref="GamePrizes"/>.</param>
public sealed record MiniGameProgressBarRewardDTO(string id, int ammount)
{
    /// <summary>
    /// Puts the prize into the chest of the mini-games. The caller should give it at once, and can show it later.
    /// </summary>
    internal PopupClaimPrizeDTO Pack() =>
        new() { has_minigame_chest = true, Prizes = [.. GamePrizes.Of(id, ammount, TrackingAnalManager.SOURCE_EVENT)] };
}
