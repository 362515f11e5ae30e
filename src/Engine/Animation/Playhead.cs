namespace Kettlorum.Engine;

/// <summary>The current state of one layer of an animator, and the playback position in the state's clip.</summary>
sealed class Playhead
{
    /// <summary>More state changes than this in one frame mean that the transitions form an endless loop.</summary>
    const int MaxChangesPerFrame = 20;

    readonly Animator animator;
    readonly Controller.LayerPlan plan;
    readonly StateBehaviour[][] behaviours;
    int state;

    /// <summary>Position in the clip in seconds, counted from the start of the first loop.</summary>
    double time;

    bool isEntered;
    bool isRetired;

    /// <summary>
    /// Increases with every change of state. Used to notice when a callback or a behaviour has changed the state.
    /// </summary>
    int stateVersion;

    Clip.CallList calls;

    internal Playhead(Animator animator, Controller.LayerPlan plan)
    {
        this.animator = animator;
        this.plan = plan;
        behaviours = [.. plan.States.Select(state => state.Behaviours.Select(make => make()).ToArray())];
    }

    internal float Weight { get; set; } = 1;

    Controller.StatePlan Current => plan.States[state];
    Clip Clip => Current.Clip;

    internal StateInfo Info =>
        new(Current.Name, Clip.Seconds, Clip.Loops, Clip.Seconds == 0 ? 1 : (float)(time / Clip.Seconds));

    /// <summary>
    /// Stops this layer for good, because the animator has a new controller. This can be called while the layer is
    /// being advanced.
    /// </summary>
    internal void Retire()
    {
        isRetired = true;
        stateVersion = stateVersion + 1;
    }

    bool IsLive => animator.IsActiveAndEnabled && !isRetired;

    internal void Rewind()
    {
        state = 0;
        time = 0;
        isEntered = false;
        stateVersion = stateVersion + 1;
    }

    internal void Play(string name, float from)
    {
        var next = Find(name);
        SwitchTo(next, from * plan.States[next].Clip.Seconds);
    }

    internal void Advance(float seconds)
    {
        // An earlier layer may have disabled the animator, or given it another controller.
        if (!IsLive)
            return;
        var isNew = !isEntered;
        if (isNew)
        {
            Enter();
            seconds = 0;
        }
        for (var changes = 0; IsLive; changes++)
        {
            if (changes == MaxChangesPerFrame)
            {
                Log.WarnOnce(
                    $"{animator}: its transitions form an endless loop, which was stopped in the state '{Current.Name}'."
                );
                break;
            }
            var before = stateVersion;
            var transition = Run(ref seconds);
            if (!isNew && changes == 0 && stateVersion == before)
                foreach (var behaviour in behaviours[state])
                    behaviour.Step(animator, Info);
            if (stateVersion != before)
                continue;
            transition ??= FindTransition(atEnd: false);
            if (transition is null)
                break;
            animator.ResetTriggers(transition);
            SwitchTo(Find(transition.To), 0);
        }
        if (IsLive)
            Clip.Show(animator.Object, time, Weight);
    }

    /// <summary>
    /// Advances the clip. If it ends and a transition follows, returns that transition, and leaves the remaining time
    /// in <paramref name="seconds"/>.
    /// </summary>
    Controller.Transition? Run(ref float seconds)
    {
        var speed = Current.Speed * (Current.SpeedBy < 0 ? 1 : animator.Value(Current.SpeedBy));
        var loop = Clip.Loops && Clip.Seconds > 0 ? (int)(time / Clip.Seconds) : 0;
        var end = (loop + 1.0) * Clip.Seconds;
        var newTime = time + seconds * speed;
        var transition = newTime >= end - Clip.Instant ? FindTransition(atEnd: true) : null;
        seconds = transition is null || speed == 0 ? 0 : Math.Max(0, (float)(newTime - Math.Max(end, time)) / speed);
        time = transition is null ? newTime : Math.Max(end, time);
        MakeCalls(transition is null ? int.MaxValue : loop);
        return transition;
    }

    void MakeCalls(int lastLoop)
    {
        var before = stateVersion;
        while (stateVersion == before && calls.TryTakeNext(time, lastLoop, out var call))
            Clip.InvokeCall(call, animator.Object);
    }

    Controller.Transition? FindTransition(bool atEnd)
    {
        // A transition from Anywhere also applies in the state to which it leads. With only a flag as its condition, it
        // would enter that state again and again. So it needs a trigger there, which is reset when the transition is
        // taken.
        foreach (var transition in plan.FromAnywhere)
            if (
                transition.AtEnd == atEnd
                && (transition.To != Current.Name || transition.HasTrigger)
                && animator.AreConditionsMet(transition)
            )
                return transition;
        foreach (var transition in Current.Transitions)
            if (transition.AtEnd == atEnd && animator.AreConditionsMet(transition))
                return transition;
        return null;
    }

    void SwitchTo(int next, double at)
    {
        var newVersion = ++stateVersion;
        if (isEntered)
        {
            isEntered = false;
            var leftState = Info;
            foreach (var behaviour in behaviours[state])
                behaviour.Exited(animator, leftState);
            // If a behaviour has switched to another state in the meantime, that state is kept.
            if (stateVersion == newVersion)
            {
                state = next;
                time = at;
            }
            if (IsLive)
                Enter();
        }
        // Behaviours aren't called before the animator's first frame, because their handlers may not be ready yet.
        else
        {
            state = next;
            time = at;
        }
    }

    void Enter()
    {
        isEntered = true;
        calls = new(Clip, time);
        var newVersion = ++stateVersion;
        foreach (var behaviour in behaviours[state])
        {
            behaviour.Entered(animator, Info);
            if (stateVersion != newVersion)
                return;
        }
    }

    int Find(string name)
    {
        var found = plan.States.FindIndex(state => state.Name == name);
        return found >= 0 ? found : throw new ArgumentException($"{animator} has no state '{name}' in this layer.");
    }
}
