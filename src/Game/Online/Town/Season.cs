namespace Kettlorum.Game.Online;

/// <summary>A period of a competition. Everybody starts each season without any points.</summary>
/// <param name="Number">The first season has the number 1.</param>
readonly record struct Season(int Number, DateTime Begins, TimeSpan Length)
{
    internal DateTime Ends => Begins + Length;

    internal long MillisecondsLeft => (long)(Ends - Clock.UtcNow).TotalMilliseconds;

    internal Season Before => new(Number - 1, Begins - Length, Length);

    /// <summary>
    /// Returns the season at a given moment. All seasons have the same length, and the first one starts on a given day.
    /// Moments before that day, which a wrong system clock can cause, belong to the first season.
    /// </summary>
    internal static Season At(DateTime moment, DateTime first, TimeSpan length)
    {
        var completed = (int)Math.Max(0, (moment - first).Ticks / length.Ticks);
        return new(completed + 1, first + completed * length, length);
    }
}
