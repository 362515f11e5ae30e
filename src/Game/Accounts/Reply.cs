namespace Kettlorum.Game.Accounts;

/// <summary>
/// A server's answer: a map whose values are read by name. A missing value is read as a default. A value of the wrong
/// type throws an exception, which makes the whole call fail.
/// </summary>
public sealed class Reply(IReadOnlyDictionary<string, object?> fields)
{
    /// <summary>Reads an answer that consists of one map.</summary>
    public static Reply Of(object? answer) => new(Require<IReadOnlyDictionary<string, object?>>(answer));

    /// <summary>Reads an answer that is a list of maps. Null entries stay null.</summary>
    public static List<T?> ListOf<T>(object? answer, Func<Reply, T> read)
        where T : class =>
        [.. Require<IEnumerable<object?>>(answer).Select(entry => entry is null ? null : read(Of(entry)))];

    /// <summary>Reads a whole number. The server sends 64 bits, of which only the lower 32 are kept.</summary>
    public int Int(string name, int fallback = 0) =>
        fields.TryGetValue(name, out var value) ? unchecked((int)Require<long>(value)) : fallback;

    /// <summary>Reads a whole number with all its 64 bits, as needed for durations.</summary>
    public long Long(string name) => Require<long>(fields.GetValueOrDefault(name, 0L));

    /// <summary>Reads a whole number that can also be sent as null, which counts as 0.</summary>
    public int IntOrZero(string name) => fields.GetValueOrDefault(name) is null ? 0 : Int(name);

    public float Float(string name, float fallback = 0) =>
        !fields.TryGetValue(name, out var value) ? fallback
        : value is long whole ? whole
        : (float)Require<double>(value);

    public string Text(string name) => fields.GetValueOrDefault(name) is { } value ? Require<string>(value) : "";

    public bool Flag(string name) => fields.TryGetValue(name, out var value) && Require<bool>(value);

    public object? this[string name] => fields.GetValueOrDefault(name);

    /// <summary>True if the server reports success. Only for answers that contain nothing else.</summary>
    public bool Success => Require<bool>(this["success"]);

    static T Require<T>(object? value) =>
        value is T typed
            ? typed
            : throw new InvalidDataException(
                $"The server's answer contains {value ?? "nothing"} where a value of type {typeof(T).Name} is expected."
            );
}

public static class Replies
{
    /// <summary>Returns true if the server has received the request, even if it rejected it.</summary>
    public static bool HasArrived(this Task reply) =>
        reply.IsCompletedSuccessfully || reply.Exception?.InnerException is InvalidDataException;

    /// <summary>
    /// Reads an answer. If the call failed or the answer is invalid, logs the error, marks the status as failed and
    /// returns the default value. The caller can then keep its previous values.
    /// </summary>
    public static T? ReadAnswer<T>(this Task<object?> reply, OperationStatus status, Func<object?, T> read)
    {
        try
        {
            return reply.IsCompletedSuccessfully ? read(reply.Result) : throw new IOException(reply.Reason());
        }
        catch (Exception exception)
        {
            Tracking.Log(exception.Message);
            status.SetStatus(false, OperationStatus.ECode.InternalError);
            return default;
        }
    }
}
