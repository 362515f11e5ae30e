namespace Kettlorum.Game.Day;

/// <summary>The coin that a guest leaves on the desk. It pulses to catch the player's eye.</summary>
static class DeskCoin
{
    internal static void Build(SceneObject root)
    {
        var coin = root.AddChild("coin");
        // On top of the desk.
        coin.Position = new(1, 34);
        coin.Add(new Sprite("icon/coin") { SortOrder = 1 });
        coin.Add(new AnimateOnStart(static coin => coin.Pulse()));
    }
}
