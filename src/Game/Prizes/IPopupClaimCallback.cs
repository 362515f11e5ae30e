namespace Kettlorum.Game.Prizes;

/// <summary>A popup that shows prizes, and may be followed by others.</summary>
public interface IPopupClaimCallback
{
    /// <summary>
    /// Called when the player has taken all prizes, including those in the popups that follow. Add your callback with
    /// +=, because the popup may already have one.
    /// </summary>
    Action? onClaim { get; set; }
}
