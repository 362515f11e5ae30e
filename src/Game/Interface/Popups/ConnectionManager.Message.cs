namespace Kettlorum.Game.Accounts;

public sealed partial class ConnectionManager
{
    /// <summary>Tells the player, and calls back when he has closed the message.</summary>
    public void ShowLostConnection(Action? callback = null) =>
        PopupManager.instance.ShowPopup(
            PopupId.Message,
            popup =>
            {
                if (popup?.Get<PopupMessage>() is { } message)
                    message.SetData("error_title", new("bm_error_network"), callback: callback);
                else
                    callback?.Invoke();
            }
        );
}
