using System.Runtime.CompilerServices;

namespace Kettlorum.Engine;

/// <summary>
/// A component of a <see cref="SceneObject"/>. The engine first calls Created, Enabled and Started, then FixedStep,
/// Step and LateStep in each frame, and finally Disabled and Destroyed. Created is called before the call that builds
/// the object returns or, if the object is inactive, once it becomes active. Started is called before the object is
/// first drawn, and Destroyed at the end of the frame in which the component is destroyed.
/// </summary>
public abstract class Component
{
    internal bool WasCreated;
    internal bool IsActiveAndEnabled;
    internal bool WasStarted;
    internal bool IsCleanedUp;
    internal long CreationIndex;

    public SceneObject Object { get; internal set; } = SceneObject.Nowhere;

    /// <summary>
    /// In each step, components with a lower number run first. Those with equal numbers run in the order of their
    /// creation.
    /// </summary>
    public virtual int Order => 0;

    /// <summary>True once this component or its object has been destroyed. Its fields can still be read.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>True if the component has started and is enabled, and its object and all parents are active.</summary>
    public bool IsAwake => WasStarted && IsActiveAndEnabled && !IsDestroyed;

    /// <summary>Enables or disables this component, but not its object.</summary>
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

    /// <summary>Removes this component from its object at the end of the frame. The object stays.</summary>
    public void Remove() => Lifecycle.QueueDestroy(this);

    public T? Get<T>()
        where T : class => Object.Get<T>();

    /// <summary>
    /// Calls a method after some seconds of game time. With 0 seconds, that's in the next frame. By default, the call
    /// is named after the method, and <see cref="CancelCalls(string)"/> can cancel it by that name. It's cancelled when
    /// the component is destroyed, but not when it's disabled.
    /// </summary>
    public DelayedCall After(float seconds, Action call, [CallerArgumentExpression(nameof(call))] string name = "") =>
        DelayedCalls.Add(this, seconds, call, name, every: null, real: false);

    /// <summary>Like <see cref="After"/>, but in real time, so it also runs during a pause.</summary>
    public DelayedCall AfterReal(
        float seconds,
        Action call,
        [CallerArgumentExpression(nameof(call))] string name = ""
    ) => DelayedCalls.Add(this, seconds, call, name, every: null, real: true);

    /// <summary>
    /// Calls a method every <paramref name="seconds"/> of game time. The first call also comes after that time.
    /// </summary>
    public DelayedCall Every(float seconds, Action call, [CallerArgumentExpression(nameof(call))] string name = "") =>
        DelayedCalls.Add(this, seconds, call, name, every: seconds, real: false);

    public void CancelCalls(string name) => DelayedCalls.Cancel(this, name);

    public void CancelCalls() => DelayedCalls.Cancel(this, name: null);

    public bool HasCall(string name) => DelayedCalls.Has(this, name);

    /// <summary>
    /// Starts a coroutine. To wait, it yields null (until the next frame), a <see cref="Wait"/>, or another coroutine.
    /// It stops when its object is destroyed or deactivated.
    /// </summary>
    public Routine StartRoutine(IEnumerator<object?> steps) => Routines.Run(this, steps);

    public void StopRoutines() => Routines.Stop(this);

    public override string ToString() => $"{Object.Path}:{GetType().Name}";
}
