namespace Kettlorum.Game.Core;

/// <summary>
/// Waits for an answer from outside the game, with a timeout. A service that doesn't answer has failed, just like one
/// that refuses.
/// </summary>
public static class ServiceTimeout
{
    public const float UsualSeconds = 30;

    /// <summary>
    /// Makes a coroutine wait until the answer is there, or the time is up. If the answer is already there, no frame is
    /// lost.
    /// </summary>
    public static IEnumerator<object?> WaitFor(Task answer, float seconds = UsualSeconds)
    {
        var until = Time.RealNow + seconds;
        while (!answer.IsCompleted && Time.RealNow < until)
            yield return null;
    }

    /// <summary>Returns the reason why there is no answer.</summary>
    public static string Reason(this Task answer) =>
        answer.Exception is { } fault
            ? string.Join("; ", fault.Flatten().InnerExceptions.Select(static inner => inner.Message))
            : "no answer";
}
