using System.Text;
using Kettlorum.Tests.Core;
using Kettlorum.Tests.Economy;
using Kettlorum.Tests.Stages;

namespace Kettlorum.Tests.Machines;

/// <summary>Whoever furnishes a cafe makes slips. Each of these is found by the test that is named beside it.</summary>
public sealed class PlantedFaultTests : IDisposable
{
    const StageId Cafe = StageId.Halloween;

    const string Busy = nameof(
        BusyFloorTests.Nothing_that_is_used_stands_behind_anything_and_what_one_sees_of_it_is_what_one_taps
    );

    const string Floor = nameof(CafeContentTests.All_that_stands_in_a_cafe_can_be_seen_tapped_and_reached);
    const string Kitchen = nameof(EconomyContentTests.A_cafe_can_cook_what_it_sells);
    const string Table = nameof(StageContentTests.Every_cafe_leads_somewhere);
    const string Speech = nameof(TextsTests.A_translated_table_says_all_that_the_english_one_says);

    readonly ChangedContent content = new();

    /// <param name="faulty">Null for a file that is missing.</param>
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
    public void A_slip_is_found(string test, string file, string whole, string? faulty)
    {
        content.Change(
            file,
            bytes =>
            {
                Assert.Contains(whole, Encoding.UTF8.GetString(bytes));
                return faulty is null
                    ? null
                    : Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(bytes).Replace(whole, faulty));
            }
        );
        var fault = Record.Exception(() => Run(test, file));
        Assert.NotNull(fault);
    }

    static void Run(string test, string file)
    {
        using var rooms = test is Kitchen ? new EconomyContentTests() : null;
        using var tables = test is Table ? new StageContentTests() : null;
        rooms?.A_cafe_can_cook_what_it_sells(Cafe);
        tables?.Every_cafe_leads_somewhere();
        if (test is Floor)
            new CafeContentTests().All_that_stands_in_a_cafe_can_be_seen_tapped_and_reached(Cafe);
        if (test is Busy)
            new BusyFloorTests().Nothing_that_is_used_stands_behind_anything_and_what_one_sees_of_it_is_what_one_taps(
                Cafe
            );
        if (test is Speech)
            new TextsTests().A_translated_table_says_all_that_the_english_one_says(file);
    }

    public void Dispose() => content.Dispose();
}
