namespace Kettlorum.Game.Day;

/// <summary>
/// The moods of a waiting guest, from the worst to the best. A guest who is angry from the start always looks furious.
/// </summary>
public enum GuestMood
{
    Furious,
    Annoyed,
    Neutral,
    Happy,
    Delighted,
}

public static class GuestMoods
{
    /// <summary>The names of the moods in pictures and animations.</summary>
    static readonly string[] names = [.. Enum.GetNames<GuestMood>().Select(static name => name.ToLowerInvariant())];

    public static string Name(this GuestMood mood) => names[(int)mood];

    /// <param name="share">The fraction of the guest's patience that is left.</param>
    public static GuestMood FromPatience(float share) => (GuestMood)Math.Clamp((int)MathF.Ceiling(share * 5) - 1, 0, 4);

    /// <summary>The mood that a guest's face shows. The patience level limits how happy the face can look.</summary>
    public static GuestMood LimitByPatienceLevel(GuestMood mood, int patience_level) =>
        (GuestMood)Math.Min((int)mood, Math.Max(0, patience_level));
}
