namespace Kettlorum.Engine;

/// <summary>Tweens, pauses and calls on one line of time.</summary>
public sealed class Sequence : Tween
{
    readonly List<(float At, Tween Tween)> tweens = [];
    readonly List<(float At, Action Call)> calls = [];
    float length;
    float lastStart;
    float reached = -1;

    internal Sequence(object owner)
        : base(owner) { }

    internal override float Length => length;

    /// <summary>Adds a tween behind all that is there.</summary>
    public Sequence Append(Tween tween) => Insert(length, tween);

    /// <summary>Together with the one before.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        tween.IsPartOfSequence = true;
        tweens.Add((at, tween));
        lastStart = at;
        length = Math.Max(length, at + tween.Total);
        return this;
    }

    public Sequence Wait(float seconds)
    {
        lastStart = length;
        length += seconds;
        return this;
    }

    /// <summary>Calls when all that is there has run.</summary>
    public Sequence Call(Action call) => Call(length, call);

    public Sequence Call(float at, Action call)
    {
        calls.Add((at, call));
        length = Math.Max(length, at);
        return this;
    }

    private protected override void Begin() { }

    private protected override float Eased(float share) => share;

    private protected override void Turn(float share, bool forward)
    {
        var now = share * length + 1e-6f; // A call at the very end must not be missed by a rounding error.
        if (!forward)
        {
            GoBackTo(now);
            return;
        }
        if (now < reached)
            GoBackTo(0);
        foreach (var (at, tween) in tweens)
            if (now >= at && tween.IsRunning)
                tween.Seek(now - at);
        var before = reached;
        reached = now;
        foreach (var (at, call) in calls)
            if (at <= now && at > before)
                call();
    }

    /// <summary>Undoes what came later, last things first, without telling anybody.</summary>
    void GoBackTo(float moment)
    {
        for (var i = tweens.Count - 1; i >= 0; i--)
        {
            tweens[i].Tween.Seek(moment - tweens[i].At, silent: true);
            tweens[i].Tween.Rearm();
        }
        reached = -1;
    }
}
