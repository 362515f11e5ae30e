using static Kettlorum.Game.Shop.ShopWindow;

namespace Kettlorum.Game.Shop;

/// <summary>Finds out what the player could buy now: the next level of a machine in this cafe, or of a skill.</summary>
public sealed partial class ShopManager : OnePerGame<ShopManager>
{
    /// <summary>
    /// The first day on which the game draws the player's attention to attractions that they could buy.
    /// </summary>
    const int ArcadeDay = 8;

    /// <summary>Counts the calls to <see cref="GetNewStuff"/>, so that machines and skills can take turns.</summary>
    int i_shop;

    static StageId Cafe => LevelManager.instance.Stage;
    static float Coins => BalanceManager.instance.GetCurrency(CurrencyId.Coins);
    static float Gems => BalanceManager.instance.GetCurrency(CurrencyId.Gems);

    public bool HasNewStuff() => CountAffordable() > 0;

    /// <summary>
    /// Counts the upgrades that the player can afford. Each is compared with the whole balance, so they may not be able
    /// to buy all of them.
    /// </summary>
    public int CountAffordable() => NewUpgrades(Coins, Gems).Count() + NewSkills(Coins, Gems).Count();

    /// <summary>
    /// Returns true if the player's earnings on a day have made a further upgrade affordable. Upgrades that they could
    /// already afford before the day don't count, because players who are saving for the next cafe always have some.
    /// </summary>
    /// <param name="earned">The coins that the player has earned on that day.</param>
    /// <param name="gift">
    /// The machine that the player was given on that day, or null. If they can afford its next level, that counts as
    /// new, too.
    /// </param>
    public bool MakesMoreAffordable(float earned, string? gift)
    {
        var countBefore = NewUpgrades(Coins - earned, Gems).Count() + NewSkills(Coins - earned, Gems).Count();
        return NewUpgrades(Coins, Gems).Any(next => next.id == gift) || CountAffordable() > countBefore;
    }

    /// <summary>Returns the tab for machines if the player could buy something there, otherwise None.</summary>
    public ShopCategoryId HasNewUpgrade(float coins, float gems) =>
        NewUpgrades(coins, gems).Any() ? ShopCategoryId.Upgrades : ShopCategoryId.None;

    /// <summary>Returns the tab for skills if the player could buy something there, otherwise None.</summary>
    public ShopCategoryId HasNewSkill(float coins, float gems) =>
        NewSkills(coins, gems).Any() ? ShopCategoryId.Skills : ShopCategoryId.None;

    static IEnumerable<SpotLevelDTO> NewUpgrades(float coins, float gems) =>
        from next in SpotManager.instance.GetUpgrades(Cafe)
        where
            next is not null
            && !SpotDTO.IsBeauty(next.id)
            && !SpotDTO.ComesWithAnother(next.id)
            && (!SpotDTO.IsArcade(next.id) || SellsArcades)
        where IsAffordable(next.GetCostCoins(Cafe), next.GetCostGems(Cafe), coins, gems)
        select next;

    static IEnumerable<SkillLevelDTO> NewSkills(float coins, float gems) =>
        !GameConfig.ThresholdCanOpenSkillShop()
            ? []
            : from next in SkillManager.instance.GetUpgrades(Cafe)
            where
                next is not null
                && l_skills.Contains(next.id)
                && IsAffordable(next.cost_coins, next.cost_gems, coins, gems)
            // While a boost raises a skill to its highest level, the player can't buy levels of it.
            where SkillManager.instance.GetItem(next.id)?.IsBoostedMaxed(Cafe) == false
            select next;

    static bool SellsArcades => LevelManager.instance.GetStage() is not { DayBest: < ArcadeDay };

    /// <summary>
    /// Returns true if the player has enough money. Things that cost nothing don't count, because the player gets them
    /// as presents.
    /// </summary>
    static bool IsAffordable(float cost_coins, float cost_gems, float coins, float gems) =>
        cost_coins + cost_gems != 0 && coins >= cost_coins && gems >= cost_gems;

    /// <summary>
    /// Returns a tab where there is something new that the player could buy, or None. If there are two such tabs, they
    /// take turns.
    /// </summary>
    public ShopCategoryId GetNewStuff()
    {
        var coins = Coins;
        var gems = Gems;
        // Machines for the food truck have their own currency.
        ShopCategoryId[] tabs = Array.FindAll(
            [HasNewUpgrade(BalanceManager.instance.GetCurrency(DayKind.Today.Coins), gems), HasNewSkill(coins, gems)],
            static tab => tab != ShopCategoryId.None
        );
        return tabs is [] ? ShopCategoryId.None : tabs[i_shop++ % tabs.Length];
    }

    /// <summary>
    /// Finds the next level that the game may point out to the player: the first one in the list that they can afford.
    /// Returns null if there is none.
    /// </summary>
    public SpotLevelDTO? GetNewSpot(IEnumerable<SpotDTO> spots) =>
        NextOf(spots)
            .FirstOrDefault(next =>
                Upgrades.Contains(next.id) && CanBuy(next.GetCostCoins(Cafe), next.GetCostGems(Cafe))
            );

    /// <inheritdoc cref="GetNewSpot"/>
    public SkillLevelDTO? GetNewSkill(IEnumerable<SkillDTO> skills) =>
        NextOf(skills)
            .FirstOrDefault(static next => Skills.Contains(next.id) && CanBuy(next.cost_coins, next.cost_gems));

    /// <inheritdoc cref="GetNewSpot"/>
    public ProductLevelDTO? GetNewProduct(IEnumerable<ProductDTO> products) =>
        NextOf(products).FirstOrDefault(next => Products.Contains(next.id) && CanBuy(next.cost_coins, next.cost_gems));

    static IEnumerable<T_Level> NextOf<T_Id, T_Level>(IEnumerable<ItemUpgradeDTO<T_Id, T_Level>> items)
        where T_Id : struct, Enum
        where T_Level : ItemUpgradeLevelDTO<T_Id> =>
        items.Select(static item => item.GetNextLevelData()).OfType<T_Level>();

    static bool CanBuy(float cost_coins, float cost_gems) => IsAffordable(cost_coins, cost_gems, Coins, Gems);
}
