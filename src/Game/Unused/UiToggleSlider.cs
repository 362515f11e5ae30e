namespace Kettlorum.Game.Unused;

/// <summary>A switch whose handle is at one end when it's on, and at the other when it's off.</summary>
public sealed class UiToggleSlider : Control
{
    /// <summary>The handle, or null if the value is shown in another way.</summary>
    public SceneObject? handle;

    public float off_x;
    public float on_x;

    /// <summary>True if the switch is on. May be set directly; the handle follows in the next frame.</summary>
    public bool value = true;

    /// <summary>The value that the handle shows.</summary>
    bool old_on = true;

    /// <summary>Raised whenever the value is set, even if it stays the same.</summary>
    public event Action<bool>? onValueChanged;

    public UiToggleSlider() => Clicked += () => SetValue(!value);

    public void SetValue(bool on)
    {
        old_on = value = on;
        onValueChanged.Raise(on);
        handle?.X = on ? on_x : off_x;
    }

    protected override void Step()
    {
        if (value != old_on)
            SetValue(value);
    }
}
