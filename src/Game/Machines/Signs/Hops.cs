namespace Kettlorum.Game.Machines;

/// <summary>The animation of signs on which the player should tap.</summary>
static class Hops
{
    /// <summary>Makes a sign hop twice and rest, again and again.</summary>
    internal static void Hop(this SceneObject sign, float height) =>
        Tweens.Sequence(sign).Append(sign.MoveYTo(height, .2f).Loop(4, yoyo: true)).AppendPause(.5f).Loop();
}
