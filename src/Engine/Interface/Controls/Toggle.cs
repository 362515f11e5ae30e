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
                value?.Select(this);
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
                Group?.Select(this);
            else
                Group?.Deselect(this);
            Changed.Raise(value);
        }
    }

    public Toggle() => Clicked += OnClicked;

    void OnClicked()
    {
        // In a group, toggles usually work like radio buttons: a click on the chosen one doesn't turn it off. The
        // second click of a double click would undo the first.
        if (!Pointer.IsDoubleClick && (!IsChecked || Group is not { AllowsNone: false }))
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

    internal void Select(Toggle toggle)
    {
        var previous = Chosen;
        Chosen = toggle;
        if (previous is not null && previous != toggle)
            previous.IsChecked = false;
    }

    internal void Deselect(Toggle toggle)
    {
        if (Chosen == toggle)
            Chosen = null;
    }
}
