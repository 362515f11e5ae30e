namespace Kettlorum.Game.Machines;

/// <summary>How signs over the floor ask to be tapped.</summary>
static class Hops
{
    /// <summary>Twice up and down, a rest, and again, for ever.</summary>
    internal static void Hop(this SceneObject sign, float height) =>
        Tweens.Sequence(sign).Append(sign.MoveYTo(height, .2f).Loop(4, yoyo: true)).Wait(.5f).Loop();
}
