namespace Kettlorum.Game.Machines;

/// <summary>A teapot that goes with the cook, and comes back when its tea is drunk or thrown away. Better shelves have more than one.</summary>
public sealed class MacTeapotJap : Machine
{
    /// <summary>The cook has one of them, or the stove.</summary>
    internal bool IsOneAway => !is_show || GetRemainingStock() < Pots;

    int Pots => Production[prod_index].GetCapacity(Level);

    protected override void OnGrab()
    {
        if (GetRemainingStock() == 0)
            Hide();
    }

    public void ShowTeapot()
    {
        // Extra time fills all trays, this one too while its pots are out.
        SetNumber("doneQua", Math.Min(Pots, GetRemainingStock() + 1));
        state = "done";
    }

    /// <summary>Does nothing: its shelf stays where it is.</summary>
    private protected override void ShowModel(bool shown) { }
}
