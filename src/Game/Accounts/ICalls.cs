namespace Kettlorum.Game.Accounts;

/// <summary>The system's notifications, for a player who is not looking at the game.</summary>
public interface ICalls
{
    /// <summary>Calls reach somebody, so he may want to switch them off.</summary>
    bool IsHeard => false;

    /// <summary>Plans a call, in place of one of the same name.</summary>
    void Plan(string id, string title, string text, uint colour, DateTime at);

    void Cancel(string id);
}

/// <summary>Nobody is called where the desktop has no service for it. The log tells what would have come.</summary>
sealed class CallsLog : ICalls
{
    public bool IsHeard { get; init; }

    public void Plan(string id, string title, string text, uint colour, DateTime at) =>
        MyLogger.Log($"{at:u} {title}: {text}");

    public void Cancel(string id) => MyLogger.Log($"{id} is not needed any more.");
}
