namespace Kettlorum.Engine;

/// <summary>
/// Runs a state machine for animations (a <see cref="Controller"/>) on its object. Changes states according to the
/// parameters, and plays the clip of each state. The game's logic depends on it, so it also runs without a window.
/// </summary>
public sealed class Animator : Component
{
    float[] values = [];
    Playhead[] layers = [];

    public Animator(Controller controller) => Controller = controller;

    /// <summary>The state machine to run. Assigning a new one resets all states and parameters.</summary>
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

    /// <summary>Playback speed: 1 is normal, 0 freezes the animation.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>True if the animation runs in real time, and so continues during a pause.</summary>
    public bool OnRealTime { get; set; }

    /// <summary>
    /// True if the animator keeps its state and parameters while it's disabled. Otherwise, it starts from the beginning
    /// when it's enabled again.
    /// </summary>
    public bool KeepsState { get; set; }

    public StateInfo State(int layer = 0) => layers[layer].Info;

    public bool IsIn(string state, int layer = 0) => layers[layer].Info.Name == state;

    /// <summary>Switches to a state immediately, whatever the transitions say.</summary>
    /// <param name="from">Where in the state's clip to start, as a fraction of its length.</param>
    public void Play(string state, int layer = 0, float from = 0) => layers[layer].Play(state, from);

    public void Set(string parameter, float value)
    {
        if (Find(parameter) is >= 0 and var index)
            values[index] = value;
    }

    public void Set(string parameter, bool value) => Set(parameter, value ? 1 : 0);

    /// <summary>Sets a trigger. It stays set until a transition that requires it is taken.</summary>
    public void Fire(string trigger) => Set(trigger, true);

    public void Unfire(string trigger) => Set(trigger, false);

    public float Number(string parameter) => Find(parameter) is >= 0 and var index ? values[index] : 0;

    public bool Flag(string parameter) => Number(parameter) != 0;

    /// <summary>Sets how strongly a layer overrides the previous layers, from 0 to 1. The default is 1.</summary>
    public void SetWeight(int layer, float weight) => layers[layer].Weight = weight;

    int Find(string parameter)
    {
        var index = Controller.Find(parameter);
        if (index < 0)
            Log.WarnOnce(
                $"{Object.Path}: the controller '{Controller}' has no parameter '{parameter}', so it is ignored."
            );
        return index;
    }

    protected internal override void Enabled() => Animators.Add(this);

    // Resets the animator now, and not when it's enabled again, because that would overwrite parameters that are set in
    // the meantime.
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

    internal bool AreConditionsMet(Controller.Transition transition)
    {
        foreach (var (parameter, test, value) in transition.Conditions)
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

    internal void ResetTriggers(Controller.Transition transition)
    {
        foreach (var (parameter, test, _) in transition.Conditions)
            if (test == Controller.Test.Fired)
                values[parameter] = 0;
    }
}
