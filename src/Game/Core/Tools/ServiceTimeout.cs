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
    public static IEnumerator<object?> WaitFor(Task response, float seconds = UsualSeconds)
    {
        var deadline = Time.RealNow + seconds;
        while (!response.IsCompleted && Time.RealNow < deadline)
            yield return null;
    }

    /// <summary>Returns the reason why there is no response.</summary>
    public static string Reason(this Task response) =>
        response.Exception is { } exception
            ? string.Join("; ", exception.Flatten().InnerExceptions.Select(static inner => inner.Message))
            : "no answer";
}
