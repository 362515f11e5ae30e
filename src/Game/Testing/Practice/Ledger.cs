using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Game.Testing;

/// <summary>
/// Checks that money is neither lost nor created by mistake. The balance must equal what a new player starts with, plus
/// all income from days, goals, lessons and daily prizes, minus the price of everything that the player owns. The
/// payments of the tip chests aren't saved, so any remaining difference must come from them. This only works for
/// players who win each day once, and only until the first day with a bonus.
/// </summary>
/// <param name="FromChests">The coins that no other income explains.</param>
/// <param name="ChestEmptied">When the first cafe's tip chest was last emptied.</param>
/// <param name="GemsLeftOver">
/// The gems that no other income explains. There's no other source, so this must be 0.
/// </param>
public sealed record Ledger(int FromChests, int ChestEmptied, int GemsLeftOver)
{
    /// <summary>The coins in a full tip chest of the first level.</summary>
    const int FullChest = 100;

    /// <summary>
    /// When the second cafe's chest was last emptied. The player always empties both together. 0 until the second cafe
    /// has a chest.
    /// </summary>
    public int BeachChestEmptied { get; init; }

    /// <summary>Calculates the balance from the running game.</summary>
    /// <param name="coins">The coins that the player started with.</param>
    public static Ledger Read(int coins)
    {
        var gems = (int)BalanceManager.instance.FindCurrency(CurrencyId.Gems)!.start_value;
        foreach (var (currency, amount) in Days().Concat(DailyPrizes()).Concat(Lessons()))
            if (currency == CurrencyId.Coins)
                coins += amount;
            else if (currency == CurrencyId.Gems)
                gems += amount;
        foreach (var (boughtCoins, boughtGems) in PurchasePrices())
        {
            coins -= boughtCoins;
            gems -= boughtGems;
        }
        return new(
            (int)TestGame.Owned(CurrencyId.Coins) - coins,
            SaveManager.instance.GetDataInt("_last_recollect_StageUsa"),
            (int)TestGame.Owned(CurrencyId.Gems) - gems
        )
        {
            BeachChestEmptied = SaveManager.instance.GetDataInt("_last_recollect_StageBrazil"),
        };
    }

    /// <summary>
    /// Compares this balance with an earlier one. Returns a description of the error, or null if there is none.
    /// </summary>
    public string? ErrorSince(Ledger earlier)
    {
        var due = ChestEmptied == earlier.ChestEmptied ? 0 : FullChest;
        // A changed time alone doesn't prove that the chest has paid: it also changes when the cafe opens and its chest
        // starts to fill.
        if (BeachChestEmptied != earlier.BeachChestEmptied && FromChests - earlier.FromChests == due + FullChest)
            due += FullChest;
        return GemsLeftOver != 0 ? $"{GemsLeftOver} gems more than expected"
            : FromChests - earlier.FromChests != due
                ? $"{FromChests - earlier.FromChests - due} coins more than expected"
            : null;
    }

    static IEnumerable<(CurrencyId, int)> Days()
    {
        var cafe = LevelManager.instance.GetStage(StageId.Usa)!;
        for (var day = 1; day < cafe.DayBest; day++)
        {
            yield return (CurrencyId.Coins, cafe.GetScoreAtLevel(day));
            var goals = cafe.GetLevel(day)!.GetTargets();
            for (var star = 0; star < cafe.GetStarsAtLevel(day); star++)
                // The second goal of a day returns the baskets that the day costs. The very first day costs none, so
                // its second goal pays coins instead.
                yield return (day, star) == (1, 1)
                    ? (CurrencyId.Coins, 2)
                    : (goals[star].reward_id, goals[star].reward_value);
        }
    }

    static IEnumerable<(CurrencyId, int)> DailyPrizes()
    {
        for (var day = SaveManager.instance.GetDataInt("dailyb_last_time_ingame"); day > 0; day--)
            if (
                DailyLoginManager.instance.GetDayPrizeData(1, day) is var prize
                && Enum.TryParse<CurrencyId>(prize.id, ignoreCase: true, out var currency)
            )
                yield return (currency, (int)prize.value);
    }

    /// <summary>What the lessons pay, which is always as much as they make the player spend.</summary>
    static IEnumerable<(CurrencyId, int)> Lessons()
    {
        if (HasPaid(GuideManager.GuideId.ShopUpgrade))
            yield return (
                CurrencyId.Coins,
                (int)SpotManager.instance.GetItem("MacCoffee_Usa")!.levels[2].GetCostCoins(StageId.Usa)
            );
        if (HasPaid(GuideManager.GuideId.MapUpgrade))
            yield return (CurrencyId.Gems, DinerChest.levels[1].cost_to_upgrade);
        if (!HasPaid(GuideManager.GuideId.ShopSkill))
            yield break;
        var first = SkillManager.instance.GetItem("MoveSpeed")!.levels[1];
        yield return (CurrencyId.Coins, (int)first.cost_coins);
        yield return (CurrencyId.Gems, (int)first.cost_gems_ori);
    }

    /// <summary>
    /// Returns true if the lesson has paid. The lesson may be shown again after that, if the game was closed before the
    /// player could read it.
    /// </summary>
    static bool HasPaid(GuideManager.GuideId lesson) =>
        SaveManager.instance.GetDataInt(GuideManager.instance.SaveId(lesson)) != GuideManager.PendingState;

    static RecollectManager.RecollectDTO DinerChest => RecollectManager.instance.GetRecollect(RecollectId.StageUsa)!;

    static IEnumerable<(int Coins, int Gems)> PurchasePrices()
    {
        foreach (var level in DinerChest.levels.Skip(1).Take(DinerChest.Level))
            yield return (0, level.cost_to_upgrade);
        foreach (var spot in SpotManager.instance.GetItems(StageId.Usa))
        foreach (var level in spot.levels.Skip(1).Take(spot.GetLevel(StageId.Usa)))
            yield return ((int)level.GetCostCoins(StageId.Usa), (int)level.GetCostGems(StageId.Usa));
        foreach (var skill in SkillManager.instance.GetItems())
        foreach (var level in skill.levels.Skip(1).Take(skill.GetLevel()))
            yield return ((int)level.cost_coins, (int)level.cost_gems_ori);
        if (LevelManager.instance.GetStage(StageId.Brazil) is { GetStatus: not StageStatus.Closed } beachBar)
            yield return ((int)beachBar.unlock_price.value, 0);
    }
}
