namespace Kettlorum.Game.Core;

/// <summary>Tells the whole game that something was unlocked: shops, machines and power-ups react, whoever gave it.</summary>
public static class TrackerEventManager
{
    public const string OUTFIT_ID = "OUTFITS";
    public const string EXTRA_TIME_ID = "EXTRATIME";
    public const string DANCE_ID = "DANCE";
    public const string FOODTRUCK_BATTLEPASS_ID = "FTR_BATTLE_PASS";
    public const string UNLOCK_STATE = "UNLOCK_STATE";
    public const string UPDATE_STATE = "UPDATE_STATE";

    /// <summary>What it is about, and what happened to it.</summary>
    public static event Action<string, string>? OnTrackerEvent;

    /// <summary>Tells those who follow an event. The name lost its spelling long ago.</summary>
    public static void ExcecuteEvent(string eventID, string stateID) =>
        OnTrackerEvent.TellEach(follower => follower(eventID, stateID));
}
