namespace Kettlorum.Game.Accounts;

public sealed partial class ConnectionManager
{
    /// <summary>
    /// Tells the player that the connection is lost. The callback is called when they've closed the message.
    /// </summary>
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
