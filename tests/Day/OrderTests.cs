namespace Kettlorum.Tests.Day;

/// <summary>From the order bubble to the coin on the desk.</summary>
public class OrderTests : Lunch
{
    [Fact]
    public void Clicks_take_the_order_serve_the_guest_and_collect_the_coin()
    {
        Begin();
        Day.Pay = [12, 4, 2];
        var guest = SpawnGuest(0, Coffee, Muffin);
        var next = SpawnGuest(0, Fries);
        Tap(guest.TakeOrder!.bubble);
        Assert.False(guest.TakeOrder.CanTakeOrder);
        Play(4);
        Assert.Equal(
            [Coffee, Muffin],
            guest.Panel!.Object.GetInChildren<CustomerPanelOrderBox>(evenInactive: false)!.order_list
        );
        Assert.StartsWith("0 asked", Day.Desks[0]);

        Serve(guest, Fries, Muffin);
        Assert.Equal("Fries None", Held());
        Assert.False(guest.Is_Complete);
        Hands.UngrabAll();
        Play(.2f);
        Give(Coffee);
        Tap(guest.Panel.Object.GetInChildren<CustomerPanelOrderBox>(evenInactive: false)!.bubble);
        Play(.5f);
        Assert.True(guest.Is_Complete);
        Assert.Equal(1, Day.FindCombo(ComboId.AttendCustomer)!.Combo);
        Play(1.5f);
        Assert.True(Desk(0).HasCoin);
        Assert.Equal(1, Human.GetStat("cust_attended")); // The result shows this number.
        Assert.False(guest.Object.Active);
        Play(3);
        Assert.Null(next.TakeOrder); // The next guest can't order as long as the coin is on the desk.

        Tap(Desk(0).Object.Find("coin")!.GetInChildren<Sprite>()!);
        Assert.Equal("0 had Muffin_Usa and Coffee_Usa", Day.Desks[^1]);
        Assert.Equal(0, Day.GuestsLeft);
        Play(1.5f);
        Assert.Equal(1, Day.GuestsLeft);
        Assert.NotNull(next.TakeOrder);
        Assert.False(Desk(0).HasCoin);
    }

    [Fact]
    public void Help_about_the_bin_waits_as_long_as_a_guest_wants_a_dish_from_the_cooks_hands()
    {
        Begin();
        LevelManager.instance.GetStage()!.Day = DinerDay.Quiet; // During a lesson, there are no other hints.
        SceneObject.Build("lessons", LevelLessons.Build);
        var guest = SpawnGuest(0, Fries);
        TakeOrderOf(guest);
        Play(1);
        Give(Muffin, Fries);
        Play(6);
        Assert.False(IsHelpShown());
        Hands.UngrabAll();
        Give(Muffin, Muffin);
        Play(6);
        Assert.True(IsHelpShown());

        static bool IsHelpShown() => TutorialManager.instance.tuto_cont.Find("help_trash") is { Active: true };
    }

    [Fact]
    public void Spices_in_both_dishes_of_an_order_are_paid_for()
    {
        Begin();
        foreach (var dish in (ReadOnlySpan<string>)[Coffee, Fries])
            Human.GetProduct(dish)!.empower!.status.stock = 1;
        var guest = SpawnGuest(0, Coffee, Fries);
        TakeOrderOf(guest);
        Serve(guest, Coffee, Fries);
        Play(2);
        Desk(0).Collect();
        Assert.Equal($"0 had {Coffee} and {Fries} with spices for 4", Day.Desks[^1]);
    }

    [Fact]
    public void Coin_that_a_new_player_leaves_on_a_desk_is_pointed_at_once()
    {
        Begin();
        LevelManager.instance.GetStage()!.Day = DinerDay.Quiet;
        SceneObject.Build("lessons", LevelLessons.Build);
        var guest = SpawnGuest(0, Coffee);
        TakeOrderOf(guest);
        Serve(guest, Coffee);
        Play(9);
        Assert.Single(TutorialManager.instance.tuto_cont.Children, static help => help.Name == "help_coin_0");
    }

    [Fact]
    public void Order_bubble_shows_the_guests_number_in_the_cooks_queue()
    {
        Begin();
        var hand = SpawnGuest(2, Coffee).TakeOrder!;
        Machine("spot-oven").OnPokeClicked();
        Tap(hand.bubble);

        var number = QueueManager
            .instance.canvas.All<QueueCounter>(evenInactive: false)
            .Single(static counter => counter.txt.Text == "2");
        Assert.InRange(Vector2.Distance(number.Object.WorldPosition, hand.bubble.Object.WorldPosition), 0, 35);
    }

    [Fact]
    public void Second_click_on_a_guest_is_not_taken_for_the_floor_behind()
    {
        Begin();
        var guest = SpawnGuest(1, Coffee);
        Tap(guest.TakeOrder!.bubble);
        Tap(guest.Object.WorldPosition + new Vector2(0, 40));
        Assert.Equal(Desk(1).docks[0].dock, Cook.Move.CellPositionPredicted);
    }

    [Fact]
    public void Click_on_a_guest_in_the_queue_does_not_move_the_cook()
    {
        Begin();
        var first = SpawnGuest(1, Coffee);
        var next = SpawnGuest(1, Fries);
        Play(1);
        Tap(next.Object.WorldPosition + new Vector2(-20, 70));
        Assert.False(Cook.Move.IsQueued);
        first.FreeSlot(track: true);
        Tap(next.Object.WorldPosition + new Vector2(-20, 70));
        Play(1);
        Assert.False(next.TakeOrder!.CanTakeOrder); // The cook comes as soon as the guest has reached the desk.
    }

    [Fact]
    public void Click_on_a_served_guest_collects_the_coin()
    {
        Begin();
        var guest = SpawnGuest(1, Coffee);
        TakeOrderOf(guest);
        Serve(guest, Coffee);
        Tap(guest.Object.WorldPosition + new Vector2(0, 40));
        Assert.False(Cook.Move.IsQueued);
        Play(2);
        Assert.Equal("0 had Coffee_Usa", Day.Desks[^1]);
    }

    [Fact]
    public void Click_on_the_top_of_a_guests_hat_counts_as_a_click_on_the_guest()
    {
        Begin();
        var guest = SpawnGuest(1, Coffee);
        Tap(TopOf(guest));
        Assert.False(guest.TakeOrder!.CanTakeOrder);
        Play(4);
        Give(Coffee);
        Tap(TopOf(guest));
        Play(1);
        Assert.True(guest.Is_Complete);
    }

    static Vector2 TopOf(CustomerConsumer guest)
    {
        var silhouette = guest.Object.GetRequired<Silhouette>();
        var (low, high) = silhouette.Bounds;
        return (
            from down in Enumerable.Range(1, 40)
            from right in Enumerable.Range(0, (int)(high.X - low.X))
            select new Vector2(low.X + right, high.Y - down)
        ).First(silhouette.Covers);
    }

    static void Tap(Component thing) => Tap(thing.Object.WorldPosition);

    [Theory]
    [InlineData(0, .7f)]
    [InlineData(4, 1.2f)]
    public void Price_combo_bonus_and_tip_are_shown_one_after_another(int combo, float tipDelay)
    {
        Begin();
        Day.Pay = [12, combo, 2];
        var guest = SpawnGuest(0, Coffee);
        TakeOrderOf(guest);
        Serve(guest, Coffee);
        Play(3);
        Desk(0).Collect();
        Assert.Contains("+12", LabelTexts());
        Play(.55f);
        Assert.Equal(combo > 0, LabelTexts().Contains($"+{combo}"));
        Play(tipDelay - .6f);
        Assert.Empty(Scenes.FindAll<EffectMoneyTip>());
        Play(.1f);
        Assert.Single(Scenes.FindAll<EffectMoneyTip>());
    }

    static IEnumerable<string> LabelTexts() => Scenes.FindAll<Label>().Select(label => label.Text);

    [Fact]
    public void Order_with_the_same_dish_twice_needs_both()
    {
        Begin();
        var guest = SpawnGuest(1, Coffee, Coffee);
        TakeOrderOf(guest);
        Serve(guest, Coffee);
        var boxes = guest.Panel!.Object.GetInChildren<CustomerPanelOrderBox>(evenInactive: false)!.boxes;
        Assert.Equal([true, false], boxes.Select(box => box.check.Active));
        Serve(guest, Coffee);
        Assert.Equal([true, true], boxes.Select(box => box.check.Active));
        Assert.True(guest.Is_Complete);
    }

    [Fact]
    public void Star_beside_a_dish_stays_until_the_players_own_stock_cooked_ahead_is_used_up()
    {
        Begin();
        var dish = Human.GetProduct(Coffee)!;
        var rival = dish.Clone();
        dish.empower!.status.stock = rival.empower!.status.stock = 1;
        var guest = SpawnGuest(0, Coffee);
        TakeOrderOf(guest);
        var star = guest.Panel!.Object.GetInChildren<CustomerPanelOrderBox>(evenInactive: false)!.boxes[0].star;
        rival.empower.Consume();
        Assert.True(star.Active);
        dish.empower.Consume();
        Assert.False(star.Active);
    }

    [Fact]
    public void Order_bubbles_of_all_desks_can_be_read_and_clicked_at_once()
    {
        Begin();
        var guests = Enumerable.Range(0, 3).Select(row => SpawnGuest(row, Coffee, Muffin)).ToArray();
        foreach (var guest in guests)
        {
            List<Touchable> hits = [];
            Pointer.FindAt(guest.TakeOrder!.bubble.Object.WorldPosition, hits);
            Assert.Equal(guest.TakeOrder.Object, hits[0].Object);
            Pointer.ReportMove(guest.TakeOrder.bubble.Object.WorldPosition);
            Play(.2f);
            Assert.True(guest.TakeOrder.bubble.Object.Scale.X > 1);
        }
        foreach (var guest in guests)
            TakeOrderOf(guest);
        Play(.5f);
        var bubbles = guests
            .Select(guest => guest.Panel!.Object.GetInChildren<CustomerPanelOrderBox>(evenInactive: false)!.bubble)
            .Select(bubble => (bubble.Object.WorldPosition, bubble.Picture.Size))
            .ToArray();
        for (var i = 0; i < 3; i++)
        for (var j = 0; j < i; j++)
        {
            var distance = Vector2.Abs(bubbles[i].WorldPosition - bubbles[j].WorldPosition);
            Assert.True(
                distance.X >= bubbles[i].Size.X || distance.Y >= bubbles[i].Size.Y,
                $"The bubbles of desks {j} and {i} are {distance} apart."
            );
        }
    }

    [Fact]
    public void Guest_locked_by_a_power_up_can_only_be_served_by_it()
    {
        Begin();
        var guest = SpawnGuest(2, Coffee, Muffin);
        TakeOrderOf(guest);
        Desk(2).LockCustomer();
        Serve(guest, Coffee);
        Assert.Equal("Coffee None", Held());
        Play(40);
        Assert.False(guest.Is_rage);
        Desk(2).FulfillOrders();
        Assert.True(guest.Is_Complete);
    }

    [Fact]
    public void Recorded_click_on_a_desk_takes_the_order_and_sets_the_guests_patience()
    {
        Begin();
        var guest = SpawnGuest(0, Coffee);
        Desk(0).OnExternalMouseDown(new Parameters().AddInt("tko", 1).AddFloat("pat", 7));
        Assert.Equal(7, guest.TakeOrderTimeout);
        Assert.False(guest.TakeOrder!.CanTakeOrder);
        Play(4);
        Assert.NotNull(guest.Panel);
        Desk(0).OnExternalMouseDown(new Parameters().AddFloat("pat", 9));
        Assert.Equal(9, guest.CompleteOrderTimeout);
    }

    [Fact]
    public void Dish_hidden_by_a_prank_reappears_after_a_while()
    {
        Begin();
        Human.active_modifiers.Add("RECIPE_HIDE");
        CustomerConsumer guest;
        do
        {
            guest = SpawnGuest(1, Coffee);
            if (!guest.will_forget)
                guest.FreeSlot(track: false);
        } while (!guest.will_forget);
        TakeOrderOf(guest);
        var dish = guest
            .Panel!.Object.GetInChildren<CustomerPanelOrderBox>(evenInactive: false)!
            .boxes[0]
            .ico_product.Object.GetRequired<Group>();
        Play(9);
        Assert.Equal(1, dish.Opacity);
        Play(2);
        Assert.Equal(0, dish.Opacity);
        Play(10);
        Assert.Equal(1, dish.Opacity);
    }
}
