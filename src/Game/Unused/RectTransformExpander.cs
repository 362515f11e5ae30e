namespace Kettlorum.Game.Unused;

/// <summary>Takes its width from what it stands on: all of it, or a share of what a wider window has to spare.</summary>
public sealed class RectTransformExpander : Component
{
    public enum Mode
    {
        NONE,
        MAX,
        AVERAGE,
    }

    public Mode width_mode;
    public float min_width = 960;

    /// <summary>How much of the spare width it takes.</summary>
    public float width_average = .5f;

    protected override void Step()
    {
        if (width_mode == Mode.NONE || Object.Parent is not { } parent)
            return;
        var share = width_mode == Mode.MAX ? 1 : Math.Clamp(width_average, 0, 1);
        Object.Size = Object.Size with { X = min_width + Math.Max(0, parent.Size.X - min_width) * share };
    }
}
