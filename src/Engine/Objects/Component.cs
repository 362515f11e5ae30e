using System.Runtime.CompilerServices;

namespace Kettlorum.Engine;

/// <summary>
/// A piece of behaviour on a <see cref="SceneObject"/>. The engine calls its steps in this order:
/// Created (inside the call that builds it, or when its object is first active), Enabled, Started (before it is first drawn),
/// then FixedStep, Step and LateStep each frame, Disabled, and Destroyed at the end of the frame in which it goes.
/// </summary>
public abstract class Component
{
    internal bool WasCreated;
    internal bool IsLive;
    internal bool WasStarted;
    internal bool WasBuried;
    internal long Birth;

    /// <summary>The object this is a part of.</summary>
    public SceneObject Object { get; internal set; } = SceneObject.Nowhere;

    /// <summary>Lower numbers take their steps first; equal numbers in the order of creation.</summary>
    public virtual int Order => 0;

    /// <summary>True from the moment that this or its object is destroyed. Its plain fields stay readable.</summary>
    public bool IsGone { get; internal set; }

    /// <summary>Created, started, switched on, and so is everything above it.</summary>
    public bool IsAwake => WasStarted && IsLive && !IsGone;

    /// <summary>Switches this component alone on or off.</summary>
    public bool IsOn
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Object.Refresh(this);
        }
    } = true;

    protected internal virtual void Created() { }

    protected internal virtual void Enabled() { }

    protected internal virtual void Started() { }

    protected internal virtual void FixedStep() { }

    protected internal virtual void Step() { }

    protected internal virtual void LateStep() { }

    protected internal virtual void Disabled() { }

    protected internal virtual void Destroyed() { }

    /// <summary>Takes this component off its object at the end of the frame; the object stays.</summary>
    public void Remove() => Lifecycle.Condemn(this);

    public T? Get<T>()
        where T : class => Object.Get<T>();

    /// <summary>
    /// Calls back after some game seconds; after 0 seconds, in the next frame. The call is named after the method it makes, so that
    /// <see cref="CancelCalls(string)"/> can find it. It goes with the component, and goes on while the component is switched off.
    /// </summary>
    public DelayedCall After(float seconds, Action call, [CallerArgumentExpression(nameof(call))] string name = "") =>
        DelayedCalls.Add(this, seconds, call, name, every: null, real: false);

    /// <summary>Like <see cref="After"/>, but on real time: a pause does not stop it.</summary>
    public DelayedCall AfterReal(
        float seconds,
        Action call,
        [CallerArgumentExpression(nameof(call))] string name = ""
    ) => DelayedCalls.Add(this, seconds, call, name, every: null, real: true);

    /// <summary>Calls back again and again, first after <paramref name="seconds"/>.</summary>
    public DelayedCall Every(float seconds, Action call, [CallerArgumentExpression(nameof(call))] string name = "") =>
        DelayedCalls.Add(this, seconds, call, name, every: seconds, real: false);

    public void CancelCalls(string name) => DelayedCalls.Cancel(this, name);

    public void CancelCalls() => DelayedCalls.Cancel(this, name: null);

    public bool HasCall(string name) => DelayedCalls.Has(this, name);

    /// <summary>
    /// Runs a method that waits in between. It yields null for the next frame, a <see cref="Wait"/>, or another such method;
    /// it stops with its object, also when the object is only switched off.
    /// </summary>
    public Routine Run(IEnumerator<object?> steps) => Routines.Run(this, steps);

    public void StopRoutines() => Routines.Stop(this);

    public override string ToString() => $"{Object.Path}:{GetType().Name}";
}
