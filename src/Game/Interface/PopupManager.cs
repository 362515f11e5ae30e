namespace Kettlorum.Game;

/// <summary>Opens every popup of the game. So far it knows none.</summary>
public sealed class PopupManager : OnePerGame<PopupManager>
{
    /// <summary>Gives the popup, or null when there is none to show, to the caller who wants to fill it.</summary>
    public SceneObject? ShowPopup(PopupId id, Action<SceneObject?>? onPopupShowing = null)
    {
        onPopupShowing?.Invoke(null);
        return null;
    }
}
