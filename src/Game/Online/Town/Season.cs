namespace Kettlorum.Game.Online;

/// <summary>A span in which everybody begins at nothing.</summary>
/// <param name="Number">From 1.</param>
readonly record struct Season(int Number, DateTime Begins, TimeSpan Length)
{
    internal DateTime Ends => Begins + Length;

    internal long MillisecondsLeft => (long)(Ends - Clock.UtcNow).TotalMilliseconds;

    internal Season Before => new(Number - 1, Begins - Length, Length);

    /// <summary>Of seasons that follow each other from a day on, the one of this moment. A clock that is set back further finds the first.</summary>
    internal static Season At(DateTime moment, DateTime first, TimeSpan length)
    {
        var over = (int)Math.Max(0, (moment - first).Ticks / length.Ticks);
        return new(over + 1, first + over * length, length);
    }
}
