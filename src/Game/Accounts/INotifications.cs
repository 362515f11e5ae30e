namespace Kettlorum.Game.Accounts;

/// <summary>The system's notifications, which reach the player while the game is in the background.</summary>
public interface INotifications
{
    /// <summary>
    /// True if notifications are really shown on this system. Only then do the settings offer a switch for them.
    /// </summary>
    bool CanShow => false;

    /// <summary>Schedules a notification, replacing any earlier one with the same id.</summary>
    void Schedule(string id, string title, string text, uint colour, DateTime at);

    void Cancel(string id);
}

/// <summary>Writes notifications to the log, for systems that can't show any.</summary>
sealed class NotificationLog : INotifications
{
    public bool CanShow { get; init; }

    public void Schedule(string id, string title, string text, uint colour, DateTime at) =>
        MyLogger.Log($"{at:u} notification planned: {title}: {text}");

    public void Cancel(string id) => MyLogger.Log($"{id}: notification cancelled");
}
