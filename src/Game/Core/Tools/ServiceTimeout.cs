namespace Kettlorum.Game.Core;

/// <summary>
/// Waits for a response from outside the game, with a timeout. A service that doesn't respond is treated like one that
/// has failed.
/// </summary>
public static class ServiceTimeout
{
    public const float UsualSeconds = 30;

    /// <summary>
    /// Makes a coroutine wait until the response has arrived, or the time is up. If the response has already arrived,
    /// the coroutine continues in the same frame.
    /// </summary>
    public static IEnumerator<object?> WaitFor(Task answer, float seconds = UsualSeconds)
    {
        var until = Time.RealNow + seconds;
        while (!answer.IsCompleted && Time.RealNow < until)
            yield return null;
    }

    /// <summary>Returns the reason why there is no response.</summary>
    public static string Reason(this Task answer) =>
        answer.Exception is { } fault
            ? string.Join("; ", fault.Flatten().InnerExceptions.Select(static inner => inner.Message))
            : "no answer";
}
