namespace Kettlorum.Game.Accounts;

/// <summary>The system's notifications, which reach the player while the game is in the background.</summary>
public interface ICalls
{
    /// <summary>
    /// True if notifications are really shown on this system. Only then do the settings offer a switch for them.
    /// </summary>
    bool IsHeard => false;

    /// <summary>Schedules a notification, replacing any earlier one with the same id.</summary>
    void Plan(string id, string title, string text, uint colour, DateTime at);

    void Cancel(string id);
}

/// <summary>Writes notifications to the log, for systems that can't show any.</summary>
sealed class CallsLog : ICalls
{
    public bool IsHeard { get; init; }

    public void Plan(string id, string title, string text, uint colour, DateTime at) =>
        MyLogger.Log($"{at:u} notification planned: {title}: {text}");

    public void Cancel(string id) => MyLogger.Log($"{id}: notification cancelled");
}
