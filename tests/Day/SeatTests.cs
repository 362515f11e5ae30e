namespace Kettlorum.Tests.Day;

public class SeatTests : Evening
{
    static int[] Draw(Random luck) => [luck.Next(1000), luck.Next(1000), luck.Next(1000)];

    [Fact]
    public void The_same_day_brings_the_same_orders_but_not_the_same_guests()
    {
        Begin();
        LevelManager.instance.GetStage()!.Day = 7;
        var seed = LevelManager.instance.GetStage()!.GetLevel(-1)?.seed is { } own and > 0 ? own : 700;
        Human.PrepareData();
        var (menu, spawns) = (Draw(Human.random_menu), Draw(Human.random_spawn));
        Assert.Equal(Draw(new(seed)), menu);
        Human.PrepareData();
        Assert.Equal(menu, Draw(Human.random_menu));
        Assert.Equal(menu, Draw(Human.random_menu_size));
        Assert.NotEqual(spawns, Draw(Human.random_spawn));
    }

    [Fact]
    public void What_was_counted_can_be_read_until_the_next_day()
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
    public void A_broken_rule_ends_the_day(string rule)
    {
        Begin();
        var day = SceneObject.Build<GenericLogic>("day", root => root.Add<TestCafe.OpenDay>());
        day.GameRun();
        var code = "";
        GenericLogic.onGameStop += why => code = why;
        Human.OnUsedTrashcan();
        Human.OnClientLost();
        Assert.Equal("", code);

        Human.active_modifiers.Add(rule);
        Human.OnUsedTrashcan();
        Human.OnClientLost();
        Assert.Equal((rule, rule), (code, Human.failed_rule));
    }

    [Fact]
    public void A_map_without_a_desk_is_named_and_stops_nothing_else()
    {
        Begin();
        DLCManager.instance.dlc_res = new() { map_tile = _ => { } };
        SceneObject.Build("seats", root => root.Add(new PlayerManager { omni_player1 = Human }));
        SceneObject.Build("floor", LevelFloor.Build);
        Frame();
        ExpectError("'desk-slot2'");
        Assert.Null(PlayerManager.instance.Player1);
    }

    /// <summary>Notes which coins have arrived.</summary>
    sealed class Till(List<float> paidAt) : GenericLogic
    {
        public override void CommitDesk(OmniPlayer omniPlayer) => paidAt.Add(MathF.Round((float)Time.Now, 1));
    }

    [Fact]
    public void Each_coin_pays_when_it_has_flown_even_one_that_is_lost_on_the_way()
    {
        var paidAt = new List<float>();
        Begin();
        SceneObject.Build("day", root => root.Add(new Till(paidAt)));
        SceneObject.Build("hud", root => root.Add(new HudManager()));
        SceneObject.Build("guests", root => root.Add(new CustomerManager()));
        var start = MathF.Round((float)Time.Now, 1);
        var (first, second) = (Coin(), Coin());
        Human.CoinCollect(first.Object, first);
        Play(.1f);
        Human.CoinCollect(second.Object, second);
        second.Object.Destroy();
        Play(1);
        Assert.Equal([start + .5f, start + .6f], paidAt);
        Assert.True(first.Object.IsGone);
        Assert.Empty(Human.coins);

        static Sprite Coin() => SceneObject.Build<Sprite>("coin", root => root.Add(new Sprite("food/cake")));
    }

    [Fact]
    public void Dishes_count_where_they_end()
    {
        Begin();
        Human.OnUngrabProduct("Coffee", new SlotDesk());
        Human.OnUngrabProduct("Coffee", new TrashCan());
        Human.OnUngrabProduct("Coffee", new Machine());
        Assert.Equal((1, 1), (Human.GetStat("orders_attended"), MissionTrackerInGame.trash_use));
    }

    /// <summary>A guest who came in a bad mood is won over while he still has half of his patience.</summary>
    [Theory]
    [InlineData(1, .5f, 1)]
    [InlineData(1, .49f, 0)]
    [InlineData(2, .9f, 0)]
    public void Who_serves_a_grumpy_guest_soon_enough_does_a_deed(int mood, float patience, int counted)
    {
        Begin();
        Human.TrackAttendCustomer(mood, patience);
        Assert.Equal(counted, MissionTrackerInGame.angry_customer_more_half_serve);
    }
}
