using System.Runtime.InteropServices;

namespace Kettlorum.Engine;

/// <summary>
/// A state machine for animations. Its definition can be read like a diagram:
/// <code>
/// new Controller("oven")
///     .State("idle").NotifiesHandlers()
///         .On("isPoke").To("baking")
///     .State("baking", hum).NotifiesHandlers()
///         .When("isDone").To("ready")
///     .State("ready", steam)
///         .Below("stock", 1).To("idle")
///     .Anywhere()
///         .When("isBroken").To("broken")
///     .State("broken", sparks)
///         .Unless("isBroken").To("idle")
/// </code>
/// Conditions apply to the next <see cref="To"/> or <see cref="Then"/>, which completes the transition. Each layer
/// begins in its first state.
/// </summary>
public sealed class Controller(string name)
{
    internal enum Test
    {
        Fired,
        On,
        Off,
        Is,
        Above,
        Below,
    }

    internal readonly record struct Condition(int Parameter, Test Test, float Value);

    internal sealed record Transition(string To, Condition[] Conditions, bool AtEnd)
    {
        internal bool HasTrigger { get; } = Array.Exists(Conditions, condition => condition.Test == Test.Fired);
    }

    internal sealed class StatePlan(string name, Clip clip, float speed, int speedBy)
    {
        internal string Name => name;
        internal Clip Clip => clip;
        internal float Speed => speed;

        /// <summary>The index of the parameter by which the speed is multiplied, or -1 if there's none.</summary>
        internal int SpeedBy => speedBy;

        internal List<Transition> Transitions { get; } = [];
        internal List<Func<StateBehaviour>> Behaviours { get; } = [];
    }

    internal sealed class LayerPlan
    {
        internal List<StatePlan> States { get; } = [];
        internal List<Transition> FromAnywhere { get; } = [];
    }

    readonly Dictionary<string, int> parameters = [];
    readonly List<float> startValues = [];
    readonly List<LayerPlan> layers = [new()];
    readonly List<Condition> conditions = [];
    List<Transition>? transitions;

    internal IReadOnlyList<LayerPlan> Layers => layers;
    internal ReadOnlySpan<float> StartValues => CollectionsMarshal.AsSpan(startValues);

    internal int Find(string parameter) => parameters.GetValueOrDefault(parameter, -1);

    /// <summary>Sets the initial value of a parameter. Without this, it's 0.</summary>
    public Controller SetInitialValue(string parameter, float value)
    {
        startValues[Parameter(parameter)] = value;
        return this;
    }

    /// <param name="clip">The clip to play in this state, or null if nothing moves.</param>
    /// <param name="speedBy">
    /// The name of a parameter by which the speed is multiplied. Its initial value is 1, unless <see
    /// cref="SetInitialValue"/> has already set another.
    /// </param>
    public Controller State(string state, Clip? clip = null, float speed = 1, string? speedBy = null)
    {
        if (speedBy is not null && !parameters.ContainsKey(speedBy))
            SetInitialValue(speedBy, 1);
        layers[^1].States.Add(new(state, clip ?? Clip.None, speed, speedBy is null ? -1 : Parameter(speedBy)));
        transitions = layers[^1].States[^1].Transitions;
        return this;
    }

    /// <summary>
    /// When this state is entered and left, calls the nearest <see cref="HandledBehaviour.IHandlerBehaviour"/> on the
    /// object or its parents.
    /// </summary>
    public Controller NotifiesHandlers(string? asName = null)
    {
        var state = layers[^1].States[^1].Name;
        return With(() => new HandledBehaviour { name = asName ?? state });
    }

    /// <summary>Adds a behaviour to the state. Each animator gets its own instance.</summary>
    public Controller With(Func<StateBehaviour> behaviour)
    {
        layers[^1].States[^1].Behaviours.Add(behaviour);
        return this;
    }

    /// <summary>Makes the following transitions apply in all states of this layer.</summary>
    public Controller Anywhere()
    {
        transitions = layers[^1].FromAnywhere;
        return this;
    }

    /// <summary>
    /// Starts a new layer. Its states run in parallel with those of the previous layers, and override them.
    /// </summary>
    public Controller AddLayer()
    {
        layers.Add(new());
        return this;
    }

    /// <summary>A condition: this trigger has been fired. Taking the transition resets the trigger.</summary>
    public Controller On(string trigger) => If(trigger, Test.Fired);

    public Controller When(string flag) => If(flag, Test.On);

    public Controller Unless(string flag) => If(flag, Test.Off);

    public Controller Is(string number, float value) => If(number, Test.Is, value);

    public Controller Above(string number, float value) => If(number, Test.Above, value);

    public Controller Below(string number, float value) => If(number, Test.Below, value);

    /// <summary>Completes a transition to this state. It's taken as soon as its conditions hold.</summary>
    public Controller To(string state) => AddTransition(state, atEnd: false);

    /// <summary>
    /// Completes a transition to this state. It's taken at the end of the clip, or of one of its loops, if its
    /// conditions hold by then.
    /// </summary>
    public Controller Then(string state) => AddTransition(state, atEnd: true);

    public override string ToString() => name;

    /// <summary>
    /// Finds mistakes in the definition before it runs: transitions to unknown states, and conditions without a
    /// transition.
    /// </summary>
    internal void Check()
    {
        if (conditions.Count > 0)
            throw new InvalidOperationException($"{this}: the last condition must be followed by To or Then.");
        foreach (var layer in layers)
        foreach (var transition in layer.States.SelectMany(state => state.Transitions).Concat(layer.FromAnywhere))
            if (!layer.States.Exists(state => state.Name == transition.To))
                throw new InvalidOperationException(
                    $"{this}: a transition leads to the state '{transition.To}', which does not exist."
                );
    }

    Controller If(string parameter, Test test, float value = 0)
    {
        conditions.Add(new(Parameter(parameter), test, value));
        return this;
    }

    Controller AddTransition(string state, bool atEnd)
    {
        if (transitions is null)
            throw new InvalidOperationException(
                $"{this}: the transition to '{state}' must come after a State or Anywhere."
            );
        transitions.Add(new(state, [.. conditions], atEnd));
        conditions.Clear();
        return this;
    }

    int Parameter(string parameter)
    {
        if (parameters.TryGetValue(parameter, out var index))
            return index;
        startValues.Add(0);
        return parameters[parameter] = startValues.Count - 1;
    }
}
