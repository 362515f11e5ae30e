namespace Kettlorum.Game;

/// <summary>What an info button opens: a dark bubble above it.</summary>
static class InfoBubbles
{
    /// <summary>Where the tail is, from the nearer side.</summary>
    const float Tail = .14f;

    /// <param name="button">What it belongs to.</param>
    /// <param name="fill">What it says.</param>
    /// <param name="width">Its height follows.</param>
    /// <param name="toLeft">It leaves room at the right, where most such buttons stand at an edge.</param>
    internal static SceneObject Bubble(this SceneObject button, Action<Box> fill, float width, bool toLeft = true)
    {
        var padding = new Edges(16, 16, 16, 32);
        var cloud = button.Child("cloud");
        (cloud.Size, cloud.Pivot) = (new(width, 0), new(toLeft ? 1 - Tail : Tail, 0));
        cloud.Add(new SortGroup { SortOrder = 100 });
        var face = cloud.Nine("tooltip", 0, 0).Object;
        face.Add(new Anchored { Left = 0, Right = 0, Top = 0, Bottom = 0 });
        if (toLeft) face.Scale = new(-1, 1);
        cloud.Add(new ColumnLayout { Spacing = 6, Padding = padding, FitsHeight = true });
        fill(new(cloud));
        foreach (var label in cloud.All<Label>()) (label.Wraps, label.MostWidth) = (true, width - padding.Total.X);
        return cloud;
    }
}
