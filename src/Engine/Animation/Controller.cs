using System.Runtime.InteropServices;

namespace Kettlorum.Engine;

/// <summary>
/// A machine of states, written so that it reads like its picture:
/// <code>
/// new Controller("oven")
///     .State("idle").Tells()
///         .On("isPoke").To("baking")
///     .State("baking", hum).Tells()
///         .When("isDone").To("ready")
///     .State("ready", steam)
///         .Below("stock", 1).To("idle")
///     .Anywhere()
///         .When("isBroken").To("broken")
///     .State("broken", sparks)
///         .Unless("isBroken").To("idle")
/// </code>
/// Conditions add up until a way leads on. The first state of each layer is where it starts.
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

    internal sealed record Way(string To, Condition[] Conditions, bool AtEnd)
    {
        internal bool HasTrigger { get; } = Array.Exists(Conditions, condition => condition.Test == Test.Fired);
    }

    internal sealed class StatePlan(string name, Clip clip, float speed, int speedBy)
    {
        internal string Name => name;
        internal Clip Clip => clip;
        internal float Speed => speed;

        /// <summary>The parameter that hastens or slows it, or -1.</summary>
        internal int SpeedBy => speedBy;

        internal List<Way> Ways { get; } = [];
        internal List<Func<StateBehaviour>> Behaviours { get; } = [];
    }

    internal sealed class LayerPlan
    {
        internal List<StatePlan> States { get; } = [];
        internal List<Way> FromAnywhere { get; } = [];
    }

    readonly Dictionary<string, int> parameters = [];
    readonly List<float> startValues = [];
    readonly List<LayerPlan> layers = [new()];
    readonly List<Condition> conditions = [];
    List<Way>? ways;

    internal IReadOnlyList<LayerPlan> Layers => layers;
    internal ReadOnlySpan<float> StartValues => CollectionsMarshal.AsSpan(startValues);

    internal int Find(string parameter) => parameters.GetValueOrDefault(parameter, -1);

    /// <summary>A number that does not start at 0.</summary>
    public Controller Starts(string parameter, float value)
    {
        startValues[Parameter(parameter)] = value;
        return this;
    }

    /// <param name="clip">Nothing moves without one.</param>
    /// <param name="speedBy">A parameter that the speed is multiplied with. Unless it <see cref="Starts"/> elsewhere, it starts at 1.</param>
    public Controller State(string state, Clip? clip = null, float speed = 1, string? speedBy = null)
    {
        if (speedBy is not null && !parameters.ContainsKey(speedBy))
            Starts(speedBy, 1);
        layers[^1].States.Add(new(state, clip ?? Clip.None, speed, speedBy is null ? -1 : Parameter(speedBy)));
        ways = layers[^1].States[^1].Ways;
        return this;
    }

    /// <summary>Tells the nearest handler, on the object or above it, when this state is entered and left.</summary>
    public Controller Tells(string? asName = null)
    {
        var state = layers[^1].States[^1].Name;
        return With(() => new HandledBehaviour { name = asName ?? state });
    }

    /// <summary>Gives the state a behaviour, a new one for each animator.</summary>
    public Controller With(Func<StateBehaviour> behaviour)
    {
        layers[^1].States[^1].Behaviours.Add(behaviour);
        return this;
    }

    /// <summary>The ways that follow lead out of every state of this layer.</summary>
    public Controller Anywhere()
    {
        ways = layers[^1].FromAnywhere;
        return this;
    }

    /// <summary>The states that follow run beside those before, and lie over them.</summary>
    public Controller Beside()
    {
        layers.Add(new());
        return this;
    }

    /// <summary>The way is taken when this trigger was fired, which is spent on it.</summary>
    public Controller On(string trigger) => If(trigger, Test.Fired);

    public Controller When(string flag) => If(flag, Test.On);

    public Controller Unless(string flag) => If(flag, Test.Off);

    public Controller Is(string number, float value) => If(number, Test.Is, value);

    public Controller Above(string number, float value) => If(number, Test.Above, value);

    public Controller Below(string number, float value) => If(number, Test.Below, value);

    /// <summary>Leads on as soon as the conditions hold.</summary>
    public Controller To(string state) => Lead(state, atEnd: false);

    /// <summary>Leads on at the end of the clip, or of one of its turns, if the conditions hold by then.</summary>
    public Controller Then(string state) => Lead(state, atEnd: true);

    public override string ToString() => name;

    /// <summary>A way that leads nowhere is a typing error, and found before anybody walks it.</summary>
    internal void Check()
    {
        if (conditions.Count > 0)
            throw new InvalidOperationException($"{this}: its last condition leads nowhere.");
        foreach (var layer in layers)
        foreach (var way in layer.States.SelectMany(state => state.Ways).Concat(layer.FromAnywhere))
            if (!layer.States.Exists(state => state.Name == way.To))
                throw new InvalidOperationException($"{this}: there is no state '{way.To}' to go to.");
    }

    Controller If(string parameter, Test test, float value = 0)
    {
        conditions.Add(new(Parameter(parameter), test, value));
        return this;
    }

    Controller Lead(string state, bool atEnd)
    {
        if (ways is null)
            throw new InvalidOperationException($"{this}: a way to '{state}' needs a state that it leads out of.");
        ways.Add(new(state, [.. conditions], atEnd));
        conditions.Clear();
        return this;
    }

    int Parameter(string parameter)
    {
        if (parameters.TryGetValue(parameter, out var known))
            return known;
        startValues.Add(0);
        return parameters[parameter] = startValues.Count - 1;
    }
}
