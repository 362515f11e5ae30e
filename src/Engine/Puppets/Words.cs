namespace Kettlorum.Engine;

/// <summary>
/// The words that an animation sets for one <see cref="Sign"/>. Each is valid until the next one is set.
/// </summary>
sealed class Words((float At, string Word)[] keys, float seconds, bool loops)
{
    internal string? At(double time)
    {
        var moment =
            seconds == 0 ? 0
            : loops ? (time % seconds + seconds) % seconds
            : Math.Clamp(time, 0, seconds);
        // Before its first word, a loop still has the last word of the previous cycle.
        var said = loops ? keys[^1].Word : null;
        foreach (var (at, word) in keys)
            if (at <= moment)
                said = word;
        return said;
    }
}
