namespace Kettlorum.Engine;

/// <summary>A switch that stays as it is put.</summary>
public sealed class Toggle : Control
{
    bool isChecked;

    /// <summary>Tells of every change, by the player or by the game.</summary>
    public event Action<bool>? Changed;

    /// <summary>Of the toggles in a group, only one is on.</summary>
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
            Changed.TellEach(value);
        }
    }

    public Toggle() => Clicked += Turn;

    void Turn()
    {
        // As with the stations of an old radio, another one must be pressed.
        if (!IsChecked || Group is not { AllowsNone: false })
            IsChecked = !IsChecked;
    }
}

/// <summary>Toggles of which one is on, such as tabs.</summary>
public sealed class ToggleGroup
{
    /// <summary>A click on the chosen one turns it off.</summary>
    public bool AllowsNone { get; set; }

    /// <summary>Null while none is on.</summary>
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
