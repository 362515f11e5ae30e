namespace Kettlorum.Tests.Engine;

public class LayoutTests : Stage
{
    static SceneObject Box(string name, Vector2 size, params Component[] parts) =>
        SceneObject.Build(
            name,
            box =>
            {
                box.Size = size;
                foreach (var part in parts)
                    box.Add(part);
            }
        );

    static void Fill(SceneObject box, params Vector2[] sizes)
    {
        foreach (var size in sizes)
            box.AddChild($"{box.Children.Count}").Size = size;
    }

    /// <summary>The centres of all active children.</summary>
    static string Positions(SceneObject box) =>
        string.Join(' ', box.Children.Where(child => child.Active).Select(child => $"{child.X},{child.Y}"));

    [Fact]
    public void Row_goes_from_left_to_right_and_column_from_the_top()
    {
        var row = Box(
            "row",
            new(200, 100),
            new RowLayout
            {
                Spacing = 10,
                Padding = new(Left: 20, Right: 0, Top: 0, Bottom: 40),
                Align = new(0, .5f),
            }
        );
        var column = Box("column", new(200, 100), new ColumnLayout { Spacing = 10, Align = new(1, 1) });
        Fill(row, new(40), new(20, 10));
        Fill(column, new(40), new(20, 10));
        Frame();
        Assert.Equal("-60,20 -20,20", Positions(row));
        Assert.Equal("80,30 90,-5", Positions(column));

        row.AddChild("push").Add<Spring>();
        row.AddChild("last").Size = new(20);
        Frame();
        Assert.Equal("-60,20 -20,20 35,20 90,20", Positions(row));
    }

    [Theory]
    [InlineData(3, 0, 0, "-110,55 0,55 110,55 -110,-55 0,-55")]
    [InlineData(3, 0, .5f, "-110,55 0,55 110,55 -55,-55 55,-55")]
    [InlineData(0, 2, 0, "-110,55 -110,-55 0,55 0,-55 110,55")]
    [InlineData(0, 0, 0, "-110,55 0,55 110,55 -110,-55 0,-55")] // As many columns as fit.
    public void Grid_has_fixed_columns_or_rows(int columns, int rows, float lastAlign, string positions)
    {
        var grid = Box(
            "grid",
            new(320, 300),
            new GridLayout
            {
                Spacing = new(10),
                Columns = columns,
                Rows = rows,
                LastAlign = lastAlign,
            }
        );
        Fill(grid, new(1), new(1), new(1), new(1), new(1));
        Frame();
        Assert.Equal(positions, Positions(grid));
        Assert.Equal(new(100), grid.Children[0].Size);
    }

    [Fact]
    public void Inactive_destroyed_and_anchored_children_take_no_room()
    {
        var row = Box("row", new(200, 100), new RowLayout());
        Fill(row, new(40), new(40), new(40), new(40));
        row.Children[3].Add(Anchored.ToAllEdges());
        Frame();
        Assert.Equal("-40,0 0,0 40,0 0,0", Positions(row));
        Assert.Equal(row.Size, row.Children[3].Size);

        row.Children[0].Active = false;
        row.Children[1].Destroy();
        row.GetRequired<RowLayout>().Rebuild(); // Needed if a list is cleared and refilled in one frame.
        Assert.Equal(0, row.Children[2].X);
    }

    [Fact]
    public void Layouts_fit_their_contents_through_all_levels_in_the_same_frame()
    {
        var outer = Box(
            "outer",
            default,
            new ColumnLayout
            {
                FitsWidth = true,
                FitsHeight = true,
                StretchesWidth = true,
                Padding = 5,
            }
        );
        var inner = outer.AddChild(
            "inner",
            inner =>
                inner.Add(
                    new RowLayout
                    {
                        FitsWidth = true,
                        FitsHeight = true,
                        Spacing = 10,
                    }
                )
        );
        outer.AddChild("line").Size = new(10, 2);
        Fill(inner, new(30, 20), new(40, 20));
        Frame();
        Assert.Equal(new(90, 32), outer.Size);
        Assert.Equal(new(80, 20), inner.Size);
        Assert.Equal(80, outer.Find("line")!.Size.X);

        Fill(inner, new Vector2(30, 50));
        Frame();
        Assert.Equal(new(130, 62), outer.Size);
        Assert.Equal("-45,0 0,0 45,0", Positions(inner));
    }

    [Fact]
    public void Layout_is_only_recalculated_if_something_changes()
    {
        var row = Box("row", new(200, 100), new RowLayout());
        Fill(row, new(40), new(40));
        Frame();
        row.Children[0].Y = 30; // As a tween would.
        Frame();
        Assert.Equal("-20,30 20,0", Positions(row));

        LeavesNoGarbage(static () => Frame());

        row.GetRequired<RowLayout>().Spacing = 20;
        Frame();
        Assert.Equal("-30,0 30,0", Positions(row));
    }

    [Fact]
    public void Anchored_objects_follow_the_window_edges_and_keep_an_offset_added_since()
    {
        View.Fit(1280, 640);
        var money = Box("money", new(100, 40), new Anchored { Right = 10, Top = 20 });
        var bar = Box(
            "bar",
            new(0, 30),
            new Anchored
            {
                Left = 10,
                Right = 10,
                Bottom = 0,
            }
        );
        Frame();
        Assert.Equal(new(640 - 60, 320 - 40), money.Position);
        Assert.Equal(new(1260, 30), bar.Size);

        money.Y += 100;
        View.Fit(1100, 840);
        Frame();
        Assert.Equal(new(550 - 60, 420 - 40 + 100), money.Position);
        Assert.Equal((1080, -405), (bar.Size.X, bar.Y));
    }
}
