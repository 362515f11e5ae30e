namespace Kettlorum.Engine;

/// <summary>
/// Lets the player choose from a list that opens on a click. This class doesn't create the list. A handler of <see
/// cref="Opened"/> has to add it as a child of this object, with rows that call <see cref="Choose"/>.
/// </summary>
public sealed class DropDown : Control
{
    public event Action? Opened;
    public event Action? Closed;

    /// <summary>Raised when the choice has changed, whether by the player or by the game.</summary>
    public event Action<int>? Changed;

    public List<string> Options { get; } = [];

    public bool IsOpen { get; private set; }

    /// <summary>The index of the chosen option.</summary>
    public int Chosen
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            Changed.Raise(value);
        }
    }

    /// <summary>The chosen option, or an empty string if there are no options.</summary>
    public string ChosenText => Chosen >= 0 && Chosen < Options.Count ? Options[Chosen] : "";

    public DropDown() => Clicked += ToggleOpen;

    void ToggleOpen()
    {
        if (!IsOpen)
            Open();
        // The second click of a double click must not close the list again.
        else if (!Pointer.IsDoubleClick)
            Close();
    }

    public void Open()
    {
        if (IsOpen)
            return;
        IsOpen = true;
        Keys.HandleBack(this, Close);
        Opened.Raise();
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Keys.StopHandlingBack(this);
        Closed.Raise();
    }

    /// <summary>To be called when a row is clicked.</summary>
    public void Choose(int index)
    {
        Chosen = index;
        Close();
    }

    protected internal override void Step()
    {
        if (IsOpen && Pointer.WasPressed && !IsPointedAt)
            Close();
    }

    protected internal override void Disabled()
    {
        base.Disabled();
        Close();
    }
}
