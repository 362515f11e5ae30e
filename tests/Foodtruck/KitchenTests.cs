using System.Text.Json;
using static Kettlorum.Game.Foodtruck.SelectorMachinesFoodtruck;

namespace Kettlorum.Tests.Foodtruck;

/// <summary>
/// The tools with which designers make the food truck's kitchens, and the kitchens that they have made.
/// </summary>
public sealed class KitchenTests : Stage
{
    static readonly TextAsset machines = new("foodtruck/machines.json");
    static readonly TextAsset products = new("foodtruck/products.json");

    readonly string folder = Directory.CreateTempSubdirectory("kitchens").FullName;

    static List<CombinationDTO> Read(string file) =>
        JsonHelper.Parse<CombinationContainerDTO>(File.ReadAllText(file)).combinations;

    public override void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void Every_kitchen_in_the_content_is_one_that_the_generator_can_make()
    {
        var generator = new MachineCombinationFoodtruck(new(machines, products), folder);
        var all = Read(generator.GenerateAllCombinations())
            .Select(static kitchen => string.Join(' ', kitchen.machineIds.Order()))
            .ToHashSet();
        var existing = JsonHelper
            .Parse<CombinationContainerDTO>(Content.Text("foodtruck/combinations.json"))
            .combinations;
        Assert.True(
            existing.Count >= 60 && existing.SelectMany(static kitchen => kitchen.machineIds).Distinct().Count() >= 24
        );
        Assert.All(existing, kitchen => Assert.Contains(string.Join(' ', kitchen.machineIds.Order()), all));
    }

    [Fact]
    public void Filtered_kitchens_share_at_most_half_of_their_machines_and_dishes()
    {
        var data = new KitchenData(machines, products);
        var generator = new MachineCombinationFoodtruck(data, folder);
        var kept = Read(generator.FilterExistingCombinations([new("foodtruck/combinations.json")], 50)!);
        Assert.InRange(generator.keptByVariation, 2, 83);
        var first = kept.Take(generator.keptByVariation)
            .Select(static kitchen => kitchen.machineIds.Concat(kitchen.productIds).ToHashSet())
            .ToList();
        for (var i = 0; i < first.Count; i++)
        for (var j = 0; j < i; j++)
            Assert.True(first[i].Count(first[j].Contains) <= first[i].Count / 2);
        Assert.Null(generator.FilterExistingCombinations([], 50));
    }

    [Fact]
    public void Misspelt_member_of_a_table_is_named_in_the_error()
    {
        Assert.Contains(
            "mcategry",
            Assert
                .Throws<JsonException>(static () =>
                    new KitchenData(new("machines", """{"spots":[{"id":"oven","mcategry":"bread"}]}"""), products)
                )
                .Message
        );
        Assert.Null(LevelManagerFoodtruck.CreateLevels(new("days", """{"levels":[{"t_coin":5}]}""")));
        ExpectError("t_coin");
    }

    [Fact]
    public void Tables_of_the_food_truck_contain_only_valid_references()
    {
        var validator = new ValidatorDataFoodtruck(new(machines, products));
        validator.ValidateIDs();
        validator.ValidateMachineCombinations();
        validator.ValidateProductsMachineCombinations();
        Assert.Empty(validator.recipesNotFoundExact.Concat(validator.machineCombosMissing));
        Assert.Equal(
            (40, 0, 0, 0),
            (
                validator.productMachines_AllOK,
                validator.productMachines_WithMissing,
                validator.ValidateAllIdsMachines(),
                validator.ValidateUniqueProductIds()
            )
        );

        var broken = new ValidatorDataFoodtruck(
            new(
                new(
                    "machines",
                    """{"spots":[{"id":"oven","default_recipe":"Beef Patty","mcombinations_ids":["grill, oven"]},{"id":" oven"},{"id":"pan","default_recipe":"soup"}]}"""
                ),
                new("products", """{"products":[{"id":"bun+beefpatty","mcombinations_ids":["oven","pot"]}]}""")
            )
        );
        broken.ValidateIDs();
        broken.ValidateMachineCombinations();
        broken.ValidateProductsMachineCombinations();
        Assert.Equal(["oven -> Beef Patty (coincidencias: 1)"], broken.recipesFoundExact);
        Assert.Equal(["pan -> soup"], broken.recipesNotFoundExact);
        Assert.Equal(["oven -> missing [grill]"], broken.machineCombosMissing);
        Assert.Equal((1, 1), (broken.productMachines_WithMissing, broken.ValidateAllIdsMachines()));
    }
}
