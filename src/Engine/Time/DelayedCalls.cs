namespace Kettlorum.Engine;

/// <summary>
/// A scheduled callback. The caller only needs to keep this object if the callback may have to be cancelled.
/// </summary>
public sealed class DelayedCall
{
    internal readonly Component Owner;
    internal readonly Action Action;
    internal readonly string Name;
    internal readonly float? Every;
    internal readonly bool Real;
    internal readonly long AskedInFrame = Time.Frame;
    internal double Left;

    internal DelayedCall(Component owner, float seconds, Action action, string name, float? every, bool real)
    {
        Owner = owner;
        Left = Math.Max(0, seconds);
        Action = action;
        Name = name;
        Every = every;
        Real = real;
    }

    /// <summary>True if there will be another call.</summary>
    public bool IsWaiting { get; internal set; } = true;

    public void Cancel() => IsWaiting = false;
}

static class DelayedCalls
{
    static readonly List<DelayedCall> calls = [];

    internal static DelayedCall Add(Component owner, float seconds, Action action, string name, float? every, bool real)
    {
        var call = new DelayedCall(owner, seconds, action, name, every, real);
        if (owner.IsDestroyed)
            call.Cancel();
        else
            calls.Add(call);
        return call;
    }

    internal static void Cancel(Component owner, string? name)
    {
        foreach (var call in calls)
            if (call.Owner == owner && (name is null || call.Name == name))
                call.Cancel();
    }

    internal static bool Has(Component owner, string name)
    {
        foreach (var call in calls)
            if (call.Owner == owner && call.IsWaiting && call.Name == name)
                return true;
        return false;
    }

    internal static void Advance()
    {
        for (var i = 0; i < calls.Count; i++)
        {
            var call = calls[i];
            if (!call.IsWaiting)
                continue;
            if (call.Owner.IsDestroyed)
            {
                call.Cancel();
                continue;
            }
            // If the call was scheduled in this frame, its countdown begins in the next.
            if (call.AskedInFrame == Time.Frame)
                continue;
            call.Left -= call.Real ? Time.RealDelta : Time.Delta;
            if (call.Left > 1e-6)
                continue;
            if (call.Every is { } interval)
                call.Left += interval;
            else
                call.IsWaiting = false;
            try
            {
                call.Action();
            }
            catch (Exception exception)
            {
                Log.Error($"{call.Owner}: the delayed call '{call.Name}' has failed", exception);
            }
        }
        calls.RemoveAll(static call => !call.IsWaiting);
    }

    internal static void Reset() => calls.Clear();
}
