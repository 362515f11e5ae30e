namespace Kettlorum.Tests.Minigames.Merge;

/// <summary>The lines of things that can be merged, and the content files that define them.</summary>
public class MergeCatalogueTests : ToyBoxEvening
{
    [Fact]
    public void Unlocking_a_thing_is_saved_and_does_not_change_the_default_catalogue()
    {
        Products.TryUnlock("toys", "robot");
        Assert.Equal((true, false), (Products.IsUnlock("toys", "robot"), Products.IsUnlock("toys", "horse")));
        MergeProductManager.instance.Load();
        Assert.True(Products.IsUnlock("toys", "robot"));
        Assert.Equal(0, MergeProductManager.instance.default_collection.sets[^1].items[7].level.level);
        Assert.Equal(
            (null, "", false, ""),
            (
                Products.GetSet("soup"),
                Products.GetSetID("soup"),
                Products.IsUnlock("soup", "spoon"),
                Products.GetNextTierId("toys", "carousel")
            )
        );
    }

    [Fact]
    public void Only_lines_that_the_player_has_begun_are_ordered()
    {
        var lines = new MergeGeneratorCollection
        {
            sets =
            [
                new()
                {
                    set_id = "a",
                    level = { original_level = 1 },
                    items =
                    [
                        new() { element_id = "a1", tier = TierId.tier_1 },
                        new() { element_id = "a2", tier = TierId.tier_2 },
                    ],
                },
                new() { set_id = "b", items = [new() { element_id = "b2", tier = TierId.tier_2 }] },
            ],
        };
        lines.Init();
        lines.OnLoadData();
        Assert.Equal(["a2"], lines.GetElementsUnlockByTier([TierId.tier_2]).Select(static item => item.element_id));
        lines.TryUnlock("b", "b2");
        Assert.Equal(
            ["a2", "b2"],
            lines.GetElementsUnlockByTier([TierId.tier_2]).Select(static item => item.element_id)
        );
    }

    [Fact]
    public void Every_merge_line_has_ten_things_with_pictures_and_names()
    {
        var everything = Products.sets.SelectMany(static line => line.items).ToList();
        Assert.Distinct(everything.Select(static item => item.element_id));
        foreach (var line in Products.sets)
        {
            Assert.Equal(10, line.items.Count);
            Assert.Equal(
                line.items.Skip(1).Select(static item => item.element_id).Append(""),
                line.items.Select(static item => item.GetNextTierId())
            );
            Assert.Equal(Enumerable.Range(1, 10), line.items.Select(static item => (int)item.tier));
            Assert.All(line.items, item => Assert.True(Content.Has($"art/merge/{line.set_id}/{item.element_id}.svg")));
            Assert.All(
                [line.loc_id, .. line.items.Select(static item => item.loc_id)],
                static text => Assert.NotEqual(text, LocalizationManager.instance.GetText(text))
            );
        }
        var outputs = MergeGeneratorManager
            .instance.GetCollection()!
            .sets.SelectMany(static set => set.items)
            .SelectMany(static item => item.output.products);
        Assert.All(
            outputs,
            static output => Assert.Equal(output.tier, Products.GetItem(output.set_id, output.id)?.tier)
        );
    }

    [Fact]
    public void First_board_contains_only_things_that_exist()
    {
        var first = Content.Read<GridGroupData>("minigames/merge_board.json").init_data;
        var things = first
            .cells.Concat(first.cells_lock)
            .Concat(first.cells_special_lock.Select(static special => special.unlock_cell))
            .ToList();
        Assert.All(things, static cell => Assert.NotNull(Products.GetItem(cell.set_id, cell.element_id)));
        Assert.Distinct(things.Select(static cell => (cell.pos_x, cell.pos_y)));
        // Things that do not exist, or have no place on the board, are not laid out.
        Open();
        Assert.Equal(things.Count, Board.CurrentCellsUsed);
    }

    [Fact]
    public void Each_merge_prize_needs_more_hearts_than_the_one_before() =>
        Assert.Equal([10, 25, 45, 70], MergeGameProgressBar.GenerateTargetPrize(10, 5, 4));
}
