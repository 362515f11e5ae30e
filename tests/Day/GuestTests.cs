namespace Kettlorum.Tests.Day;

/// <summary>How guests come, where they go, and what they order.</summary>
public class GuestTests : Lunch
{
    static string QueueLengths() => string.Join(' ', QueueAt(0).Count, QueueAt(1).Count, QueueAt(2).Count);

    [Fact]
    public void Guests_join_the_shortest_queue_until_all_are_full()
    {
        Begin(day => (day.tpc, day.burst) = (.1f, [0, 1]));
        Play(1);
        Assert.All([0, 1, 2], static row => Assert.InRange(QueueAt(row).Count, 1, 2));
        Play(5);
        Assert.Equal("3 3 3", QueueLengths());
        Assert.Equal((9, 9), (Guests.Count(), Day.GuestsCame));
        // Even guests of the same burst come one by one, and only the first guest at each desk shows an order bubble.
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8], Guests.Select(guest => guest.id).Order());
        Assert.Equal(3, Guests.Count(guest => guest.TakeOrder is not null));
    }

    [Fact]
    public void Queue_moves_up_when_a_guest_leaves()
    {
        Begin();
        CustomerConsumer first = SpawnGuest(1),
            second = SpawnGuest(1),
            third = SpawnGuest(1);
        Assert.Null(second.TakeOrder);
        Play(20);
        first.FreeSlot(track: true);
        Assert.Equal((2, 1), (QueueAt(1).Count, Day.GuestsLeft));
        Assert.Equal(1, AwardManager.instance.FindTracker(AwardTrackerId.AttendCustomers)!.Current);
        Play(1);
        Assert.Equal(
            (QueueAt(1).docks[0].dock, QueueAt(1).docks[1].dock),
            (second.Move.CellPosition, third.Move.CellPosition)
        );
        Assert.Equal(second, Desk(1).Customer);
        Assert.NotNull(second.TakeOrder);
        Assert.Null(third.TakeOrder);
    }

    [Fact]
    public void Guest_who_finds_no_place_is_not_counted()
    {
        Begin();
        for (var i = 0; i < 3; i++)
            SpawnGuest(2);
        SpawnGuest(2);
        Assert.Equal((3, 3, 3), (Guests.Count(), Day.GuestsCame, QueueAt(2).Count));
    }

    [Theory]
    [InlineData(10, .35f, "2 2 2 1 1 1 1 1 1 1")]
    [InlineData(4, 1, "2 2 2 2")]
    public void Order_sizes_match_the_proportions_of_the_day_exactly(int guests, float fractionWithTwo, string sizes)
    {
        Begin(day => (day.qc, day.ppc) = (guests, [1 - fractionWithTwo, fractionWithTwo]));
        Assert.Equal(sizes, string.Join(' ', Commander.order_sizes));
        for (var i = 0; i < guests; i++)
            _ = Commander.OrderSize;
        Assert.Empty(Commander.order_sizes);
        Assert.InRange(Commander.OrderSize, 1, 2);
    }

    [Fact]
    public void Every_dish_is_ordered_once_before_any_is_repeated()
    {
        Begin();
        var menu = Human.menu_for_sale;
        Assert.Equal(menu.Order(), menu.Select(_ => Commander.GetMenuProduct()).Order());
    }

    [Fact]
    public void Patience_levels_follow_their_odds_and_a_prank_makes_ten_guests_angry()
    {
        Begin(day => day.patience_levels = [0, 0, .5f, 0, .5f]);
        Human.active_modifiers.Add("CUSTOMERS_ANGRY");
        List<int> levels = [];
        for (var i = 0; i < 30; i++)
        {
            var guest = SpawnGuest(i % 3);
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
    public void Guest_shows_the_body_that_faces_the_right_way(int x, int y, string expected)
    {
        Begin();
        var face = SpawnGuest(0).Object.GetRequired<CustomerFace2>();
        face.Stop(new(1, 0));
        face.Stop(new(x, y));
        var body = Assert.Single(face.Object.Children, body => body.Scale != default);
        Assert.Equal(expected, body.Name + (body.Scale.X < 0 ? ", mirrored" : ""));
    }

    [Fact]
    public void Spawner_can_be_switched_paused_and_closed()
    {
        Begin();
        var spawner = ObjectSpawner.instance;
        spawner.SetCooldown(ObjectSpawnerId.Arcader, 0, 1, 1);
        spawner.SetCooldown(ObjectSpawnerId.Arcader, 7, 0, 0);
        var guests = spawner.GetSpawn(ObjectSpawnerId.Arcader)!;
        string State() => guests.is_active && !guests.is_closed ? "runs" : "rests";
        List<string> states = [];
        foreach (
            var action in (Action<ObjectSpawnerId>[])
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
            action(ObjectSpawnerId.Arcader);
            states.Add(State());
        }
        Assert.Equal("rests rests runs rests rests runs", string.Join(' ', states));
        spawner.Close(ObjectSpawnerId.Consumer_P2);
    }

    [Fact]
    public void Arcade_and_wifi_guests_come_and_pay_by_themselves()
    {
        Begin();
        Assert.Empty(Scenes.FindAll<CustomerArcade>());
        Play(60);
        Assert.NotEmpty(Scenes.FindAll<CustomerWifi>());
        Assert.NotEmpty(Day.Earned);
        Assert.Equal(0, Day.GuestsCame);
    }
}
