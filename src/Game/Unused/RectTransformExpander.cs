namespace Kettlorum.Game.Unused;

/// <summary>
/// Adjusts the object's width to that of its parent: the full width, or a minimum plus a fraction of the remaining
/// width.
/// </summary>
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

    /// <summary>
    /// The fraction of the remaining width that is added to <see cref="min_width"/> in the mode
    /// <see cref="Mode.AVERAGE"/>.
    /// </summary>
    public float width_average = .5f;

    protected override void Step()
    {
        if (width_mode == Mode.NONE || Object.Parent is not { } parent)
            return;
        var share = width_mode == Mode.MAX ? 1 : Math.Clamp(width_average, 0, 1);
        Object.Size = Object.Size with { X = min_width + Math.Max(0, parent.Size.X - min_width) * share };
    }
}
