namespace Kettlorum.Game.Unused;

/// <summary>A knob that stands at one end or the other.</summary>
public sealed class UiToggleSlider : Control
{
    /// <summary>Null for one that shows its value in another way.</summary>
    public SceneObject? handle;

    public float off_x;
    public float on_x;

    /// <summary>May be set by anybody: the knob follows.</summary>
    public bool value = true;

    /// <summary>What the knob shows.</summary>
    bool old_on = true;

    /// <summary>Told also when it was that value before.</summary>
    public event Action<bool>? onValueChanged;

    public UiToggleSlider() => Clicked += () => SetValue(!value);

    public void SetValue(bool on)
    {
        old_on = value = on;
        onValueChanged.TellEach(on);
        handle?.X = on ? on_x : off_x;
    }

    protected override void Step()
    {
        if (value != old_on)
            SetValue(value);
    }
}
