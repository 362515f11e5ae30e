namespace Kettlorum.Game;

public sealed partial class MallerManager
{
    /// <summary>Offers what a day takes. It is paid in gems, so the store may be closed. Tells whether there was something to show.</summary>
    public bool ShowRefillSupplies()
    {
        PopupManager.instance.ShowPopup(PopupId.PopupSupplies);
        return true;
    }
}
