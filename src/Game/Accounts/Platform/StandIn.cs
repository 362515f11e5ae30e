namespace Kettlorum.Game;

/// <summary>How a stand-in meets a question. Players only ever meet the first; tests choose.</summary>
public enum Mood { Answers, Refuses, KeepsSilent }

/// <summary>A service that lives on this machine.</summary>
public abstract class StandIn
{
    public Mood Mood { get; set; }

    protected Task<T> Answer<T>(Func<T> work)
    {
        if (Mood == Mood.KeepsSilent) return new TaskCompletionSource<T>().Task;
        try { return Mood == Mood.Answers ? Task.FromResult(work()) : throw new InvalidOperationException("The service is out of order."); }
        catch (Exception fault) { return Task.FromException<T>(fault); }
    }

    /// <summary>Keeps a text, or tells that it could not.</summary>
    protected static bool Keep(Preferences storage, string key, string text)
    {
        storage.Set(key, text);
        return storage.Save() ? true : throw new IOException($"'{key}' could not be written.");
    }
}
