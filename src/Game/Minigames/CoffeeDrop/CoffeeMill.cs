namespace Kettlorum.Game.Minigames;

/// <summary>Grinds chips and pays the player for them.</summary>
public sealed class CoffeeMill : Component
{
    /// <summary>The tag of the collider that catches chips.</summary>
    public const string Zone = "MillZone";

    public required Template fab_label;

    /// <summary>The position of the label, relative to the mill.</summary>
    public Vector2 offset_label;

    /// <summary>What the mill pays: coins, gems or ingredients.</summary>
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

    /// <param name="position">The screen position from which the reward flies.</param>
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

/// <summary>The label that shows what a mill pays.</summary>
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
        txt_reward.Text = $"+{Numbers.Format(reward_value)}";
    }

    /// <summary>The icon of a currency, or null if no mill pays it.</summary>
    public static Picture? GetSpriteReward(CurrencyId reward_id) =>
        reward_id is CurrencyId.Coins or CurrencyId.Gems or CurrencyId.Ingredients
            ? Pictures.Get(Pieces.ArtOf(CurrencyIcons.Of(reward_id)))
            : null;
}
