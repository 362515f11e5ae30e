namespace Kettlorum.Game.Minigames;

/// <summary>A prize on the way through a game.</summary>
/// <param name="id">What it is, as <see cref="GamePrizes"/> know it.</param>
/// <param name="ammount">How much of it.</param>
public sealed record MiniGameProgressBarRewardDTO(string id, int ammount)
{
    /// <summary>In the chest of the games. Whoever hands it out gives it at once, and shows it when its time has come.</summary>
    internal PopupClaimPrizeDTO Pack() =>
        new() { has_minigame_chest = true, Prizes = [.. GamePrizes.Of(id, ammount, TrackingAnalManager.SOURCE_EVENT)] };
}
