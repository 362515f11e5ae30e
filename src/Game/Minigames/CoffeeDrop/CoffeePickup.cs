namespace Kettlorum.Game.Minigames;

/// <summary>Something on a board that chips can collect. The tag of an object tells which kind it is.</summary>
/// <param name="Tag">The tag of its objects.</param>
/// <param name="Picture">The name of its icon.</param>
/// <param name="Sound">The sound effect for collecting it.</param>
/// <param name="Pay">Pays the player. The argument is the screen position from which the reward flies.</param>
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

    /// <summary>The kind of pickup with the given tag, or null if it's the tag of something else.</summary>
    internal static CoffeePickup? Of(string tag) => Array.Find([Coin, Gem, Ingredient], pickup => pickup.Tag == tag);

    internal void Build(SceneObject root)
    {
        root.Tag = Tag;
        root.Add(new CircleCollider { Radius = Size / 2, IsTrigger = true });
        var face = root.Picture(Picture, Size);
        face.GetRequired<Sprite>().Layer = CoffeeBoard.Layer;
    }
}
