namespace Kettlorum.Tests.Day;

/// <summary>What guests pay, and when it counts.</summary>
public class DayMoneyTests : Evening
{
    /// <summary>A player without a HUD. A test can add the recorded payment of a guest.</summary>
    sealed class Cook : OmniPlayer
    {
        internal GameplayStorage.GameplayCollect? Recorded;

        public override void InitLogic() { }

        public override void SetMoney(int money_game) { }

        public override void UpdateMoney(int money_game) { }

        public override void UpdateCustomers() { }

        public override void UpdateCombo(int combo, Vector2 poke_position) { }

        public override GameplayStorage.GameplayCollect? GetRecordedCollect(int customer_id) =>
            Recorded?.CustomerId == customer_id ? Recorded : null;
    }

    readonly Cook cook = new();

    GameLogicPlayer Open(float tipChance = 0)
    {
        Begin(products: [Dish("Coffee_Usa", price: 5), Dish("Waffle_Usa", price: 8)]);
        SceneObject.Build("day", static day => day.Add<TestCafe.OpenDay>());
        var seat = SceneObject.Build<GameLogicPlayer>(
            "seat",
            root =>
            {
                root.Add(new Stats(StatId.ComboTime, StatId.ProductPriceExtra));
                root.Add(new GlobalBuffPlacer());
                root.Add(new GameLogicPlayer { omniPlayer = cook });
            }
        );
        seat.stats.SetBaseStat(StatId.ProductPriceExtra, tipChance);
        seat.Init();
        return seat;
    }

    [Theory]
    [InlineData(.5f, 0, 3)]
    [InlineData(1, 3, 3)]
    [InlineData(1.25f, 3, 6)]
    public void Exactly_as_many_guests_tip_as_the_chance_says(float chance, int lowTip, int highTip)
    {
        var seat = Open(chance);
        var tips = Enumerable.Range(0, 40).Select(_ => seat.GetTipPrice()).ToList();
        Assert.All(tips, tip => Assert.True(tip == lowTip || tip == highTip));
        Assert.Equal(MathF.Round(40 * 3 * chance), tips.Sum());
    }

    [Fact]
    public void Desk_is_paid_when_its_coin_arrives_in_the_order_of_collection()
    {
        var seat = Open();
        Products.GetItem("Coffee_Usa")!.award_tracker_id = AwardTrackerId.SoldCoffee;
        GenericLogic.instance.ChainCombo(ComboId.AttendCustomer, default);
        Assert.Equal(
            [13, 0, 0],
            seat.CollectDesk(1, ["Coffee_Usa", "Waffle_Usa"], new Parameters().AddInt("empower-bonus", 2))
        );
        GenericLogic.instance.ChainCombo(ComboId.AttendCustomer, default);
        Assert.Equal([5, 2, 0], seat.CollectDesk(2, ["Coffee_Usa"], null));
        Assert.Equal((0, 2), (seat.MoneyGame, AwardManager.instance.FindTracker(AwardTrackerId.SoldCoffee)!.Current));

        seat.CommitDesk(is_game_over: false);
        Assert.Equal(15, seat.MoneyGame);
        seat.CommitDesk(is_game_over: false);
        Assert.Equal(
            (22, 20, 2, 2),
            (seat.MoneyGame, cook.GetStat("coin_sale"), cook.GetStat("coin_combo"), cook.GetStat("coin_super_recipe"))
        );
    }

    [Fact]
    public void Coins_that_arrive_after_the_end_are_lost_even_if_the_day_continues()
    {
        var seat = Open();
        seat.CollectDesk(1, ["Coffee_Usa"], null);
        seat.CollectDesk(2, ["Coffee_Usa"], null);
        seat.CommitDesk(is_game_over: true);
        seat.CommitDesk(is_game_over: false);
        Assert.Equal(0, seat.MoneyGame);
    }

    [Theory]
    [InlineData(.33f, 3)]
    [InlineData(.34f, 2)]
    [InlineData(.66f, 2)]
    [InlineData(1, 1)]
    public void Guest_pays_more_if_the_order_is_taken_soon(float patienceUsed, int coins)
    {
        var seat = Open();
        Assert.Equal(coins, seat.CollectTakeOrderBonus(1, patienceUsed));
        Assert.Equal((coins, coins), (seat.MoneyGame, cook.GetStat("coin_sale")));
    }

    [Fact]
    public void Guest_of_a_recorded_day_pays_the_recorded_sum_only_once()
    {
        var seat = Open();
        cook.Recorded = new(7, 1, 30);
        Assert.Equal(1, seat.CollectTakeOrderBonus(7, 0));
        seat.CollectDesk(7, ["Coffee_Usa"], null);
        seat.CommitDesk(is_game_over: false);
        seat.SyncCollectRecorded(7);
        Assert.Equal(31, seat.MoneyGame);
        cook.Recorded = new(8, 2, 20);
        seat.SyncCollectRecorded(8); // This guest left without being served, but had paid in the recorded day.
        Assert.Equal(53, seat.MoneyGame);
    }

    [Fact]
    public void Player_who_gives_up_gets_no_money()
    {
        var seat = Open();
        seat.CollectOther(40);
        seat.GameClose(forfeit: true);
        Assert.Equal(0, cook.MoneyGame);
    }
}
