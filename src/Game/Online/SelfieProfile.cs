namespace Kettlorum.Game;

/// <summary>Portraits of those who play against each other. So far nobody does.</summary>
public static class SelfieProfile
{
    public static void TakeSelfie(OmniPlayer player) { }

    /// <param name="id">Of the seat.</param>
    public static Picture? GetSelfie(string id) => null;
}
