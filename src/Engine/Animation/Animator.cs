namespace Kettlorum.Engine;

/// <summary>
/// Runs a <see cref="Controller"/> on its object: goes from state to state as the parameters say, and plays each state's clip.
/// What the game does hangs on it, so it runs without a window and without pictures.
/// </summary>
public sealed class Animator : Component
{
    float[] values = [];
    Playhead[] layers = [];

    public Animator(Controller controller) => Controller = controller;

    /// <summary>What it plays. With another controller it starts over, and has that one's values.</summary>
    public Controller Controller
    {
        get;
        set
        {
            value.Check();
            field = value;
            foreach (var layer in layers)
                layer.Retire();
            values = value.StartValues.ToArray();
            layers = [.. value.Layers.Select(layer => new Playhead(this, layer))];
        }
    }

    /// <summary>0 holds everything still.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Runs on in a pause.</summary>
    public bool OnRealTime { get; set; }

    /// <summary>Goes on where it was when it is switched on again, in place of starting over.</summary>
    public bool KeepsState { get; set; }

    /// <summary>What a layer plays now.</summary>
    public StateInfo State(int layer = 0) => layers[layer].Info;

    public bool IsIn(string state, int layer = 0) => layers[layer].Info.Name == state;

    /// <summary>Goes to a state now, whatever the ways say.</summary>
    /// <param name="from">The share of its clip that is already over.</param>
    public void Play(string state, int layer = 0, float from = 0) => layers[layer].Play(state, from);

    public void Set(string parameter, float value)
    {
        if (Find(parameter) is >= 0 and var at)
            values[at] = value;
    }

    public void Set(string parameter, bool value) => Set(parameter, value ? 1 : 0);

    /// <summary>Stays fired until a way is taken that asks for it.</summary>
    public void Fire(string trigger) => Set(trigger, true);

    public void Unfire(string trigger) => Set(trigger, false);

    public float Number(string parameter) => Find(parameter) is >= 0 and var at ? values[at] : 0;

    public bool Flag(string parameter) => Number(parameter) != 0;

    /// <summary>How much of a layer's clips covers those of the layers below; 1 at first.</summary>
    public void SetWeight(int layer, float weight) => layers[layer].Weight = weight;

    int Find(string parameter)
    {
        var at = Controller.Find(parameter);
        if (at < 0)
            Log.WarnOnce($"{Object.Path}: the animator '{Controller}' knows no '{parameter}'.");
        return at;
    }

    protected internal override void Enabled() => Animators.Welcome(this);

    // Now and not when it is switched on again: what is set meanwhile must count.
    protected internal override void Disabled()
    {
        if (KeepsState)
            return;
        Controller.StartValues.CopyTo(values);
        foreach (var layer in layers)
            layer.Rewind();
    }

    internal void Advance()
    {
        var seconds = (OnRealTime ? Time.RealDelta : Time.Delta) * Speed;
        foreach (var layer in layers)
            layer.Advance(seconds);
    }

    internal float Value(int parameter) => values[parameter];

    internal bool Holds(Controller.Way way)
    {
        foreach (var (parameter, test, value) in way.Conditions)
            if (
                !(
                    test switch
                    {
                        Controller.Test.Fired or Controller.Test.On => values[parameter] != 0,
                        Controller.Test.Off => values[parameter] == 0,
                        Controller.Test.Is => values[parameter] == value,
                        Controller.Test.Above => values[parameter] > value,
                        _ => values[parameter] < value,
                    }
                )
            )
                return false;
        return true;
    }

    internal void SpendTriggers(Controller.Way way)
    {
        foreach (var (parameter, test, _) in way.Conditions)
            if (test == Controller.Test.Fired)
                values[parameter] = 0;
    }
}
