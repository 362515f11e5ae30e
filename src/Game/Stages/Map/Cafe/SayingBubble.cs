namespace Kettlorum.Game;

/// <summary>The bubble above a place on the map.</summary>
static class SayingBubble
{
    /// <summary>What would reach farther to the right opens to the left.</summary>
    const float RightEdge = 564;

    /// <summary>From the bubble's left end.</summary>
    const float Tail = 38;

    /// <summary>The cafe itself stays in sight.</summary>
    const float Roof = 28;

    internal static UiPopMessage Build(SceneObject place)
    {
        return place.Child("says", root =>
        {
            root.Add(new SortGroup { SortOrder = 2 }); // Over the cafes around it, and their signs.
            root.Box().Tooltip(" ", 150).Keep(out SceneObject bubble).Keep(out Label text);
            PointAt(bubble, place, Roof);
            root.Add(new UiPopMessage { cg = root.Add<Group>(), text = text });
        }).Need<UiPopMessage>();
    }

    /// <param name="height">Above the middle of the place.</param>
    internal static void PointAt(SceneObject bubble, SceneObject place, float height)
    {
        var tail = Tail / bubble.Size.X;
        var isMirrored = place.X + bubble.Size.X - Tail > RightEdge;
        (bubble.Pivot, bubble.Position) = (new(isMirrored ? 1 - tail : tail, 0), new(0, height));
        if (isMirrored) bubble.Children[0].Scale = new(-1, 1);
    }
}
