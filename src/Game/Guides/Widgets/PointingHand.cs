namespace Kettlorum.Game.Guides;

/// <summary>Builds the hand that all lessons use. Its fingertip is at the given position.</summary>
static class PointingHand
{
    const float Width = 76;

    /// <summary>How far the hand moves when it taps.</summary>
    internal static readonly Vector2 Swing = new(6, -10);

    /// <summary>The distance from the fingertip to the middle of the picture.</summary>
    static readonly Vector2 toMiddle = new(18, -36);

    internal static SceneObject Build(SceneObject root, Vector2 at = default) =>
        root.Picture(Pieces.Kit + "hand", Width, at.X + toMiddle.X, at.Y + toMiddle.Y);

    /// <summary>The position of a hand's fingertip on the screen.</summary>
    internal static Vector2 TipOf(SceneObject hand) => hand.WorldPosition - toMiddle;

    /// <summary>Builds a hand that keeps tapping, so that nobody overlooks it.</summary>
    internal static void BuildTapping(SceneObject root) =>
        Build(root).Add(new AnimateOnStart(static hand => hand.MoveBy(Swing, .4f).Loop(yoyo: true).InRealTime()));
}
