namespace Kettlorum.Game.Maps;

/// <summary>The speech bubble above a cafe or another place on the map.</summary>
static class SpeechBubble
{
    /// <summary>
    /// A bubble that would extend beyond this X coordinate is mirrored, so that it extends to the left instead.
    /// </summary>
    const float RightEdge = 564;

    /// <summary>The distance from the left end of the bubble to its tail.</summary>
    const float Tail = 38;

    /// <summary>How far the bubble is above the middle of its cafe, so that the cafe stays visible.</summary>
    const float HeightAboveCafe = 28;

    internal static UiPopMessage Build(SceneObject place)
    {
        return place
            .AddChild(
                "says",
                root =>
                {
                    root.Add(new SortGroup { SortOrder = 2 }); // Above the surrounding cafes and their signs.
                    root.Box().Tooltip($" ", 164).Get(out SceneObject bubble).Get(out Label text);
                    bubble.GetRequired<ColumnLayout>().FitsWidth = true;
                    bubble.Pivot = default;
                    bubble.Y = HeightAboveCafe;
                    bubble.Add(new Aim(place));
                    root.Add(new UiPopMessage { cg = root.Add<Group>(), text = text });
                }
            )
            .GetRequired<UiPopMessage>();
    }

    /// <param name="height">The height above the middle of the place.</param>
    internal static void PointAt(SceneObject bubble, SceneObject place, float height)
    {
        var tail = Tail / bubble.Size.X;
        bubble.Pivot = new(OpensLeft(bubble, place) ? 1 - tail : tail, 0);
        bubble.Position = new(0, height);
    }

    /// <summary>
    /// Mirrors the bubble if it would otherwise leave the screen, and keeps its tail pointed at the place. Returns true
    /// if the bubble extends to the left.
    /// </summary>
    static bool OpensLeft(SceneObject bubble, SceneObject place)
    {
        var opensLeft = place.X + bubble.Size.X - Tail > RightEdge;
        bubble.Children[0].Scale = new(opensLeft ? -1 : 1, 1);
        return opensLeft;
    }

    /// <summary>
    /// Points the tail at the cafe again in each frame, because the bubble's width changes with its text.
    /// </summary>
    sealed class Aim(SceneObject place) : Component
    {
        protected override void LateStep() => Object.X = OpensLeft(Object, place) ? Tail - Object.Size.X : -Tail;
    }
}
