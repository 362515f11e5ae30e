namespace Kettlorum.Game.Minigames;

/// <summary>Grinds a chip, and pays for it.</summary>
public sealed class CoffeeMill : Component
{
    /// <summary>The tag of the place in it that takes a chip.</summary>
    public const string Zone = "MillZone";

    public required Template fab_label;

    /// <summary>Where the sign hangs, seen from the mill.</summary>
    public Vector2 offset_label;

    /// <summary>Coins, gems or ingredients.</summary>
    public CurrencyId reward_id;

    public float reward_value;

    public CoffeeMillLabel? label { get; private set; }

    static MGCoffeeLogic Logic => MGCoffeeLogic.instance;

    protected override void Started()
    {
        label = SceneObject.Build<CoffeeMillLabel>("label", fab_label, Logic.canvas_label);
        label.Object.WorldPosition = Object.WorldPosition + offset_label;
        label.SetReward(reward_id, reward_value * Logic.multiplier);
    }

    /// <param name="position">Where on the screen it comes out.</param>
    internal void Pay(Vector2 position)
    {
        var n = (int)(Logic.multiplier * reward_value);
        if (reward_id == CurrencyId.Ingredients)
            Logic.EmitIngredients(n, position);
        else if (reward_id == CurrencyId.Gems)
            Logic.EmitGems(n, position);
        else if (reward_id == CurrencyId.Coins)
            Logic.EmitCoins(n, position);
    }
}

/// <summary>Tells what a mill pays.</summary>
public sealed class CoffeeMillLabel : Component
{
    public required Sprite img_reward;
    public required Label txt_reward;

    public void SetReward(CurrencyId reward_id, float reward_value)
    {
        var icon = GetSpriteReward(reward_id);
        img_reward.IsOn = icon is not null;
        if (icon is not null)
            img_reward.Picture = icon;
        txt_reward.Text = $"+{Numbers.Say(reward_value)}";
    }

    /// <summary>Null for what no mill pays.</summary>
    public static Picture? GetSpriteReward(CurrencyId reward_id) =>
        reward_id is CurrencyId.Coins or CurrencyId.Gems or CurrencyId.Ingredients
            ? Pictures.Get(Pieces.ArtOf(CurrencyIcons.Of(reward_id)))
            : null;
}
