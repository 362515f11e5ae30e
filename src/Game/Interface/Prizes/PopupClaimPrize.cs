namespace Kettlorum.Game;

/// <summary>Shows what the player has won, on cards out of a chest.</summary>
public partial class PopupClaimPrize : UiPopup, IPopupClaimCallback
{
    public static class ChestType
    {
        public const int Bronze = 0, Silver = 1, Gold = 2, Other = 3;
    }

    public Action? onClaim { get; set; }

    /// <inheritdoc cref="PopupClaimPrizeDTO.Show"/>
    /// <param name="package">All that is won.</param>
    public static void CreateSequence(PopupClaimPrizeDTO package, Action<IPopupClaimCallback?>? onPopupShowing = null, bool save_on_cloud = true) =>
        package.Show(onPopupShowing ?? (static _ => { }), save_on_cloud);

    /// <summary>To be filled before it starts.</summary>
    public virtual void SetData(PopupClaimPrizeDTO package, bool save_on_cloud = true) => package.Pay();
}

/// <summary>The same out of a lucky bag.</summary>
public sealed class PopupClaimPrizePack : PopupClaimPrize
{
    public static class DideruType
    {
        public const int Blue = 0, Purple = 1, Gold = 2, Purple_NY22 = 3, Gold_NY22 = 4;
    }
}
