namespace Kettlorum.Game;

/// <summary>A teapot that goes with the cook, and comes back when its tea is drunk or thrown away.</summary>
public sealed class MacTeapotJap : Machine
{
    protected override void OnGrab() => Hide();

    public void ShowTeapot() => state = "done";

    /// <summary>Does nothing: its shelf stays where it is.</summary>
    private protected override void ShowModel(bool shown) { }
}
