namespace Kettlorum.Tests.Day;

/// <summary>How long guests wait, and how they leave.</summary>
public class PatienceTests : Lunch
{
    [Theory]
    [InlineData(1, 25, 30)]
    [InlineData(2, 37.5f, 39)]
    [InlineData(3, 50, 48)]
    [InlineData(4, 62.5f, 60)]
    public void Patient_guests_wait_longer(int level, float orderPatience, float dishPatience)
    {
        Begin(day => day.patience_levels = [.. Enumerable.Range(1, 4).Select(i => i == level ? 1f : 0)]);
        Human.CustomerPatienceDecayRate = 2;
        var waitingToOrder = SpawnGuest(1, Coffee);
        Assert.Equal(orderPatience, SecondsToRage(waitingToOrder), 1f);
        var waitingForDishes = SpawnGuest(0, Coffee);
        TakeOrderOf(waitingForDishes);
        Assert.Equal(dishPatience, SecondsToRage(waitingForDishes), .3f);
        Assert.InRange(waitingForDishes.Panel!.GetNormalizedTime(), .95f, 1); // The ring has run out, too.
    }

    float SecondsToRage(CustomerConsumer guest)
    {
        var seconds = 0f;
        for (; !guest.Is_rage; seconds += .1f)
            Play(.1f);
        return seconds * Human.CustomerPatienceDecayRate;
    }

    [Fact]
    public void Guest_who_is_served_at_the_last_moment_still_pays()
    {
        Begin();
        var guest = SpawnGuest(0, Coffee);
        TakeOrderOf(guest);
        Play(1);
        guest.SetPatience(takeOrder: false, .1f);
        Serve(guest, Coffee);
        Play(2);
        Assert.True(Desk(0).HasCoin);
    }

    [Fact]
    public void Angry_guest_leaves_no_coin_and_counts_as_gone_only_after_leaving()
    {
        Begin();
        var guest = SpawnGuest(0, Coffee);
        TakeOrderOf(guest);
        Play(30.1f);
        Assert.True(guest.Is_rage);
        Assert.Equal(1, Human.GetStat("cust_raged"));
        Play(3.1f);
        Assert.Equal(0, Day.GuestsLeft);
        Play(.4f);
        Assert.Equal((1, false, 0), (Day.GuestsLeft, Desk(0).HasCoin, QueueAt(0).Count));
        Assert.Equal("0 left angry", Day.Desks[^1]); // If this is a replay, the day now pays what the guest paid then.
        Assert.Null(Desk(0).Tray_carry);
    }

    [Fact]
    public void Guest_does_not_pay_for_dishes_served_to_the_previous_guest()
    {
        Begin();
        var angry = SpawnGuest(0, Coffee, Muffin);
        var next = SpawnGuest(0, Fries);
        TakeOrderOf(angry);
        Serve(angry, Coffee);
        angry.SetPatience(takeOrder: false, .1f);
        Play(5);
        TakeOrderOf(next);
        Serve(next, Fries);
        Play(1.5f);
        Desk(0).Collect();
        Assert.Equal("1 had Fries_Usa", Day.Desks[^1]);
    }

    [Fact]
    public void Guests_patience_stops_once_the_cook_is_on_the_way()
    {
        Begin();
        var guest = SpawnGuest(2, Coffee);
        Play(24);
        guest.TakeOrder!.OnPokeClicked();
        var left = guest.TakeOrderTimeout;
        Cook.Move.CancelMove(); // The cook never arrives.
        Play(5);
        Assert.Equal(left, guest.TakeOrderTimeout);
        Assert.False(guest.Is_rage);
    }

    [Fact]
    public void Waiting_guest_fidgets_now_and_then_and_finally_looks_annoyed()
    {
        Begin(static day => day.patience_levels = [0, 0, 0, 1]);
        var guest = SpawnGuest(0, Coffee);
        var body = guest.Object.Find("front")!.GetRequired<Animator>();
        List<string> states = [];
        for (; !guest.Is_rage; Play(.1f))
            if (states.LastOrDefault() != body.State().Name)
                states.Add(body.State().Name);
        Assert.Contains(
            states,
            static state => !state.StartsWith("wait", StringComparison.Ordinal) && state != "arrive"
        );
        Assert.Equal(["wait-annoyed", "wait-furious"], states[^2..]);
    }

    [Fact]
    public void Patience_can_be_refilled()
    {
        Begin();
        CustomerConsumer waitingForDishes = SpawnGuest(0, Coffee),
            waitingToOrder = SpawnGuest(1, Coffee);
        TakeOrderOf(waitingForDishes);
        Play(20);
        waitingForDishes.RefillPatience(.5f);
        waitingToOrder.ForceRefillPatience(.5f);
        Assert.Equal((30, 25), (waitingForDishes.CompleteOrderTimeout, waitingToOrder.TakeOrderTimeout));
        Play(.5f);
        Assert.InRange(waitingForDishes.Panel!.GetNormalizedTime(), 0, .02f);
        Assert.InRange(waitingToOrder.TakeOrder!.GetNormalizedTime(), 0, .03f);
    }

    [Fact]
    public void Guests_patience_stops_during_a_pause()
    {
        Begin();
        var guest = SpawnGuest(0, Coffee);
        Day.GameStop("");
        var left = guest.TakeOrderTimeout;
        Play(5);
        Assert.Equal(left, guest.TakeOrderTimeout);
    }

    [Fact]
    public void Reused_order_bubble_starts_in_its_initial_state()
    {
        Begin();
        for (var i = 0; i < 5; i++)
        {
            var guest = SpawnGuest(1, Coffee);
            Assert.Equal(
                (true, 0f),
                (guest.TakeOrder!.CanTakeOrder, MathF.Round(guest.TakeOrder.GetNormalizedTime(), 1))
            );
            Play(3);
            TakeOrderOf(guest);
            var order = guest.Panel!;
            Assert.Equal((1f, 0f), (order.Object.GetRequired<Group>().Opacity, order.GetNormalizedTime()));
            Assert.True(order.Object.GetRequired<Silhouette>().IsOn);
            Play(3);
            Serve(guest, Coffee);
            Play(1.5f);
            Desk(1).OnPokeClicked();
            Play(1);
        }
    }
}
