namespace Kettlorum.Tests.Day;

public class HandTests : Evening
{
    static ProductCarryManager Hands(int places, ProductCarryManager.StackOrder order = default, bool single = false)
    {
        Begin();
        var hands = SceneObject.Build<ProductCarryManager>(
            "hands",
            root =>
            {
                root.Add(new ProductCarryManager { stack_order = order, SingleCarry = single });
                for (var i = 0; i < places; i++)
                    root.AddChild($"{i}", ProductCarry.Build);
            }
        );
        hands.Init(Human);
        return hands;
    }

    static ProductCarry.ProductCarryDTO Food(string id, bool burnt = false) =>
        new(id, new ProductGame("food/coffee"), burnt);

    static string Held(ProductCarryManager hands) =>
        string.Join(" ", hands.PeekProducts().Select(dish => dish.Id == "None" ? "_" : dish.Id));

    [Theory]
    [InlineData(ProductCarryManager.StackOrder.StackToLowest, "B C _")]
    [InlineData(ProductCarryManager.StackOrder.None, "_ B C")]
    public void Remaining_dishes_move_up_depending_on_the_stack_order(ProductCarryManager.StackOrder order, string left)
    {
        var hands = Hands(3, order);
        foreach (var dish in (string[])["A", "B", "C"])
            Assert.True(hands.GrabProduct(Food(dish)));
        Assert.False(hands.GrabProduct(Food("D")));
        Assert.Equal(("A", "C"), (hands.PeekProduct().Id, hands.PeepProduct()));

        Assert.Equal("A", hands.UngrabProduct("A").Id);
        Assert.Equal("None", hands.UngrabProduct("A").Id);
        Assert.Equal(left, Held(hands));
        Assert.Equal((2, false), (hands.Count, hands.IsFull));
    }

    [Fact]
    public void Burnt_dish_is_different_from_a_good_one()
    {
        var hands = Hands(2);
        hands.GrabProduct(Food("A", burnt: true));
        hands.GrabProduct(Food("A"));
        Assert.NotEqual(hands.Inventory[0].sr.Picture, hands.Inventory[1].sr.Picture);
        Assert.Equal("None", hands.UngrabProduct("B").Id);
        Assert.False(hands.UngrabProduct("A").burnt);
        Assert.Equal("Burned_A _", Held(hands));
        Assert.True(hands.UngrabProduct("Burned_A").burnt);
    }

    [Fact]
    public void Dish_without_a_picture_is_refused()
    {
        var hands = Hands(1);
        Assert.False(hands.GrabProduct(new("A", pg: null)));
        ExpectError("'A'");
        Assert.Equal(0, hands.Count);
    }

    [Fact]
    public void Cook_with_one_hand_can_hold_one_dish()
    {
        var hands = Hands(2, single: true);
        Assert.True(hands.GrabProduct(Food("A")));
        Assert.True(hands.IsFull);
        Assert.False(hands.GrabProduct(Food("B")));
    }

    [Fact]
    public void Tray_takes_only_ordered_dishes_and_shows_which_are_missing()
    {
        var tray = Hands(2);
        tray.SetGhostProduct(Food("A"));
        tray.SetGhostProduct(Food("B"));
        var counts = new List<int>();
        tray.onUpdateCarryCount += counts.Add;

        Assert.True(
            tray.GrabProductsWithGhost([Food("C"), Food("B"), Food("A", burnt: true), Food("B")], out var taken)
        );
        Assert.Equal(["B"], taken);
        Assert.Equal("_ B", Held(tray));
        Assert.Equal([.45f, 1], tray.Inventory.Select(slot => slot.sr.Tint.A));

        Assert.True(tray.FulfillGhosts(out taken));
        Assert.Equal(["A"], taken);
        Assert.Equal([1, 2], counts);
        Assert.False(tray.FulfillGhosts(out _));
    }

    [Theory]
    [InlineData(0, true, new[] { 0, .45f })]
    [InlineData(1, true, new[] { .45f, 0 })]
    [InlineData(2, true, new[] { 0f, 0 })]
    [InlineData(1, false, new[] { .45f, .45f })]
    public void Guest_can_hide_one_or_both_dishes_of_the_order(int index, bool isHidden, float[] opacities)
    {
        var tray = Hands(2);
        tray.SetGhostProduct(Food("A"));
        tray.SetGhostProduct(Food("B"));
        tray.OnVisibilitySwitch(tray.EventID, index, isHidden);
        var rivals = SceneObject.Build<ProductCarryManager>(
            "rival's guest",
            static root => root.Add(new ProductCarryManager())
        );
        rivals.Init(new() { spot_suffix = "_P2" });
        tray.OnVisibilitySwitch(rivals.EventID, 2, true);
        Play(.6f);
        Assert.Equal(opacities, tray.Inventory.Select(slot => slot.sr.Tint.A));
    }

    [Theory]
    [InlineData(-1, "food/fries")]
    [InlineData(2, "food/cake")]
    [InlineData(7, "food/cake")]
    public void Dish_looks_better_with_a_higher_machine_level(int level, string look)
    {
        Begin(spots: [Spot("oven", maxLevel: 9)]);
        Spots.GetItem("oven")!.SetLevel(level, StageId.Usa);
        var dish = new ProductGameLevel(
            "oven",
            new(Pictures.Get("food/fries")),
            new(Pictures.Get("food/taco")),
            new(Pictures.Get("food/cake"))
        );
        Assert.Equal(look, dish.GetSprite(Human).Name);
    }
}
