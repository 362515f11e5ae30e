namespace Kettlorum.Game;

/// <summary>Knows what is worth calling the player for. So far nothing is.</summary>
public sealed class NotificationManager : GenericNotificationManager
{
    /// <summary>Plans all calls anew.</summary>
    public void PushNotifications() { }

    /// <summary>Plans to call the player when his next cafe is built.</summary>
    public void PushCafeOpenedNotification() { }
}
