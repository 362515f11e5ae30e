namespace Kettlorum.Game.Guides;

/// <summary>
/// Shows the player how to drag something, with a hand that presses at one point, lets go at another, and starts again.
/// </summary>
static class DraggingHand
{
    /// <param name="parent">The parent of the hand.</param>
    /// <param name="target">The object over which the hand moves.</param>
    /// <param name="from">Where the hand presses, relative to the middle of <paramref name="target"/>.</param>
    /// <param name="to">Where the hand lets go, relative to the middle of <paramref name="target"/>.</param>
    internal static SceneObject Build(SceneObject parent, SceneObject target, Vector2 from, Vector2 to) =>
        SceneObject.Build(
            "dragging hand",
            root =>
            {
                root.WorldPosition = target.WorldPosition;
                var start = Point("from", from);
                var end = Point("to", to);
                var aura = root.Picture(Pieces.Kit + "halo", 90, from.X, from.Y);
                var hand = root.AddChild("moving");
                hand.Position = from;
                var picture = PointingHand.Build(hand);
                root.Add(
                    new TutoHandTool
                    {
                        points = [start, end],
                        obj = hand,
                        canvasGroup = picture.GetRequired<Sprite>(),
                        Aura_obj = aura.GetRequired<Sprite>(),
                    }
                );

                SceneObject Point(string name, Vector2 at)
                {
                    var point = root.AddChild(name);
                    point.Position = at;
                    return point;
                }
            },
            parent
        );
}
