namespace Kettlorum.Game;

/// <summary>The bubble above a place on the map.</summary>
static class SayingBubble
{
    /// <summary>A place farther to the right speaks to the left.</summary>
    const float LastWithRoom = 300;

    internal static UiPopMessage Build(SceneObject place)
    {
        return place.Child("says", root =>
        {
            root.Add(new SortGroup { SortOrder = 2 }); // Over the cafes around it, and their signs.
            root.Box().Tooltip(" ", 172).Keep(out SceneObject bubble).Keep(out Label text);
            PointAt(bubble, place, 20);
            root.Add(new UiPopMessage { cg = root.Add<Group>(), text = text });
        }).Need<UiPopMessage>();
    }

    /// <summary>A bubble's tail is near its left end.</summary>
    /// <param name="height">Above the middle of the place.</param>
    internal static void PointAt(SceneObject bubble, SceneObject place, float height)
    {
        var isMirrored = place.X > LastWithRoom;
        (bubble.Pivot, bubble.Position) = (new(isMirrored ? .8f : .2f, 0), new(0, height));
        if (isMirrored) bubble.Children[0].Scale = new(-1, 1);
    }
}
