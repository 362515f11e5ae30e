namespace Kettlorum.Tests.Day;

public class SeatTests : Evening
{
    static int[] Draw(Random random) => [random.Next(1000), random.Next(1000), random.Next(1000)];

    [Fact]
    public void Same_day_has_the_same_orders_but_different_guests()
    {
        Begin();
        LevelManager.instance.GetStage()!.Day = 7;
        var seed = LevelManager.instance.GetStage()!.GetLevel(-1)?.seed is { } levelSeed and > 0 ? levelSeed : 700;
        Human.PrepareData();
        var menu = Draw(Human.random_menu);
        var spawns = Draw(Human.random_spawn);
        Assert.Equal(Draw(new(seed)), menu);
        Human.PrepareData();
        Assert.Equal(menu, Draw(Human.random_menu));
        Assert.Equal(menu, Draw(Human.random_menu_size));
        Assert.NotEqual(spawns, Draw(Human.random_spawn));
    }

    [Fact]
    public void Statistics_of_a_day_are_kept_until_the_next_one_is_prepared()
    {
        Begin();
        Human.AddToStat("coin_sale", 5);
        Human.AddToStat("coin_sale", 5);
        Assert.Equal((10, 0), (Human.GetStat("coin_sale"), Human.GetStat("coin_tip")));
        Human.PrepareData();
        Assert.Equal(0, Human.GetStat("coin_sale"));
    }

    [Theory]
    [InlineData("TRASHLESS")]
    [InlineData("100_PERCENT")]
    public void Breaking_a_rule_of_the_day_ends_it(string rule)
    {
        Begin();
        var day = SceneObject.Build<GenericLogic>("day", root => root.Add<TestCafe.OpenDay>());
        day.GameRun();
        var code = "";
        GenericLogic.onGameStop += reason => code = reason;
        Human.OnUsedTrashcan();
        Human.OnClientLost();
        Assert.Equal("", code);

        Human.active_modifiers.Add(rule);
        Human.OnUsedTrashcan();
        Human.OnClientLost();
        Assert.Equal((rule, rule), (code, Human.failed_rule));
    }

    [Fact]
    public void Map_without_a_desk_logs_an_error_and_everything_else_still_works()
    {
        Begin();
        DLCManager.instance.dlc_res = new() { map_tile = _ => { } };
        SceneObject.Build("seats", root => root.Add(new PlayerManager { omni_player1 = Human }));
        SceneObject.Build("floor", LevelFloor.Build);
        Frame();
        ExpectError("'desk-slot2'");
        Assert.Null(PlayerManager.instance.Player1);
    }

    /// <summary>Records when each coin was paid.</summary>
    sealed class MoneyLog(List<float> paidAt) : GenericLogic
    {
        public override void CommitDesk(OmniPlayer omniPlayer) => paidAt.Add(MathF.Round((float)Time.Now, 1));
    }

    [Fact]
    public void Each_coin_is_paid_after_its_flight_even_if_it_disappears_on_the_way()
    {
        var paidAt = new List<float>();
        Begin();
        SceneObject.Build("day", root => root.Add(new MoneyLog(paidAt)));
        SceneObject.Build("hud", root => root.Add(new HudManager()));
        SceneObject.Build("guests", root => root.Add(new CustomerManager()));
        var start = MathF.Round((float)Time.Now, 1);
        var first = Coin();
        var second = Coin();
        Human.CoinCollect(first.Object, first);
        Play(.1f);
        Human.CoinCollect(second.Object, second);
        second.Object.Destroy();
        Play(1);
        Assert.Equal([start + .5f, start + .6f], paidAt);
        Assert.True(first.Object.IsDestroyed);
        Assert.Empty(Human.coins);

        static Sprite Coin() => SceneObject.Build<Sprite>("coin", root => root.Add(new Sprite("food/cake")));
    }

    [Fact]
    public void Dish_counts_as_served_or_thrown_away_depending_on_where_it_is_put()
    {
        Begin();
        Human.OnUngrabProduct("Coffee", new SlotDesk());
        Human.OnUngrabProduct("Coffee", new TrashCan());
        Human.OnUngrabProduct("Coffee", new Machine());
        Assert.Equal((1, 1), (Human.GetStat("orders_attended"), MissionTrackerInGame.trash_use));
    }

    /// <summary>
    /// A guest who arrives in a bad mood (1) counts if at least half of their patience is left when they are served.
    /// </summary>
    [Theory]
    [InlineData(1, .5f, 1)]
    [InlineData(1, .49f, 0)]
    [InlineData(2, .9f, 0)]
    public void Grumpy_guest_counts_for_the_mission_only_if_served_in_time(int mood, float patience, int expected)
    {
        Begin();
        Human.TrackAttendCustomer(mood, patience);
        Assert.Equal(expected, MissionTrackerInGame.angry_customer_more_half_serve);
    }
}
