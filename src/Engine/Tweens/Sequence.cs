namespace Kettlorum.Engine;

/// <summary>A tween that combines other tweens, pauses and callbacks on a common timeline.</summary>
public sealed class Sequence : Tween
{
    readonly List<(float At, Tween Tween)> tweens = [];
    readonly List<(float At, Action Call)> calls = [];
    float length;
    float lastStart;
    float lastTime = -1;

    internal Sequence(object owner)
        : base(owner) { }

    internal override float Length => length;

    /// <summary>Adds a tween after everything that has been added so far.</summary>
    public Sequence Append(Tween tween) => Insert(length, tween);

    /// <summary>Adds a tween that starts together with the previous one.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        tween.IsPartOfSequence = true;
        tweens.Add((at, tween));
        lastStart = at;
        length = Math.Max(length, at + tween.Total);
        return this;
    }

    public Sequence AppendPause(float seconds)
    {
        lastStart = length;
        length += seconds;
        return this;
    }

    /// <summary>Adds a callback after everything that has been added so far.</summary>
    public Sequence Call(Action call) => Call(length, call);

    public Sequence Call(float at, Action call)
    {
        calls.Add((at, call));
        length = Math.Max(length, at);
        return this;
    }

    private protected override void Begin() { }

    private protected override float Eased(float progress) => progress;

    private protected override void Apply(float progress, bool forward)
    {
        var time = progress * length + 1e-6f; // So that rounding can't skip the last call.
        if (!forward)
        {
            GoBackTo(time);
            return;
        }
        if (time < lastTime)
            GoBackTo(0);
        foreach (var (at, tween) in tweens)
            if (time >= at && tween.IsRunning)
                tween.Seek(time - at);
        var before = lastTime;
        lastTime = time;
        foreach (var (at, call) in calls)
            if (at <= time && at > before)
                call();
    }

    /// <summary>Goes back to an earlier time. Undoes later changes in reverse order, without any callbacks.</summary>
    void GoBackTo(float time)
    {
        for (var i = tweens.Count - 1; i >= 0; i--)
        {
            tweens[i].Tween.Seek(time - tweens[i].At, silent: true);
            tweens[i].Tween.Rearm();
        }
        lastTime = -1;
    }
}
