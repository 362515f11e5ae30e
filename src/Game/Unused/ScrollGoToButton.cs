namespace Kettlorum.Game.Unused;

/// <summary>A button that slides a strip to one of its places. It is there for as long as the strip stands elsewhere.</summary>
/// <param name="scroll">The strip. It goes to one place at a time, so the last button pressed wins.</param>
/// <param name="target">The place, from 0, the left end, to 1.</param>
/// <param name="visual">What is seen of the button.</param>
public sealed class ScrollGoToButton(ScrollView scroll, float target, Drawn visual) : Component
{
    public event Action? onClick;

    protected override void Step() => visual.IsOn = !NumberUtils.AlmostEquals(scroll.NormalizedPosition.X, target);

    public void OnClick()
    {
        scroll.GlideTo(new(target * scroll.Reach.X, 0));
        onClick.TellEach();
    }
}
