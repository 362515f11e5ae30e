namespace Kettlorum.Game.Minigames;

/// <summary>A prize in the content files of the mini-games.</summary>
/// <param name="id">The type of the prize, as in <see cref="GamePrizes"/>.</param>
/// <param name="ammount">The amount, as in <see cref="GamePrizes"/>.</param>
public sealed record MiniGameProgressBarRewardDTO(string id, int ammount)
{
    /// <summary>
    /// Converts this to a prize that comes out of the chest of the mini-games. The caller should give it to the player
    /// immediately, and can show it later.
    /// </summary>
    internal PopupClaimPrizeDTO Pack() =>
        new() { has_minigame_chest = true, Prizes = [.. GamePrizes.Of(id, ammount, TrackingAnalManager.SOURCE_EVENT)] };
}
