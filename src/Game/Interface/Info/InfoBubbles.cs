namespace Kettlorum.Game.Interface;

/// <summary>Builds dark speech bubbles for short explanations, such as those that info buttons open.</summary>
static class InfoBubbles
{
    /// <summary>
    /// The distance between the tail and the nearer side of the bubble, as a fraction of the bubble's width.
    /// </summary>
    internal const float Tail = .14f;

    /// <summary>The space around the content. There's twice as much on the side with the tail.</summary>
    const float Padding = 16;

    /// <param name="button">The object that the tail points to.</param>
    /// <param name="fill">Adds the bubble's content.</param>
    /// <param name="width">The bubble's width. The height follows from the content.</param>
    /// <param name="toLeft">
    /// If true, the bubble extends to the left of the button. Most of these buttons are near the right edge.
    /// </param>
    /// <param name="hangs">
    /// If true, the bubble opens below the button instead of above it, for buttons near the top edge.
    /// </param>
    internal static SceneObject Bubble(
        this SceneObject button,
        Action<Box> fill,
        float width,
        bool toLeft = true,
        bool hangs = false
    )
    {
        var bubble = button.AddChild("cloud");
        bubble.Size = new(width, 0);
        bubble.Add(new SortGroup { SortOrder = 100 });
        bubble.Nine("tooltip", 0, 0).Object.Add(Anchored.ToAllEdges());
        bubble.Add(new ColumnLayout { Spacing = 6, FitsHeight = true });
        bubble.Turn(toLeft, hangs);
        fill(new(bubble));
        foreach (var label in bubble.All<Label>())
            label.Wrap(width - 2 * Padding);
        return bubble;
    }

    /// <summary>Sets in which direction a bubble extends from its tail.</summary>
    internal static void Turn(this SceneObject bubble, bool toLeft, bool hangs)
    {
        bubble.Pivot = new(toLeft ? 1 - Tail : Tail, hangs ? 1 : 0);
        bubble.Find("tooltip")!.Scale = new(toLeft ? -1 : 1, hangs ? -1 : 1);
        bubble.GetRequired<ColumnLayout>().Padding = new(
            Padding,
            Padding,
            Top: hangs ? 2 * Padding : Padding,
            Bottom: hangs ? Padding : 2 * Padding
        );
    }
}
