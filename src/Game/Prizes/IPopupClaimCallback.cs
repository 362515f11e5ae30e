namespace Kettlorum.Game.Prizes;

/// <summary>A popup that may be the last of those that show what was won.</summary>
public interface IPopupClaimCallback
{
    /// <summary>When the player has seen all of it. Filling the popup may have put something here: add yours to it.</summary>
    Action? onClaim { get; set; }
}
