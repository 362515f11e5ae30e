namespace Kettlorum.Game.Machines;

/// <summary>
/// A shelf with a teapot that the cook takes away. The pot comes back when its tea has been served or thrown away. At
/// higher levels, the shelf has several pots.
/// </summary>
public sealed class MacTeapotJap : Machine
{
    /// <summary>True while the cook or the stove has one of the pots.</summary>
    internal bool IsOneAway => !is_show || GetRemainingStock() < Pots;

    int Pots => Production[prod_index].GetCapacity(Level);

    protected override void OnGrab()
    {
        if (GetRemainingStock() == 0)
            Hide();
    }

    public void ShowTeapot()
    {
        // When the player gets extra time, all trays are refilled, even this shelf while some of its pots are away.
        // When those come back, there mustn't be more pots than the shelf started with.
        SetNumber("doneQua", Math.Min(Pots, GetRemainingStock() + 1));
        state = "done";
    }

    /// <summary>Does nothing, because the shelf always stays visible.</summary>
    private protected override void ShowModel(bool shown) { }
}
