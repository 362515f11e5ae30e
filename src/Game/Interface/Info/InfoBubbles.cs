namespace Kettlorum.Game.Interface;

/// <summary>What an info button opens: a dark bubble.</summary>
static class InfoBubbles
{
    /// <summary>How far the tail is from the nearer side, as a share of the width.</summary>
    internal const float Tail = .14f;

    /// <param name="button">What it belongs to.</param>
    /// <param name="fill">What it says.</param>
    /// <param name="width">Its height follows.</param>
    /// <param name="toLeft">It leaves room at the right, where most such buttons stand at an edge.</param>
    /// <param name="hangs">Below the button in place of above it, for those at the upper edge.</param>
    internal static SceneObject Bubble(
        this SceneObject button,
        Action<Box> fill,
        float width,
        bool toLeft = true,
        bool hangs = false
    )
    {
        var padding = hangs ? new Edges(16, 16, 32, 16) : new Edges(16, 16, 16, 32);
        var cloud = button.Child("cloud");
        cloud.Size = new(width, 0);
        cloud.Pivot = new(toLeft ? 1 - Tail : Tail, hangs ? 1 : 0);
        cloud.Add(new SortGroup { SortOrder = 100 });
        var face = cloud.Nine("tooltip", 0, 0).Object;
        face.Add(Anchored.ToAllEdges());
        face.Scale = new(toLeft ? -1 : 1, hangs ? -1 : 1);
        cloud.Add(
            new ColumnLayout
            {
                Spacing = 6,
                Padding = padding,
                FitsHeight = true,
            }
        );
        fill(new(cloud));
        foreach (var label in cloud.All<Label>())
            label.Wrap(width - padding.Total.X);
        return cloud;
    }
}
