using static Kettlorum.Game.Economy.EmpowerManager.EmpowerStatusDTO;

namespace Kettlorum.Tests.Economy;

/// <summary>A portion of soup needs two mint and three basil.</summary>
public class CookingAheadTests : Evening
{
    readonly EmpowerManager.EmpowerDTO soup = Tray("Soup", ("mint", 2), ("basil", 3));
    readonly EmpowerManager.EmpowerDTO stew = Tray("Stew", ("chili", 1));
    readonly EmpowerManager.EmpowerDTO goulash = Tray("Goulash", ("chili", 1));

    public CookingAheadTests()
    {
        goulash.equivalence = stew.equivalence = "same-pot";
        Begin(products: [DishFor(soup), DishFor(stew), DishFor(goulash)]);
        SetStock(("mint", 7), ("basil", 10), ("chili", 99));
    }

    static EmpowerManager.EmpowerDTO Tray(string dish, params (string Spice, int Quantity)[] spices) =>
        new()
        {
            product = dish,
            ingredients =
            [
                .. spices.Select(static need => new IngredientManager.IngredientNeededDTO(need.Spice, need.Quantity)),
            ],
            cook_price = new(CurrencyId.Coins, 20),
        };

    static ProductDTO DishFor(EmpowerManager.EmpowerDTO tray)
    {
        var dish = Dish(tray.product);
        dish.empower = tray;
        return dish;
    }

    static void SetStock(params (string Spice, int Amount)[] spices)
    {
        foreach (var (spice, amount) in spices)
            IngredientManager.instance.GetIngredient(spice)!.SetStock(amount);
    }

    static int StockOf(string spice) => IngredientManager.instance.GetIngredient(spice)!.Stock;

    [Fact]
    public void Cooking_ahead_takes_spices_and_time_and_earns_more_when_served()
    {
        Assert.Equal((3, 60), (soup.GetMaxCookStock(), soup.CookPrice.value));
        Assert.False(soup.Cook(0) || soup.Cook(4));
        Assert.True(soup.Cook(3));
        Assert.Equal((1, 1), (StockOf("mint"), StockOf("basil")));

        Wait(700);
        Assert.Equal((CookStatus.Busy, false), (soup.GetStatus(), EmpowerManager.instance.HasNewStuff()));
        Wait(20);
        Assert.Equal((CookStatus.Ready, true), (soup.GetStatus(), EmpowerManager.instance.HasNewStuff()));
        soup.Collect();
        Assert.Equal((CookStatus.Free, 3), (soup.GetStatus(), soup.status.stock));
        SetStock(("mint", 2), ("basil", 3));
        Assert.True(soup.Cook(1));
        soup.SpeedUp();
        soup.Collect();

        var depleted = new List<string>();
        EmpowerManager.EmpowerDTO.onStockDepleted += depleted.Add;
        Assert.Equal([4, 4, 4, 4, 0], Enumerable.Range(0, 5).Select(_ => Human.ConsumeEmpower("Soup")));
        EmpowerManager.EmpowerDTO.onStockDepleted -= depleted.Add;
        Assert.Equal(4, MissionTrackerInGame.super_dish_serve);
        Assert.Equal(["Soup"], depleted);
    }

    /// <summary>
    /// If the clock was a day ahead when the cooking started, the dish takes neither a day longer nor less than its
    /// time.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Changing_the_system_clock_does_not_stop_cooking_ahead(int days)
    {
        Calendar.Advance(TimeSpan.FromDays(days));
        soup.Cook(1);
        Calendar.Advance(TimeSpan.FromDays(-days));
        Wait(0);
        if (days > 0)
        {
            Assert.Equal(CookStatus.Busy, soup.GetStatus());
            Assert.InRange(soup.GetETA(), 230, 240);
        }
        Wait(240);
        Assert.Equal(CookStatus.Ready, soup.GetStatus());
    }

    [Fact]
    public void Cooking_ahead_continues_while_the_game_is_closed_even_if_the_clock_is_wrong()
    {
        soup.Cook(2);
        Calendar.Advance(TimeSpan.FromDays(-3));
        Wait(0);
        StartUp.Load();
        Assert.Equal((CookStatus.Busy, 2), (soup.GetStatus(), soup.status.cook_stock));
        Wait(500);
        Assert.Equal(CookStatus.Ready, soup.GetStatus());
    }

    [Fact]
    public void Equivalent_dishes_share_their_portions()
    {
        stew.Cook(60);
        goulash.SpeedUp();
        goulash.Collect();
        Assert.Equal((60, 60), (stew.status.stock, EmpowerManager.instance.GetTotalEmpowerStock()));
        SetStock(("chili", 99));
        Assert.Equal(39, stew.GetMaxCookStock()); // There is room for 99 portions.
        stew.Consume();
        StartUp.Load();
        Assert.Equal((59, 59), (stew.status.stock, goulash.status.stock));
    }

    [Fact]
    public void Each_player_uses_only_their_own_portions()
    {
        soup.status.stock = 5;
        var clone = Products.GetItem("Soup")!.Clone().empower!;
        Assert.Equal(0, clone.Consume());
        clone.status.stock = 1;
        Assert.Equal(4, clone.Consume());
        StartUp.Load();
        Assert.Equal(5, soup.status.stock);
    }
}
