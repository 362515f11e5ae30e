namespace Kettlorum.Game.Machines;

/// <summary>The animation of signs above the floor that ask for a tap.</summary>
static class Hops
{
    /// <summary>Makes a sign hop twice, rest, and start again, for ever.</summary>
    internal static void Hop(this SceneObject sign, float height) =>
        Tweens.Sequence(sign).Append(sign.MoveYTo(height, .2f).Loop(4, yoyo: true)).AppendPause(.5f).Loop();
}
