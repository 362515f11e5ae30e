namespace Kettlorum.Game.Unused;

/// <summary>
/// A button that scrolls a list to a fixed position. It's only visible while the list is somewhere else.
/// </summary>
/// <param name="scroll">
/// The list to scroll. If several buttons are pressed in a row, the last one decides where it stops.
/// </param>
/// <param name="target">The position to scroll to, from 0 at the left end to 1 at the right end.</param>
/// <param name="visual">The visible part of the button.</param>
public sealed class ScrollGoToButton(ScrollView scroll, float target, Drawn visual) : Component
{
    public event Action? onClick;

    protected override void Step() => visual.IsOn = !NumberUtils.AlmostEquals(scroll.NormalizedPosition.X, target);

    public void OnClick()
    {
        scroll.GlideTo(new(target * scroll.MaxScroll.X, 0));
        onClick.Raise();
    }
}
