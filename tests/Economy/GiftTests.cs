using System.Text.Json;

namespace Kettlorum.Tests.Economy;

public class GiftTests : Evening
{
    /// <summary>Replaces the gifts of the cafe's days, from day 1 on.</summary>
    static void SetGifts(int today, params (string Spot, string Product)[] gifts)
    {
        var targets = Enumerable.Repeat(
            new
            {
                reward_id = 0,
                reward_value = 1,
                target_score = 1,
            },
            3
        );
        var levels = gifts
            .Prepend(("Old", "Old"))
            .Concat(Enumerable.Repeat(("MacNone", "None"), 40))
            .Select(gift => new
            {
                gift_spot = gift.Item1,
                gift_product = gift.Item2,
                targets,
            });
        var cafe = LevelManager.instance.GetStage()!;
        Assert.True(cafe.TransferData(new("days", JsonSerializer.Serialize(new { levels }))));
        cafe.Day = today;
    }

    static string[] Owned =>
        [.. Spots.GetItems(StageId.Usa).Where(static spot => spot.GetLevel() > 0).Select(static spot => spot.Id)];
    static string[] Learned =>
        [.. Products.GetItems(StageId.Usa).Where(static dish => dish.GetLevel() > 0).Select(static dish => dish.Id)];

    static void OpenTheDay()
    {
        Spots.EvalPreviousGifts();
        Products.EvalPreviousGifts();
        Spots.EvalDefaultRecipes();
        Spots.EvalGift();
        Products.EvalGift();
    }

    [Fact]
    public void Each_gift_of_a_day_is_given_once()
    {
        var oven = Machine("Oven", ("None", "Bread"), ("Dough", "Pie"), ("None", "Cake"));
        oven.save_groups[0].level = 0;
        Begin(
            [new(), oven, Spot("Lamp"), Spot("Old")],
            [Dish("Bread", 0), Dish("Cake", 0), Dish("Soup", 0), Dish("Pie", 0), Dish("Old", 0)]
        );

        SetGifts(today: 1, ("Oven", "None"), ("Lamp", "Soup"));
        OpenTheDay();
        Assert.Equal(("Oven", "Bread", "None"), (Spots.GiftSpot, Spots.GiftDefaultRecipe, Products.GiftProduct));
        Assert.Equal(["Oven"], Owned);
        Assert.Equal(["Bread"], Learned);

        LevelManager.instance.GetStage()!.Day = 2;
        OpenTheDay();
        Assert.Equal(("Lamp", "Soup"), (Spots.GiftSpot, Products.GiftProduct));
        OpenTheDay();
        Assert.Equal(("MacNone", "None"), (Spots.GiftSpot, Products.GiftProduct));
        Assert.Equal(["Bread", "Cake", "Soup"], Learned);
    }

    [Fact]
    public void Gifts_of_skipped_days_are_given_later()
    {
        Begin([new(), Spot("A"), Spot("B"), Spot("C"), Spot("D")], [Dish("a", 0), Dish("b", 0)]);
        SetGifts(today: 4, ("A", "a"), ("nobody", "nothing"), ("C", "None"), ("nobody", "nothing"), ("D", "b"));
        OpenTheDay();
        Assert.Equal(["A", "C"], Owned);
        Assert.Equal(["a"], Learned);
        Assert.Equal(("MacNone", "None"), (Spots.GiftSpot, Products.GiftProduct));
    }

    [Fact]
    public void Only_machines_that_a_cafe_starts_with_teach_their_recipe_without_being_a_gift()
    {
        var stove = Machine("Stove", ("None", "Hotcakes"));
        var late = Machine("Late", ("None", "Cake"));
        stove.order = 2;
        late.order = 3;
        Begin([new(), stove, late], [Dish("Hotcakes", 0), Dish("Cake", 0)]);
        Spots.EvalDefaultRecipes();
        Assert.Equal(["Hotcakes"], Learned);
        Assert.Equal([("Stove", "Hotcakes"), ("Late", "Cake")], Spots.GetLevel1Helps(StageId.Usa));
    }

    [Theory]
    [InlineData(0, BuffId.None), InlineData(1, BuffId.Warranty1), InlineData(2, BuffId.Warranty2)]
    public void Warranty_level_is_converted_to_a_buff(int level, BuffId expected)
    {
        Begin();
        Spots.GetItem("Warranty")!.SetLevel(level, StageId.Usa);
        Spots.SetBuff(StageId.Usa, "Warranty", Human);
        Assert.Equal(expected == BuffId.None ? [] : [expected], GlobalBuffManager.instance.GetActiveBuffs(Human));
    }
}
