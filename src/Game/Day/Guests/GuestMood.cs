namespace Kettlorum.Game.Day;

/// <summary>The faces of a guest who waits, from the worst to the best. Who is angry from the start never gets beyond the first.</summary>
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
    /// <summary>The moods as drawings and motions call them.</summary>
    static readonly string[] names = [.. Enum.GetNames<GuestMood>().Select(static name => name.ToLowerInvariant())];

    public static string Name(this GuestMood mood) => names[(int)mood];

    /// <param name="share">Of his patience that is left.</param>
    public static GuestMood At(float share) => (GuestMood)Math.Clamp((int)MathF.Ceiling(share * 5) - 1, 0, 4);

    /// <summary>What shows on a face: nobody looks better than his patience level lets him.</summary>
    public static GuestMood Worse(GuestMood mood, int patience_level) =>
        (GuestMood)Math.Min((int)mood, Math.Max(0, patience_level));
}
