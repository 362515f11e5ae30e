namespace Kettlorum.Engine;

/// <summary>
/// Hides those children of its object that lie outside the rectangle of another object, such as a scroll view. Hidden
/// children are neither drawn nor pressed, which saves time in long lists.
/// </summary>
public sealed class Culling(SceneObject window) : Component
{
    /// <summary>
    /// Children whose distance from the rectangle is less than this still count as visible, because badges and shadows
    /// stick out of their cells.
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
