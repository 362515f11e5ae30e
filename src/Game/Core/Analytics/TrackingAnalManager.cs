/*
 * Passes the cloud user id on to Tracking as the analytics user id, through an instance held in
 * PerGame.
 */
namespace Kettlorum.Game;

/// <summary>Tells analytics what happens in the game.</summary>
public sealed partial class TrackingAnalManager
{
    static readonly PerGame<TrackingAnalManager> instance = new(static () => new());

    public static TrackingAnalManager Instance => instance.Value;

    public void SetUserProfile(string cloudUserId, string cloudUserName) => Tracking.SetUserId(cloudUserId);
}
