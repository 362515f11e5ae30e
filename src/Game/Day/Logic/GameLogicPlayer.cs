namespace Kettlorum.Game.Day;

/// <summary>
/// Counts what one player earns in a day. The money from a desk is kept in <see cref="desk_pot"/>, and only counts once
/// its coin has arrived at the top of the screen. All other money counts at once. If a recorded day is played back, the
/// recorded amounts count instead of what the guests would pay now.
/// </summary>
public sealed class GameLogicPlayer : Component
{
    /// <summary>The money from one desk, while its coin is on the way.</summary>
    /// <param name="customer_id">The number of the guest who paid.</param>
    /// <param name="sales">The price of the dishes, including the extra for spices.</param>
    /// <param name="combos">The bonus for serving guests in quick succession.</param>
    /// <param name="empower">The part of <paramref name="sales"/> that was paid for spices.</param>
    public readonly record struct DeskPot(int customer_id, int sales, int combos, int tips, int empower);

    /// <summary>The player whose money is counted.</summary>
    public required OmniPlayer omniPlayer;

    public int money_game;
    public int money_gems_game;
    public int money_supplies_game;
    public int best_combo;

    public readonly Queue<DeskPot> desk_pot = [];

    /// <summary>
    /// Decides at random which guests give a tip. If the chance is three in ten, exactly three of every ten guests do.
    /// </summary>
    public RandomBox? tip_box;

    /// <summary>The tip that every guest gives, regardless of <see cref="tip_box"/>.</summary>
    public int threshold_tip_box;

    public int coins_per_tip = GameConfig.COINS_PER_TIP;

    public Stats stats => Object.GetRequired<Stats>();
    public int MoneyGame => money_game;
    public int BestCombo => best_combo;

    ComboId Combo => omniPlayer.GetComboId();

    /// <summary>Prepares the day: the targets, how long a combo lasts, and how likely tips are.</summary>
    public void Init()
    {
        // Coins that were still in flight when the player left the previous day no longer exist.
        omniPlayer.coins.Clear();
        omniPlayer.InitLogic();
        omniPlayer.SetMoney(money_game);
        omniPlayer.UpdateCustomers();
        Object.GetRequired<GlobalBuffPlacer>().Init(omniPlayer, clean: false);
        if (stats.GetStat(StatId.ComboTime) is { } comboTime)
            GenericLogic.instance.SetComboTime(Combo, comboTime.Value);
        InitTips(stats.GetStat(StatId.ProductPriceExtra)?.Value ?? 0);
    }

    void InitTips(float chance)
    {
        if (chance > 1)
        {
            threshold_tip_box += coins_per_tip;
            chance--;
        }
        tip_box = new(chance, grace_items: 0, omniPlayer.random_tips);
    }

    public void GameRun() => omniPlayer.GameRun();

    /// <param name="forfeit">If true, the player has given up and gets nothing.</param>
    public void GameClose(bool forfeit)
    {
        if (forfeit)
            money_game = money_gems_game = money_supplies_game = 0;
        omniPlayer.GameClose(
            LevelManager.instance.Stage,
            money_game,
            money_gems_game,
            money_supplies_game,
            GenericLogic.instance.FindTracker("game-time")?.current ?? 0
        );
    }

    public int GetTipPrice() => (tip_box is { } box && box.Pick() ? coins_per_tip : 0) + threshold_tip_box;

    /// <summary>
    /// Called when the player collects the coin of a guest. Returns the parts of its value: the price of the dishes,
    /// the combo bonus and the tip.
    /// </summary>
    public int[] CollectDesk(int id, string[] completion_list, Parameters? pars)
    {
        var chain = GenericLogic.instance.FindCombo(Combo)?.Combo ?? 0;
        var combo = chain > 1 ? chain : 0;
        var tip = GetTipPrice();
        var empower = pars?.GetInt("empower-bonus") ?? 0;
        var sale = completion_list.Sum(Sell);
        desk_pot.Enqueue(new(id, sale + empower, combo, tip, empower));
        return [sale, combo, tip];
    }

    int Sell(string product_id)
    {
        if (omniPlayer.GetProduct(product_id) is not { } product)
            return 0;
        if (omniPlayer.CanChivos())
            AwardManager.instance.AddTrackCurrent(product.award_tracker_id, 1, true);
        if (product_id == CafeTable.PardonDish)
            omniPlayer.AddToStat("pardons", 1);
        return product.GetLevelData()?.price ?? 0;
    }

    /// <summary>
    /// Called when a coin has arrived at the top of the screen. Coins arrive in the order in which they were collected,
    /// so this pays the oldest amount that is still due. After the end of the day nothing is paid any more, not even
    /// for coins that are still in flight.
    /// </summary>
    public void CommitDesk(bool is_game_over)
    {
        if (is_game_over)
            desk_pot.Clear();
        // If the day was prolonged, a coin can arrive whose money was already discarded when the day first ended.
        if (!desk_pot.TryDequeue(out var pot))
            return;
        var amount = pot.sales + pot.combos + pot.tips;
        if (omniPlayer.GetRecordedCollect(pot.customer_id) is { } recorded)
        {
            amount = recorded.OrderMoney;
            recorded.OrderMoney = 0;
        }
        omniPlayer.OnDeskCollect(pot.customer_id, amount);
        Earn(amount);
        omniPlayer.AddToStat("coin_sale", pot.sales);
        omniPlayer.AddToStat("coin_combo", pot.combos);
        omniPlayer.AddToStat("coin_tip", pot.tips);
        omniPlayer.AddToStat("coin_super_recipe", pot.empower);
        omniPlayer.AddToStat("coin_bonus", pot.combos + pot.tips);
    }

    public void CollectOther(int price) => Earn(price);

    public void CollectGems(int price) => money_gems_game += price;

    public void CollectSupplies(int price) => money_supplies_game += price;

    /// <summary>
    /// Pays the bonus for taking an order, which is higher the less the guest had to wait. Returns the amount.
    /// </summary>
    /// <param name="t">The fraction of the guest's patience that was used up, from 0 to 1.</param>
    public int CollectTakeOrderBonus(int id, float t)
    {
        var bonus =
            t <= .33f ? 3
            : t <= .66f ? 2
            : 1;
        if (omniPlayer.GetRecordedCollect(id) is { } recorded)
        {
            bonus = recorded.TakeOrderMoney;
            recorded.TakeOrderMoney = 0;
        }
        omniPlayer.OnTakeOrderCollect(id, bonus);
        if (bonus <= 0)
            return bonus;
        Earn(bonus);
        omniPlayer.AddToStat("coin_sale", bonus);
        return bonus;
    }

    /// <summary>
    /// Called when a guest leaves in a rage. If a recorded day is being played back, and the guest paid in the
    /// recording, that money is paid now.
    /// </summary>
    public void SyncCollectRecorded(int id)
    {
        if (omniPlayer.GetRecordedCollect(id) is not { } recorded)
            return;
        var amount = recorded.TakeOrderMoney + recorded.OrderMoney;
        recorded.TakeOrderMoney = 0;
        recorded.OrderMoney = 0;
        if (amount > 0)
            Earn(amount);
    }

    void Earn(int amount)
    {
        money_game += amount;
        omniPlayer.UpdateMoney(money_game);
    }

    public void OnUpdateCombo(ComboId id, int combo, Vector2 poke_position)
    {
        if (id != Combo)
            return;
        omniPlayer.UpdateCombo(combo, poke_position);
        if (combo <= best_combo)
            return;
        best_combo = combo;
        omniPlayer.SetStat("max_combo", combo);
    }

    public void OnUpdateComboTime(ComboId id, float ntime)
    {
        if (id == Combo)
            omniPlayer.UpdateComboTime(ntime);
    }

    public void OnTrackComplete(TrackerLogic tracker) => omniPlayer.OnTrackComplete(tracker);

    /// <summary>Does nothing, because only the clock reacts when the time is nearly up.</summary>
    public void OnTrackCrisis(TrackerLogic tracker) { }
}
