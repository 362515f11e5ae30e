namespace Kettlorum.Game.Minigames;

/// <summary>What hangs on a board to be collected. The tag of its object tells which it is.</summary>
/// <param name="Tag">Of the object.</param>
/// <param name="Picture">An icon.</param>
/// <param name="Sound">When it is collected.</param>
/// <param name="Pay">Sends off what it is worth, from a place on the screen.</param>
sealed record CoffeePickup(string Tag, string Picture, string Sound, Action<Vector2> Pay)
{
    const float Size = 40;

    internal static readonly CoffeePickup Coin = new(
        "ChipCoin",
        "coin",
        "pick-coin",
        static at => MGCoffeeLogic.instance.EmitCoins(1, at)
    );
    internal static readonly CoffeePickup Gem = new(
        "ChipGem",
        "gem",
        "pick-gem",
        static at => MGCoffeeLogic.instance.EmitGems(1, at)
    );
    internal static readonly CoffeePickup Ingredient = new(
        "ChipIngredient",
        "ingredients",
        "pick-ing",
        static at => MGCoffeeLogic.instance.EmitIngredients(5, at)
    );

    /// <summary>Null for everything else on a board.</summary>
    internal static CoffeePickup? Of(string tag) => Array.Find([Coin, Gem, Ingredient], one => one.Tag == tag);

    internal void Build(SceneObject root)
    {
        root.Tag = Tag;
        root.Add(new CircleCollider { Radius = Size / 2, IsZone = true });
        var face = root.Picture(Picture, Size);
        face.Need<Sprite>().Layer = CoffeeBoard.Layer;
    }
}
