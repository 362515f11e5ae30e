namespace Kettlorum.Game.Day;

/// <summary>The coin on a desk. It turns up with a hop, and beckons.</summary>
static class DeskCoin
{
    internal static void Build(SceneObject root)
    {
        var coin = root.Child("coin");
        // On the desk's top.
        coin.Position = new(1, 34);
        coin.Add(new Sprite("icon/coin") { SortOrder = 1 });
        coin.Add(new Moving(static coin => coin.Breathe()));
    }
}
