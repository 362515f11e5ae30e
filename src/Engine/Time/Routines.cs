namespace Kettlorum.Engine;

/// <summary>A condition for which a coroutine can wait.</summary>
public abstract class Wait
{
    /// <summary>Called once a frame. Returns true when the wait is over.</summary>
    protected internal abstract bool IsOver();

    /// <summary>Waits for this many seconds of game time.</summary>
    public static Wait Seconds(float seconds) => new Span(seconds, real: false);

    /// <summary>Waits for this many seconds of real time, which also passes during a pause.</summary>
    public static Wait RealSeconds(float seconds) => new Span(seconds, real: true);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    public static Wait While(Func<bool> condition) => new Condition(() => !condition());

    /// <summary>
    /// Waits until the end of the frame, when everything has moved and been laid out, but nothing has been drawn yet.
    /// </summary>
    public static Wait FrameEnd { get; } = new End();

    sealed class Span(float seconds, bool real) : Wait
    {
        double left = seconds;

        protected internal override bool IsOver() => (left -= real ? Time.RealDelta : Time.Delta) <= 1e-6;
    }

    sealed class Condition(Func<bool> condition) : Wait
    {
        protected internal override bool IsOver() => condition();
    }

    sealed class End : Wait
    {
        protected internal override bool IsOver() => true;
    }
}

/// <summary>A running coroutine, which is a method that can pause and continue in a later frame.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator<object?>> steps = new();

    internal Routine(Component owner, IEnumerator<object?> first)
    {
        Owner = owner;
        steps.Push(first);
    }

    internal Component Owner { get; }
    internal Wait? Waiting { get; private set; }

    /// <summary>
    /// The frame in which the routine last ran. It only continues in a later frame, unless it waits for the end of the
    /// same frame.
    /// </summary>
    internal long LastRunFrame { get; private set; }

    public bool IsRunning { get; private set; } = true;

    public void Stop() => IsRunning = false;

    /// <summary>Runs the routine until it has to wait for something.</summary>
    internal void Resume()
    {
        if (Waiting is { } wait && !wait.IsOver())
            return;
        Waiting = null;
        LastRunFrame = Time.Frame;
        while (IsRunning)
        {
            if (!steps.Peek().MoveNext())
            {
                // When an inner routine has ended, the outer one continues in the same frame.
                steps.Pop();
                if (steps.Count == 0)
                    IsRunning = false;
                continue;
            }
            switch (steps.Peek().Current)
            {
                case null:
                    return;
                case IEnumerator<object?> inner:
                    steps.Push(inner);
                    break;
                case Routine other:
                    if (!other.IsRunning)
                        break;
                    Waiting = Wait.While(() => other.IsRunning);
                    return;
                case Wait next:
                    Waiting = next;
                    return;
                case var value:
                    throw new InvalidOperationException(
                        $"A routine can yield null, a Wait or another routine, but not a {value.GetType().Name}."
                    );
            }
        }
    }
}

static class Routines
{
    static readonly List<Routine> running = [];

    internal static Routine Run(Component owner, IEnumerator<object?> steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.IsDestroyed || !owner.Object.ActiveInTree)
        {
            Log.Warn($"{owner} is switched off, so its routine does not run.");
            routine.Stop();
            return routine;
        }
        running.Add(routine);
        // The first part runs immediately. If it yields a Wait, that is checked for the first time in the next frame.
        Resume(routine);
        return routine;
    }

    internal static void Stop(Component owner)
    {
        foreach (var routine in running)
            if (routine.Owner == owner)
                routine.Stop();
    }

    internal static void Advance() => Advance(atFrameEnd: false);

    internal static void EndFrame() => Advance(atFrameEnd: true);

    static void Advance(bool atFrameEnd)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = running[i];
            if (routine.Owner.IsDestroyed)
                routine.Stop();
            if (!routine.IsRunning || ReferenceEquals(routine.Waiting, Wait.FrameEnd) != atFrameEnd)
                continue;
            if (atFrameEnd || routine.LastRunFrame != Time.Frame)
                Resume(routine);
        }
        running.RemoveAll(static routine => !routine.IsRunning);
    }

    static void Resume(Routine routine)
    {
        try
        {
            routine.Resume();
        }
        catch (Exception exception)
        {
            routine.Stop();
            Log.Error($"{routine.Owner}: a routine has failed and was stopped", exception);
        }
    }

    internal static void Reset() => running.Clear();
}
