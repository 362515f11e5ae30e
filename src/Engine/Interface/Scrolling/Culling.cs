namespace Kettlorum.Engine;

/// <summary>Children of its object that lie outside of a window's rectangle are neither drawn nor pressed, and cost nothing.</summary>
public sealed class Culling(SceneObject window) : Component
{
    /// <summary>Badges and shadows stick out of their cells.</summary>
    const float Margin = 40;

    /// <summary>Children without a size can always be seen.</summary>
    internal bool Sees(SceneObject child)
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
