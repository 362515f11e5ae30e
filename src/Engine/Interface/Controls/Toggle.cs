namespace Kettlorum.Engine;

/// <summary>A switch or checkbox, which a click turns on or off.</summary>
public sealed class Toggle : Control
{
    bool isChecked;

    /// <summary>Raised when the state has changed, whether by the player or by the game.</summary>
    public event Action<bool>? Changed;

    /// <summary>The group in which only one toggle can be on, or null.</summary>
    public ToggleGroup? Group
    {
        get;
        set
        {
            field = value;
            if (isChecked)
                value?.Choose(this);
        }
    }

    public bool IsChecked
    {
        get => isChecked;
        set
        {
            if (isChecked == value)
                return;
            isChecked = value;
            if (value)
                Group?.Choose(this);
            else
                Group?.Lose(this);
            Changed.Raise(value);
        }
    }

    public Toggle() => Clicked += Turn;

    void Turn()
    {
        // In a group, toggles usually work like radio buttons: a click on the chosen one doesn't turn it off.
        if (!IsChecked || Group is not { AllowsNone: false })
            IsChecked = !IsChecked;
    }
}

/// <summary>Toggles of which only one can be on, such as tabs.</summary>
public sealed class ToggleGroup
{
    /// <summary>True if the player can turn off the chosen toggle, so that none is on.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>The toggle that is on, or null.</summary>
    public Toggle? Chosen { get; private set; }

    internal void Choose(Toggle toggle)
    {
        var before = Chosen;
        Chosen = toggle;
        if (before is not null && before != toggle)
            before.IsChecked = false;
    }

    internal void Lose(Toggle toggle)
    {
        if (Chosen == toggle)
            Chosen = null;
    }
}
