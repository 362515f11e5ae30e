namespace Kettlorum.Game.Core;

/// <summary>Waiting for an answer from outside, but not for ever. A service that keeps silent has failed like one that says no.</summary>
public static class Patience
{
    public const float UsualSeconds = 30;

    /// <summary>A step for routines. An answer that is already there costs no frame.</summary>
    public static IEnumerator<object?> For(Task answer, float seconds = UsualSeconds)
    {
        var until = Time.RealNow + seconds;
        while (!answer.IsCompleted && Time.RealNow < until)
            yield return null;
    }

    /// <summary>Why there is no answer.</summary>
    public static string Reason(this Task answer) =>
        answer.Exception is { } fault
            ? string.Join("; ", fault.Flatten().InnerExceptions.Select(static inner => inner.Message))
            : "no answer";
}
