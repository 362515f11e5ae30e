/*
 * Checks that the content tests really notice mistakes. Each case puts a wrong piece of text into
 * one content file, or takes the file away, then runs the named test directly and expects it to
 * fail. The change has to be made before Run, which creates the test classes and calls them.
 * Dispose then ends the change.
 */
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

    /// <summary>
    /// These names come from nameof, so renaming a test can't silently detach its cases. They are
    /// constants, which both the attributes and the comparisons in Run require.
    /// </summary>
    const string BusyFloorTest = nameof(
        BusyFloorTests.Everything_in_use_in_a_full_cafe_is_visible_and_reacts_where_the_player_sees_it
    );

    const string FloorTest = nameof(CafeContentTests.Everything_in_a_cafe_can_be_seen_clicked_and_reached);
    const string KitchenTest = nameof(EconomyContentTests.Cafe_can_cook_every_dish_that_it_sells);
    const string ReferenceTest = nameof(StageContentTests.All_references_of_every_cafe_exist);
    const string TranslationTest = nameof(
        TextsTests.Translated_table_has_the_same_texts_and_placeholders_as_the_English_one
    );

    /// <summary>
    /// xUnit creates a new instance for each case, so no case sees the change of another.
    /// </summary>
    readonly ChangedContent content = new();

    /// <param name="faulty">The mistake that replaces the correct text, or null if the file is missing.</param>
    [Theory]
    [InlineData(BusyFloorTest, "cafes/halloween.json", "[17, 5]", "[17, 8]")]
    [InlineData(FloorTest, "cafes/halloween.json", "\"router\": true", "\"from\": 4")]
    [InlineData(FloorTest, "cafes/halloween.json", "[13, 18]", "[11, 18]")]
    [InlineData(KitchenTest, "spots/halloween.json", "\"output\": \"CoffeeHall\"", "\"output\": \"CofeeHall\"")]
    [InlineData(
        KitchenTest,
        "spots/hw21.json",
        "\"output\": \"herbs_HW21\",",
        "\"output\": \"herbs_HW21\", \"portions\": [3, 4, 6],"
    )]
    [InlineData(ReferenceTest, "coffee/29.json", "", null)]
    [InlineData(TranslationTest, "texts/de/halloween.json", "", null)]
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
                // If the correct text were no longer in the file, Replace would change nothing and
                // the case would plant no mistake. The empty text of the missing-file cases is
                // contained in any string.
                Assert.Contains(correct, Encoding.UTF8.GetString(bytes));
                return faulty is null
                    ? null
                    : Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(bytes).Replace(correct, faulty));
            }
        );
        // A failed assertion is an exception too, so the failure of the inner test is caught here
        // and becomes the expected result.
        var exception = Record.Exception(() => Run(test, file));
        Assert.NotNull(exception);
    }

    /// <summary>
    /// Runs the one test whose name matches. The two disposable test classes are created only if
    /// needed, and using accepts null for the other. The translation test gets the changed file,
    /// while the tests of a single cafe get the constant one.
    /// </summary>
    static void Run(string test, string file)
    {
        using var economyTests = test is KitchenTest ? new EconomyContentTests() : null;
        using var stageTests = test is ReferenceTest ? new StageContentTests() : null;
        economyTests?.Cafe_can_cook_every_dish_that_it_sells(Cafe);
        stageTests?.All_references_of_every_cafe_exist();
        if (test is FloorTest)
            new CafeContentTests().Everything_in_a_cafe_can_be_seen_clicked_and_reached(Cafe);
        if (test is BusyFloorTest)
            new BusyFloorTests().Everything_in_use_in_a_full_cafe_is_visible_and_reacts_where_the_player_sees_it(Cafe);
        if (test is TranslationTest)
            new TextsTests().Translated_table_has_the_same_texts_and_placeholders_as_the_English_one(file);
    }

    public void Dispose() => content.Dispose();
}
