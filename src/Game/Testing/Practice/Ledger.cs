using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Game.Testing;

/// <summary>
/// Proves that money neither vanishes nor comes from nowhere: what a new player starts with, what days, goals, lessons and daily prizes have paid, less what
/// everything he owns has cost, is what he has. Only chests keep no record, so what is left over came from them. Good for players who win each
/// day once, up to the first day with a bonus.
/// </summary>
/// <param name="FromChests">Coins that nothing else explains.</param>
/// <param name="ChestEmptied">When the first cafe's chest was emptied last.</param>
/// <param name="GemsLeftOver">Nothing else brings gems, so this is always 0.</param>
public sealed record Ledger(int FromChests, int ChestEmptied, int GemsLeftOver)
{
    /// <summary>What a chest of the first kind holds when it is full.</summary>
    const int FullChest = 100;

    /// <summary>When the second cafe's chest was emptied last, always along with the first. 0 before it has one.</summary>
    public int BeachChestEmptied { get; init; }

    /// <summary>Reads all that the running game has loaded.</summary>
    /// <param name="coins">That the player began with.</param>
    public static Ledger Read(int coins)
    {
        var gems = (int)BalanceManager.instance.FindCurrency(CurrencyId.Gems)!.start_value;
        foreach (var (currency, amount) in Days().Concat(DailyPrizes()).Concat(Lessons()))
            if (currency == CurrencyId.Coins)
                coins += amount;
            else if (currency == CurrencyId.Gems)
                gems += amount;
        foreach (var (boughtCoins, boughtGems) in Possessions())
            (coins, gems) = (coins - boughtCoins, gems - boughtGems);
        return new(
            (int)TestGame.Owned(CurrencyId.Coins) - coins,
            SaveManager.instance.GetDataInt("_last_recollect_StageUsa"),
            (int)TestGame.Owned(CurrencyId.Gems) - gems
        )
        {
            BeachChestEmptied = SaveManager.instance.GetDataInt("_last_recollect_StageBrazil"),
        };
    }

    /// <summary>What is wrong with the books, after what they were earlier. Null when they add up.</summary>
    public string? FaultSince(Ledger earlier)
    {
        var due = ChestEmptied == earlier.ChestEmptied ? 0 : FullChest;
        // When a cafe opens, its chest begins anew and pays nothing.
        if (BeachChestEmptied != earlier.BeachChestEmptied && FromChests - earlier.FromChests == due + FullChest)
            due += FullChest;
        return GemsLeftOver != 0 ? $"{GemsLeftOver} gems too many"
            : FromChests - earlier.FromChests != due ? $"{FromChests - earlier.FromChests - due} coins too many"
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
                // The very first day costs no supplies, and pays coins instead of bringing them back.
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

    /// <summary>What lessons pay: as much as they make the player spend.</summary>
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

    /// <summary>It may have done so and still be to come: the power went before anybody could read it.</summary>
    static bool HasPaid(GuideManager.GuideId lesson) =>
        SaveManager.instance.GetDataInt(GuideManager.instance.SaveId(lesson)) != GuideManager.ToCome;

    static RecollectManager.RecollectDTO DinerChest => RecollectManager.instance.GetRecollect(RecollectId.StageUsa)!;

    static IEnumerable<(int Coins, int Gems)> Possessions()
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
