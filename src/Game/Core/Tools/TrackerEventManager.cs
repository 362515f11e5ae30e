namespace Kettlorum.Game.Core;

/// <summary>
/// Notifies the whole game that something has been unlocked. Shops, machines and power-ups react to that, wherever it
/// came from.
/// </summary>
public static class TrackerEventManager
{
    public const string OUTFIT_ID = "OUTFITS";
    public const string EXTRA_TIME_ID = "EXTRATIME";
    public const string DANCE_ID = "DANCE";
    public const string FOODTRUCK_BATTLEPASS_ID = "FTR_BATTLE_PASS";
    public const string UNLOCK_STATE = "UNLOCK_STATE";
    public const string UPDATE_STATE = "UPDATE_STATE";

    /// <summary>Raised with the id of what has been unlocked or updated, and which of the two it was.</summary>
    public static event Action<string, string>? OnTrackerEvent;

    /// <summary>Raises <see cref="OnTrackerEvent"/>. The misspelt name has to stay.</summary>
    public static void ExcecuteEvent(string eventID, string stateID) =>
        OnTrackerEvent.Raise(handler => handler(eventID, stateID));
}
