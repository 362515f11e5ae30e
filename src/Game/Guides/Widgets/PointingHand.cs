namespace Kettlorum.Game.Guides;

/// <summary>The hand of all lessons. Its finger's tip is at the place where it is put.</summary>
static class PointingHand
{
    const float Width = 76;

    /// <summary>How far it swings when it taps.</summary>
    internal static readonly Vector2 Swing = new(6, -10);

    /// <summary>The way from the finger's tip to the middle of the picture.</summary>
    static readonly Vector2 toMiddle = new(18, -36);

    internal static SceneObject Build(SceneObject root, Vector2 at = default) =>
        root.Picture(Pieces.Kit + "hand", Width, at.X + toMiddle.X, at.Y + toMiddle.Y);

    /// <summary>Where the finger of a hand ends, on the screen.</summary>
    internal static Vector2 TipOf(SceneObject hand) => hand.WorldPosition - toMiddle;

    /// <summary>Builds a hand that taps, so that nobody overlooks it.</summary>
    internal static void BuildTapping(SceneObject root) =>
        Build(root).Add(new Moving(static hand => hand.MoveBy(Swing, .4f).Loop(yoyo: true).Real()));
}
