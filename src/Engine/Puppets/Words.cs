namespace Kettlorum.Engine;

/// <summary>
/// The names that an animation sets for one <see cref="Sign"/>, such as those of faces. Each is valid until the next
/// one is set.
/// </summary>
sealed class Words((float At, string Word)[] keys, float seconds, bool loops)
{
    internal string? At(double time)
    {
        var moment =
            seconds == 0 ? 0
            : loops ? (time % seconds + seconds) % seconds
            : Math.Clamp(time, 0, seconds);
        // Before the first name of a loop, the last name of the previous cycle is still valid.
        var current = loops ? keys[^1].Word : null;
        foreach (var (at, word) in keys)
            if (at <= moment)
                current = word;
        return current;
    }
}
