namespace Kettlorum.Tests.Economy;

public class RecipeTests : Evening
{
    static ProductChartManager Chart => ProductChartManager.instance;

    [Fact]
    public void Dish_is_traced_back_to_a_machine_that_needs_no_ingredient()
    {
        var machines = new[]
        {
            Machine("Rack", ("None", "Egg")),
            Machine("Pan", ("Egg", "Omelette")),
            Machine("OtherRack", ("None", "Egg")),
        };
        Begin(machines, [Dish("Egg", price: 0), Dish("Omelette", price: 8)]);
        Chart.CreateBranches(Human);

        var omelette = Chart.GetBranchByProduct("Omelette")!;
        Assert.Equal(["None", "Egg"], omelette.inputs);
        Assert.Equal(["Egg", "Omelette"], omelette.products);
        Assert.Equal(["Rack", "Pan"], omelette.machines);
        Assert.Equal(["Rack", "OtherRack"], Chart.GetBranchesByProduct("Egg").Select(branch => branch.LastMachine));
        Assert.Equal(["Egg", "Omelette"], Human.menu_for_kitchen);
        Assert.Equal(["Omelette"], Human.menu_for_sale);
        Assert.Equal(8, Chart.MenuForSaleAvgPrice);
    }

    /// <summary>The stove must contain fried eggs before hotcakes can be taken there to make breakfast.</summary>
    [Fact]
    public void Product_that_a_machine_must_contain_is_made_before_the_dish()
    {
        var stove = Machine("Stove", ("None", "Hotcakes"), ("Egg", "FriedEgg"), ("Hotcakes", "Breakfast"));
        stove.fab_data!.Get<MachineSpotData>()!.production[2].buffet_requirement = "FriedEgg";
        Begin([stove, Machine("Rack", ("None", "Egg"))], [Dish("Breakfast")]);
        Chart.CreateBranches(Human);
        Assert.Equal(["Hotcakes", "Egg", "Breakfast"], Assert.Single(Chart.GetChartSimple()).products);
    }

    [Fact]
    public void Dish_that_cannot_be_made_is_on_no_menu()
    {
        var learned = new[] { "Snake", "Tail", "Steak", "Soup", "Bread" };
        var absent = Machine("Absent", ("None", "Soup"));
        absent.save_groups[0].level = 0;
        var stuck = Dish("Glue");
        stuck.cant_grab = true;
        Begin(
            [
                Machine("Loop", ("Tail", "Snake"), ("Snake", "Tail")),
                Machine("Grill", ("Cow", "Steak")),
                absent,
                Machine("Oven", ("None", "Bread"), ("None", "Cake"), ("None", "Glue")),
            ],
            [.. learned.Select(id => Dish(id)), Dish("Cake", level: 0), stuck]
        );
        Chart.CreateBranches(Human);
        Assert.Equal(["Bread"], Human.menu_for_sale);
        Assert.Equal(["Bread", "Glue"], Human.menu_for_kitchen);
    }

    [Fact]
    public void Empty_menu_has_an_average_price_of_zero()
    {
        Begin([], []);
        Chart.CreateBranches(Human);
        Assert.Equal(0, Chart.MenuForSaleAvgPrice);
    }
}
