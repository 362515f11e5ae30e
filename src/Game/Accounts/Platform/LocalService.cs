namespace Kettlorum.Game.Accounts;

/// <summary>
/// How a stand-in responds to requests. In the game, it's always <see cref="SimulatedResponse.Answers"/>. Tests use the
/// others.
/// </summary>
public enum SimulatedResponse
{
    Answers,
    Refuses,
    NeverAnswers,
}

/// <summary>The base class of services that are simulated on this machine.</summary>
public abstract class LocalService
{
    public SimulatedResponse ResponseMode { get; set; }

    protected Task<T> Answer<T>(Func<T> work)
    {
        if (ResponseMode == SimulatedResponse.NeverAnswers)
            return new TaskCompletionSource<T>().Task;
        try
        {
            return ResponseMode == SimulatedResponse.Answers
                ? Task.FromResult(work())
                : throw new InvalidOperationException("The simulated service refuses all requests.");
        }
        catch (Exception exception)
        {
            return Task.FromException<T>(exception);
        }
    }

    /// <summary>Saves a text. If that fails, restores the old text and throws.</summary>
    internal static bool SaveText(Preferences storage, string key, string text)
    {
        var old = storage.Text(key);
        storage.Set(key, text);
        if (storage.Save())
            return true;
        storage.Set(key, old);
        throw new IOException($"Can't save '{key}', so it keeps its old value.");
    }
}
