namespace Kettlorum.Game.Guides;

/// <summary>Shows how something is dragged: a hand that presses here, lets go there, and begins again.</summary>
static class DraggingHand
{
    /// <param name="on">What it belongs to.</param>
    /// <param name="place">What it lies over.</param>
    /// <param name="from">Seen from the middle of that.</param>
    /// <param name="to">Seen from the middle of that.</param>
    internal static SceneObject Build(SceneObject on, SceneObject place, Vector2 from, Vector2 to) =>
        SceneObject.Build(
            "dragging hand",
            root =>
            {
                root.WorldPosition = place.WorldPosition;
                var start = Point("from", from);
                var end = Point("to", to);
                var aura = root.Picture(Pieces.Kit + "halo", 90, from.X, from.Y);
                var hand = root.Child("moving");
                hand.Position = from;
                var picture = PointingHand.Build(hand);
                root.Add(
                    new TutoHandTool
                    {
                        points = [start, end],
                        obj = hand,
                        canvasGroup = picture.Need<Sprite>(),
                        Aura_obj = aura.Need<Sprite>(),
                    }
                );

                SceneObject Point(string name, Vector2 at)
                {
                    var point = root.Child(name);
                    point.Position = at;
                    return point;
                }
            },
            on
        );
}
