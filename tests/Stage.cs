namespace Kettlorum.Tests;

/// <summary>
/// An empty game for one test. Frames only pass when the test plays them, and an error in the log fails the test.
/// </summary>
public abstract class Stage : IDisposable
{
    readonly List<string> errors = [];

    protected ManualClock Calendar { get; } = new(new DateTimeOffset(2026, 5, 4, 9, 0, 0, TimeSpan.Zero));

    protected Stage()
    {
        Loop.Reset();
        Clock.Source = Calendar;
        Preferences.Player = new(store: null);
        Locale.Name = "en";
        Log.Written += Note;
    }

    void Note(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            errors.Add(message);
    }

    /// <summary>Lets time pass, in frames of a sixtieth of a second.</summary>
    protected void Play(float seconds)
    {
        for (var left = seconds; left > 1e-4f; left -= 1 / 60f)
        {
            Calendar.Advance(TimeSpan.FromSeconds(1 / 60.0));
            Loop.RunFrame(Math.Min(left, 1 / 60f));
        }
    }

    protected static void Frame(float seconds = 1 / 60f) => Loop.RunFrame(seconds);

    /// <summary>
    /// Checks that code that runs in every frame allocates no memory. The code gets three tries: when a garbage
    /// collection starts on another thread, the whole allocation buffer of this thread counts as allocated.
    /// </summary>
    protected static void LeavesNoGarbage(Action action)
    {
        action(); // In the first call, buffers grow to the size they need.
        var least = long.MaxValue;
        for (var attempts = 0; attempts < 3 && least > 0; attempts++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, least);
    }

    /// <summary>Checks that the test has caused a certain error, and stops that error from failing the test.</summary>
    protected void ExpectError(string part)
    {
        var found = errors.Find(error => error.Contains(part));
        Assert.True(found is not null, $"No error contains '{part}'. Logged errors: {string.Join(" | ", errors)}");
        errors.Remove(found);
    }

    public virtual void Dispose()
    {
        Log.Written -= Note;
        Loop.Reset();
        Assert.True(errors.Count == 0, string.Join('\n', errors));
    }
}
