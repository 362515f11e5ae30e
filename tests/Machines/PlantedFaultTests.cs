using System.Text;
using Kettlorum.Tests.Core;
using Kettlorum.Tests.Economy;
using Kettlorum.Tests.Stages;

namespace Kettlorum.Tests.Machines;

/// <summary>
/// Typical mistakes in the content of a cafe. Each must be found by the test that is named beside it.
/// </summary>
public sealed class PlantedFaultTests : IDisposable
{
    const StageId Cafe = StageId.Halloween;

    const string Busy = nameof(
        BusyFloorTests.Everything_in_use_in_a_full_cafe_is_visible_and_reacts_where_the_player_sees_it
    );

    const string Floor = nameof(CafeContentTests.Everything_in_a_cafe_can_be_seen_clicked_and_reached);
    const string Kitchen = nameof(EconomyContentTests.Cafe_can_cook_every_dish_that_it_sells);
    const string Table = nameof(StageContentTests.All_references_of_every_cafe_exist);
    const string Speech = nameof(TextsTests.Translated_table_has_the_same_texts_and_placeholders_as_the_English_one);

    readonly ChangedContent content = new();

    /// <param name="faulty">The mistake that replaces the correct text, or null if the file is missing.</param>
    [Theory]
    [InlineData(Busy, "cafes/halloween.json", "[17, 5]", "[17, 8]")]
    [InlineData(Floor, "cafes/halloween.json", "\"router\": true", "\"from\": 4")]
    [InlineData(Floor, "cafes/halloween.json", "[13, 18]", "[11, 18]")]
    [InlineData(Kitchen, "spots/halloween.json", "\"output\": \"CoffeeHall\"", "\"output\": \"CofeeHall\"")]
    [InlineData(
        Kitchen,
        "spots/hw21.json",
        "\"output\": \"herbs_HW21\",",
        "\"output\": \"herbs_HW21\", \"portions\": [3, 4, 6],"
    )]
    [InlineData(Table, "coffee/29.json", "", null)]
    [InlineData(Speech, "texts/de/halloween.json", "", null)]
    public void Typical_mistake_in_the_content_is_found_by_its_test(
        string test,
        string file,
        string correct,
        string? faulty
    )
    {
        content.Change(
            file,
            bytes =>
            {
                Assert.Contains(correct, Encoding.UTF8.GetString(bytes));
                return faulty is null
                    ? null
                    : Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(bytes).Replace(correct, faulty));
            }
        );
        var fault = Record.Exception(() => Run(test, file));
        Assert.NotNull(fault);
    }

    static void Run(string test, string file)
    {
        using var rooms = test is Kitchen ? new EconomyContentTests() : null;
        using var tables = test is Table ? new StageContentTests() : null;
        rooms?.Cafe_can_cook_every_dish_that_it_sells(Cafe);
        tables?.All_references_of_every_cafe_exist();
        if (test is Floor)
            new CafeContentTests().Everything_in_a_cafe_can_be_seen_clicked_and_reached(Cafe);
        if (test is Busy)
            new BusyFloorTests().Everything_in_use_in_a_full_cafe_is_visible_and_reacts_where_the_player_sees_it(Cafe);
        if (test is Speech)
            new TextsTests().Translated_table_has_the_same_texts_and_placeholders_as_the_English_one(file);
    }

    public void Dispose() => content.Dispose();
}
