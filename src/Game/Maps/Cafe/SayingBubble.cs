namespace Kettlorum.Game.Maps;

/// <summary>The bubble above a place on the map.</summary>
static class SayingBubble
{
    /// <summary>What would reach farther to the right opens to the left.</summary>
    const float RightEdge = 564;

    /// <summary>How far the tail is from the bubble's left end.</summary>
    const float Tail = 38;

    /// <summary>The cafe itself stays in sight.</summary>
    const float Roof = 28;

    internal static UiPopMessage Build(SceneObject place)
    {
        return place
            .Child(
                "says",
                root =>
                {
                    root.Add(new SortGroup { SortOrder = 2 }); // Over the cafes around it, and their signs.
                    root.Box().Tooltip($" ", 164).Keep(out SceneObject bubble).Keep(out Label text);
                    bubble.Need<ColumnLayout>().FitsWidth = true;
                    bubble.Pivot = default;
                    bubble.Y = Roof;
                    bubble.Add(new Aim(place));
                    root.Add(new UiPopMessage { cg = root.Add<Group>(), text = text });
                }
            )
            .Need<UiPopMessage>();
    }

    /// <param name="height">Above the middle of the place.</param>
    internal static void PointAt(SceneObject bubble, SceneObject place, float height)
    {
        var tail = Tail / bubble.Size.X;
        bubble.Pivot = new(OpensLeft(bubble, place) ? 1 - tail : tail, 0);
        bubble.Position = new(0, height);
    }

    /// <summary>Turns the tail to the side where the place is.</summary>
    static bool OpensLeft(SceneObject bubble, SceneObject place)
    {
        var opensLeft = place.X + bubble.Size.X - Tail > RightEdge;
        bubble.Children[0].Scale = new(opensLeft ? -1 : 1, 1);
        return opensLeft;
    }

    /// <summary>A name takes no more room than it needs, and whatever it is, the tail points at the cafe.</summary>
    sealed class Aim(SceneObject place) : Component
    {
        protected override void LateStep() => Object.X = OpensLeft(Object, place) ? Tail - Object.Size.X : -Tail;
    }
}
