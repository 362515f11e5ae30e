namespace Kettlorum.Tests.Day;

/// <summary>How guests come, where they go, and what they order.</summary>
public class GuestTests : Lunch
{
    static string Lines() => string.Join(' ', Line(0).Count, Line(1).Count, Line(2).Count);

    [Fact]
    public void Guests_join_the_shortest_line_until_all_are_full()
    {
        Begin(day => (day.tpc, day.burst) = (.1f, [0, 1]));
        Play(1);
        Assert.All([0, 1, 2], static row => Assert.InRange(Line(row).Count, 1, 2));
        Play(5);
        Assert.Equal("3 3 3", Lines());
        Assert.Equal((9, 9), (Guests.Count(), Day.GuestsCame));
        // One by one, for a burst is no crowd; and the first at each desk asks.
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8], Guests.Select(guest => guest.id).Order());
        Assert.Equal(3, Guests.Count(guest => guest.TakeOrder is not null));
    }

    [Fact]
    public void Who_leaves_lets_all_behind_him_move_up_and_one_more_come_in()
    {
        Begin();
        CustomerConsumer first = Come(1),
            second = Come(1),
            third = Come(1);
        Assert.Null(second.TakeOrder);
        Play(20);
        first.FreeSlot(track: true);
        Assert.Equal((2, 1), (Line(1).Count, Day.GuestsLeft));
        Play(1);
        Assert.Equal(
            (Line(1).docks[0].dock, Line(1).docks[1].dock),
            (second.Move.CellPosition, third.Move.CellPosition)
        );
        Assert.Equal(second, Desk(1).Customer);
        Assert.NotNull(second.TakeOrder);
        Assert.Null(third.TakeOrder);
    }

    [Fact]
    public void Who_finds_no_place_was_never_here()
    {
        Begin();
        for (var i = 0; i < 3; i++)
            Come(2);
        Come(2);
        Assert.Equal((3, 3, 3), (Guests.Count(), Day.GuestsCame, Line(2).Count));
    }

    [Theory]
    [InlineData(10, .35f, "2 2 2 1 1 1 1 1 1 1")]
    [InlineData(4, 1, "2 2 2 2")]
    public void Sizes_of_orders_come_out_of_a_bag(int guests, float twos, string sizes)
    {
        Begin(day => (day.qc, day.ppc) = (guests, [1 - twos, twos]));
        Assert.Equal(sizes, string.Join(' ', Commander.order_sizes));
        for (var i = 0; i < guests; i++)
            _ = Commander.OrderSize;
        Assert.Empty(Commander.order_sizes);
        Assert.InRange(Commander.OrderSize, 1, 2);
    }

    [Fact]
    public void Every_dish_is_ordered_once_before_any_comes_again()
    {
        Begin();
        var menu = Human.menu_for_sale;
        Assert.Equal(menu.Order(), menu.Select(_ => Commander.GetMenuProduct()).Order());
    }

    [Fact]
    public void Odds_of_nothing_never_come_and_a_prank_makes_ten_guests_angry()
    {
        Begin(day => day.patience_levels = [0, 0, .5f, 0, .5f]);
        Human.active_modifiers.Add("CUSTOMERS_ANGRY");
        List<int> levels = [];
        for (var i = 0; i < 30; i++)
        {
            var guest = Come(i % 3);
            levels.Add(guest.PatienceLevel);
            guest.FreeSlot(track: false);
        }
        Assert.All(levels[..10], level => Assert.Equal(0, level));
        Assert.Equal([3, 5], levels[10..].Distinct().Order());
    }

    [Theory]
    [InlineData(1, 0, "front")]
    [InlineData(-1, 0, "back")]
    [InlineData(0, 1, "back, mirrored")]
    [InlineData(0, -1, "front, mirrored")]
    [InlineData(0, 0, "front")]
    public void Of_two_bodies_the_one_that_looks_the_right_way_is_seen(int x, int y, string seen)
    {
        Begin();
        var face = Come(0).Object.Need<CustomerFace2>();
        face.Stop(new(1, 0));
        face.Stop(new(x, y));
        var body = Assert.Single(face.Object.Children, body => body.Scale != default);
        Assert.Equal(seen, body.Name + (body.Scale.X < 0 ? ", mirrored" : ""));
    }

    [Fact]
    public void A_spawner_can_be_switched_paused_and_closed()
    {
        Begin();
        var spawner = ObjectSpawner.instance;
        spawner.SetCooldown(ObjectSpawnerId.Arcader, 0, 1, 1);
        spawner.SetCooldown(ObjectSpawnerId.Arcader, 7, 0, 0);
        var guests = spawner.GetSpawn(ObjectSpawnerId.Arcader)!;
        string Now() => guests.is_active && !guests.is_closed ? "runs" : "rests";
        List<string> seen = [];
        foreach (
            var act in (Action<ObjectSpawnerId>[])
                [
                    spawner.Pause,
                    id => spawner.SetActive(id, true),
                    spawner.Resume,
                    spawner.Close,
                    spawner.Resume,
                    spawner.ForceResume,
                ]
        )
        {
            act(ObjectSpawnerId.Arcader);
            seen.Add(Now());
        }
        Assert.Equal("rests rests runs rests rests runs", string.Join(' ', seen));
        spawner.Close(ObjectSpawnerId.Consumer_P2);
    }

    [Fact]
    public void Others_come_to_play_and_to_surf_and_pay_by_themselves()
    {
        Begin();
        Assert.Empty(Scenes.FindAll<CustomerArcade>());
        Play(60);
        Assert.NotEmpty(Scenes.FindAll<CustomerWifi>());
        Assert.NotEmpty(Day.Earned);
        Assert.Equal(0, Day.GuestsCame);
    }
}
