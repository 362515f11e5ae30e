namespace Kettlorum.Game.Accounts;

/// <summary>
/// What the server has answered, by name. What is missing leaves a field as it was; what is of another kind makes the whole answer
/// unreadable, and the call has failed.
/// </summary>
public sealed class Reply(IReadOnlyDictionary<string, object?> fields)
{
    /// <summary>An answer that is such a map.</summary>
    public static Reply Of(object? answer) => new(Need<IReadOnlyDictionary<string, object?>>(answer));

    /// <summary>An answer that is a list of them. An empty place stays one.</summary>
    public static List<T?> ListOf<T>(object? answer, Func<Reply, T> read)
        where T : class =>
        [.. Need<IEnumerable<object?>>(answer).Select(entry => entry is null ? null : read(Of(entry)))];

    /// <summary>Servers count further than we do: the lower half of a number is taken.</summary>
    public int Whole(string name, int missing = 0) =>
        fields.TryGetValue(name, out var value) ? unchecked((int)Need<long>(value)) : missing;

    /// <summary>All of it, for spans of time.</summary>
    public long Long(string name) => Need<long>(fields.GetValueOrDefault(name, 0L));

    /// <summary>A whole number, for which an empty field stands for 0.</summary>
    public int WholeOr0(string name) => fields.GetValueOrDefault(name) is null ? 0 : Whole(name);

    public float Real(string name, float missing = 0) =>
        !fields.TryGetValue(name, out var value) ? missing
        : value is long whole ? whole
        : (float)Need<double>(value);

    public string Text(string name) => fields.GetValueOrDefault(name) is { } value ? Need<string>(value) : "";

    public bool Flag(string name) => fields.TryGetValue(name, out var value) && Need<bool>(value);

    public object? this[string name] => fields.GetValueOrDefault(name);

    /// <summary>What an answer says that only confirms.</summary>
    public bool Success => Need<bool>(this["success"]);

    static T Need<T>(object? value) =>
        value is T sound
            ? sound
            : throw new InvalidDataException($"The server has sent {value ?? "nothing"} in place of {typeof(T).Name}.");
}

public static class Replies
{
    /// <summary>The server has heard the question, be it that it refuses.</summary>
    public static bool IsHeard(this Task reply) =>
        reply.IsCompletedSuccessfully || reply.Exception?.InnerException is InvalidDataException;

    /// <summary>Reads an answer. Whatever is wrong with it is noted, and what was known before stays.</summary>
    public static T? Understand<T>(this Task<object?> reply, OperationStatus status, Func<object?, T> read)
    {
        try
        {
            return reply.IsCompletedSuccessfully ? read(reply.Result) : throw new IOException(reply.Reason());
        }
        catch (Exception fault)
        {
            Tracking.Log(fault.Message);
            status.SetStatus(false, OperationStatus.ECode.InternalError);
            return default;
        }
    }
}
