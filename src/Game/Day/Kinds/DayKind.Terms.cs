namespace Kettlorum.Game.Day;

/// <remarks>What the day is like: its guests, what it brings, and what it asks for.</remarks>
abstract partial class DayKind
{
    /// <summary>The day's number on the road that it belongs to.</summary>
    internal virtual int Day => Cafe?.Day ?? 1;

    /// <summary>The cafe's day that stands for all that come after its last.</summary>
    internal virtual Index LastKnownDay => ^1;

    protected static LevelData.LevelDTO Level =>
        Cafe?.GetLevel(-1) ?? throw new InvalidOperationException("There is no day to play.");

    /// <summary>The gifts by the number of their day. Day 0 is never played.</summary>
    internal virtual IEnumerable<DayGift> Gifts => Cafe?.level_data.levels.Select(GiftOf) ?? [];

    internal virtual DayGift Gift => Cafe?.GetLevel(-1) is { } day ? GiftOf(day) : DayGift.Nothing;

    static DayGift GiftOf(LevelData.LevelDTO day) => new(day.gift_spot, day.gift_product);

    /// <summary>The word picture that announces a recipe.</summary>
    internal virtual string RecipeMessage => "new-recipe";

    /// <summary>Its machines stand where there is room, and get their places only when the scene begins.</summary>
    internal virtual bool ArrangesKitchen => false;

    /// <summary>Knows what the player has been taught here.</summary>
    internal virtual TutorialManager MakeTeacher() => new();

    /// <summary>How many guests come to this player, and how they are.</summary>
    internal virtual LevelData.LevelGameplayConfigDTO GuestsOf(OmniPlayer player) => GuestsOfLevel(player);

    /// <summary>How long they wait, against the usual.</summary>
    internal virtual float Patience => 1;

    protected static LevelData.LevelGameplayConfigDTO GuestsOfLevel(OmniPlayer player) =>
        (
            player.GetLevel() ?? throw new InvalidOperationException("There is no day to play.")
        ).GetLevelGameplayConfigDTO();

    /// <summary>Guests order the same whenever the player tries this day again. Null where they do not.</summary>
    internal virtual int? MenuSeed => null;

    internal virtual float Seconds => Level.time_finale;

    /// <summary>The sum, the chain and the rules of a day that knows no stars. Null for one that does.</summary>
    internal virtual RTFLevelData.RTFLevelDTO? Challenge => null;

    internal virtual IReadOnlyList<string> Rules => Challenge?.GetRules() ?? [];

    /// <summary>Sums of money, the lowest first: one for each star, or the challenge's.</summary>
    internal int[] Targets =>
        Challenge is { } challenge
            ? [challenge.t_coins]
            : [.. Cafe?.GetLevel(-1)?.GetTargets().Select(static target => target.target_score) ?? []];

    /// <summary>A prank can do its work here. Who is taught a recipe can put down neither a burnt dish nor one for which he lacks a second hand.</summary>
    internal virtual bool Feels(string prank) =>
        prank is not (DayRules.BurnedDishes or DayRules.OneHand) || !MakeTeacher().TeachesRecipe;

    /// <summary>The player takes his power-ups along.</summary>
    internal virtual bool HasPowerUps => Cafe is { coffeMode: CoffeMode.SpecialWithPowerUps };

    /// <summary>What machines cost here.</summary>
    internal virtual CurrencyId Coins => CurrencyId.Coins;

    internal virtual bool SellsWarranty => true;

    /// <summary>Whoever leaves now has paid for nothing, and is asked first.</summary>
    internal virtual bool LeavingCostsEnergy => false;

    /// <summary>Nobody rebuilds a machine that is in use.</summary>
    internal virtual bool IsShopShut => false;

    /// <summary>Who is short of gems may watch one, even in the middle of the day.</summary>
    internal virtual bool HasAdverts => true;

    /// <summary>Heard while the day runs.</summary>
    internal virtual string Music => "game";
}
