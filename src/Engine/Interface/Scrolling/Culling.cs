namespace Kettlorum.Engine;

/// <summary>
/// Hides the children of its object that lie outside the rectangle of another object, such as a scroll view. They're
/// neither drawn nor pressed, and cost nothing.
/// </summary>
public sealed class Culling(SceneObject window) : Component
{
    /// <summary>
    /// Children that are this close to the rectangle still count as visible, because badges and shadows stick out of
    /// their cells.
    /// </summary>
    const float Margin = 40;

    /// <summary>Returns true if a child may be visible. Children without a size always count as visible.</summary>
    internal bool MayBeVisible(SceneObject child)
    {
        if (child.Size == default)
            return true;
        var (low, high) = window.Bounds;
        var (childLow, childHigh) = child.Bounds;
        return childLow.X < high.X + Margin
            && childLow.Y < high.Y + Margin
            && childHigh.X > low.X - Margin
            && childHigh.Y > low.Y - Margin;
    }
}
