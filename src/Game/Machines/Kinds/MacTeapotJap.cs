namespace Kettlorum.Game.Machines;

/// <summary>
/// A shelf with teapots. The cook takes one away, and it returns when its tea has been served or thrown away. At higher
/// levels, the shelf holds several pots.
/// </summary>
public sealed class MacTeapotJap : Machine
{
    /// <summary>True if at least one of the pots is away, with the cook or on the stove.</summary>
    internal bool IsOneAway => !is_show || GetRemainingStock() < Pots;

    int Pots => Production[prod_index].GetCapacity(Level);

    protected override void OnGrab()
    {
        if (GetRemainingStock() == 0)
            Hide();
    }

    public void ShowTeapot()
    {
        // When the player gets extra time, all trays are refilled, and so is this shelf, even if some of its pots are
        // away. When those pots return, the shelf must not hold more pots than at the start.
        SetNumber("doneQua", Math.Min(Pots, GetRemainingStock() + 1));
        state = MachineStates.Done;
    }

    /// <summary>Does nothing, because the shelf has to stay visible when its last pot is away.</summary>
    private protected override void ShowModel(bool shown) { }
}
