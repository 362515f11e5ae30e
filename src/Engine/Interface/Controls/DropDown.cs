namespace Kettlorum.Engine;

/// <summary>
/// One choice out of a list that opens on a click. Whoever gives it its look builds the list below its object when it <see cref="Opened"/>
/// and has each row call <see cref="Choose"/>.
/// </summary>
public sealed class DropDown : Control
{
    public event Action? Opened;
    public event Action? Closed;

    /// <summary>Tells of every change, by the player or by the game.</summary>
    public event Action<int>? Changed;

    public List<string> Options { get; } = [];

    public bool IsOpen { get; private set; }

    /// <summary>Counted from 0.</summary>
    public int Chosen
    {
        get;
        set
        {
            if (value == field)
                return;
            field = value;
            Changed.TellEach(value);
        }
    }

    /// <summary>Empty when there is nothing to choose from.</summary>
    public string ChosenText => Chosen >= 0 && Chosen < Options.Count ? Options[Chosen] : "";

    public DropDown() => Clicked += Turn;

    void Turn()
    {
        if (IsOpen)
            Close();
        else
            Open();
    }

    public void Open()
    {
        if (IsOpen)
            return;
        IsOpen = true;
        Keys.TakeBack(this, Close);
        Opened.TellEach();
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Keys.LeaveBack(this);
        Closed.TellEach();
    }

    /// <summary>A row was clicked.</summary>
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
