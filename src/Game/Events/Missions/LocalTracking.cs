namespace Kettlorum.Game;

/// <summary>Counts for the player's missions. So far nobody has any.</summary>
public static class LocalTracking
{
    /// <summary>The name of a count: what is counted, and where.</summary>
    public static string GetChecksum(string track_id, Parameters? parameters = null) => track_id;

    public static void Register_AddValue(string checksum, float value) { }
    public static void Register_SetValue(string checksum, float value) { }

    public static bool HasClaimableMissions() => false;

    internal static void BeginAnew() { }
}
