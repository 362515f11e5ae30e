namespace Kettlorum.Game.Day;

/// <remarks>The conditions of the day: its guests, its gifts and its targets.</remarks>
abstract partial class DayKind
{
    /// <summary>The number of the day in the cafe, on the fame road or on the truck's road.</summary>
    internal virtual int Day => Cafe?.Day ?? 1;

    /// <summary>The index of the day whose settings are also used for all days that have none of their own.</summary>
    internal virtual Index LastKnownDay => ^1;

    protected static LevelData.LevelDTO Level =>
        Cafe?.GetLevel(-1)
        ?? throw new InvalidOperationException(
            "The player is in no cafe, or the cafe has no settings for the current day."
        );

    /// <summary>The gifts of all days, indexed by day. Day 0 is never played.</summary>
    internal virtual IEnumerable<DayGift> Gifts => Cafe?.level_data.levels.Select(GiftOf) ?? [];

    internal virtual DayGift Gift => Cafe?.GetLevel(-1) is { } day ? GiftOf(day) : DayGift.Nothing;

    static DayGift GiftOf(LevelData.LevelDTO day) => new(day.gift_spot, day.gift_product);

    /// <summary>The name of the message that announces a new recipe.</summary>
    internal virtual string RecipeMessage => "new-recipe";

    /// <summary>
    /// True if the machines are placed wherever there is room. Their places are then only known once
    /// the scene has started.
    /// </summary>
    internal virtual bool ArrangesKitchen => false;

    /// <summary>
    /// Creates the manager for the lessons of this kind of day. The manager also keeps track of the lessons that the
    /// player has completed.
    /// </summary>
    internal virtual TutorialManager MakeTutorialManager() => new();

    /// <summary>The number of guests who come to a player, and how they behave.</summary>
    internal virtual LevelData.LevelGameplayConfigDTO GuestsOf(OmniPlayer player) => GuestsOfLevel(player);

    /// <summary>A factor for how long guests wait. 1 is usual.</summary>
    internal virtual float Patience => 1;

    protected static LevelData.LevelGameplayConfigDTO GuestsOfLevel(OmniPlayer player) =>
        (
            player.GetLevel()
            ?? throw new InvalidOperationException("There are no settings for the player's current day.")
        ).GetLevelGameplayConfigDTO();

    /// <summary>
    /// The seed for the orders, so that guests order the same whenever the player repeats the day.
    /// Null if the orders change.
    /// </summary>
    internal virtual int? MenuSeed => null;

    internal virtual float Seconds => Level.time_finale;

    /// <summary>
    /// Seconds that a dish can stay in its machine before it burns, on days when dishes burn. Null if the machine's own
    /// limit applies.
    /// </summary>
    internal virtual float? BurnSeconds => null;

    /// <summary>
    /// What the player has to achieve on a day without stars: a sum of money, a combo, and special rules. Null for a
    /// day with stars.
    /// </summary>
    internal virtual RTFLevelData.RTFLevelDTO? Challenge => null;

    internal virtual IReadOnlyList<string> Rules => Challenge?.GetRules() ?? [];

    /// <summary>The sums of money to reach, lowest first: one for each star, or a single one for a challenge.</summary>
    internal int[] Targets =>
        Challenge is { } challenge
            ? [challenge.t_coins]
            : [.. Cafe?.GetLevel(-1)?.GetTargets().Select(static target => target.target_score) ?? []];

    /// <summary>
    /// Returns true if a modifier can take effect on this day. Burnt dishes and a cook with only one hand can't be
    /// combined with a lesson about a recipe, because the player couldn't get rid of a wrong dish.
    /// </summary>
    internal virtual bool IsAffectedBy(string prank) =>
        prank is not (ModifierIds.BurnedDishes or ModifierIds.OneHand) || !MakeTutorialManager().TeachesRecipe;

    internal virtual bool HasPowerUps => Cafe is { coffeMode: CoffeMode.SpecialWithPowerUps };

    /// <summary>
    /// The currency in which the player is paid on this kind of day, and in which machines are priced.
    /// </summary>
    internal virtual CurrencyId Coins => CurrencyId.Coins;

    internal virtual bool SellsWarranty => true;

    /// <summary>
    /// True if leaving now would cost the player the energy that they spent on the day. They're then asked to confirm.
    /// </summary>
    internal virtual bool LeavingCostsEnergy => false;

    /// <summary>True if the shop can't sell upgrades during the day, because the machines are in use.</summary>
    internal virtual bool IsShopShut => false;

    /// <summary>True if a player who is short of gems during the day can get some by watching an advert.</summary>
    internal virtual bool HasAdverts => true;

    /// <summary>The tune that is played while the day runs.</summary>
    internal virtual string Music => "game";
}
