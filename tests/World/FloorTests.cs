namespace Kettlorum.Tests.World;

public class FloorTests : Cafe
{
    [Theory]
    [InlineData(105, 12, 2, 3), InlineData(0, 0, 0, 0), InlineData(125, 12, 3, 3), InlineData(-30, 0, 0, -1)]
    public void Position_on_the_diamond_shaped_floor_leads_to_the_right_cell(float x, float y, int column, int row) =>
        Assert.Equal(new Vector2(column, row), Open(5, 5).CellFromPosition(new(x, y)));

    [Theory]
    [InlineData(2, 2, 84 + 20, 11, 2, 3)] // Near the upper right edge the neighbour is meant.
    [InlineData(2, 2, 84, 0, 2, 2)]
    [InlineData(0, 0, -50, 0, 0, 0)]
    [InlineData(0, 0, 21, 0, 0, 1)] // As near as (1, 0), but checked first.
    [InlineData(4, 4, 200, 0, 4, 4)]
    public void Tap_selects_the_nearest_cell_of_the_floor(
        int column,
        int row,
        float x,
        float y,
        int expectedColumn,
        int expectedRow
    ) => Assert.Equal(new Vector2(expectedColumn, expectedRow), Open(5, 5).FixClick(new(column, row), x, y));

    [Fact]
    public void Map_is_complete_before_any_of_its_components_starts()
    {
        var calls = new List<string>();
        void NoteCall() => calls.Add(WorldIso.instance.GetPoke("oven") is null ? "no oven" : "oven");
        WorldIso.OnStartAfterSpots += NoteCall;

        var world = Open(
            4,
            4,
            map =>
            {
                map.AddChild(
                    "counter",
                    Standing(3, 1, iso => (iso.size_x, iso.size_y, iso.offset) = (2, 2, new(0, 5)))
                );
                map.AddChild("rug", Standing(0, 0, iso => iso.isStatic = false));
            }
        );
        Assert.True(world.IsReady);
        Assert.Equal(["3,1", "3,2"], Walls(world)); // The rest of the counter is off the floor.
        Assert.Equal(new Vector2(84, -24 + 5), world.GetObject("counter")!.Position);
        Assert.Null(world.GetObject("stove"));

        world.WallCell(0, 3);
        world.RefreshGrid();
        Assert.Equal(["3,1", "3,2"], Walls(world));

        world.AddPoke("oven", new ObjectPoke());
        Assert.Empty(calls);
        Frame();
        Assert.Equal(["oven"], calls);
        WorldIso.OnStartAfterSpots -= NoteCall;

        Put("counter", 0, 1, new ObjectPoke());
        ExpectError("'counter'");
        Assert.Equal(new Vector2(84, -19), world.GetObject("counter")!.Position);
    }

    static IEnumerable<string> Walls(WorldIso world) =>
        world.grid.Cast<MyPathNode>().Where(cell => cell.IsWall).Select(cell => $"{cell.X},{cell.Y}");

    [Fact]
    public void Each_half_of_a_duel_belongs_to_its_own_player()
    {
        var world = Open(
            8,
            8,
            map =>
            {
                map.AddChild("half1").AddChild("oven").Add(new ObjectPoke());
                map.AddChild(
                    "half2",
                    half =>
                    {
                        half.Add(new ObjectSpot());
                        half.AddChild("oven_p2").Add(new ObjectPoke()).Object.Active = false;
                    },
                    at: new(0, 300)
                );
            },
            versus: true
        );
        var pokes = world.map_tile.All<ObjectPoke>().ToList();
        Assert.Same(Human, pokes[0].omni_player);
        Assert.Same(Rival, pokes[1].omni_player);
        Assert.Same(Rival, world.map_tile.GetInChildren<ObjectSpot>()!.omni_player);
        Assert.Equal(new(0, 300), world.dimenstion_p2!.Position);
    }

    [Fact]
    public void Cafe_without_a_map_logs_an_error_and_does_not_become_ready()
    {
        SceneObject.Build("downloads", root => root.Add<DLCManager>());
        var world = SceneObject.Build<WorldIso>("floor", floor => floor.Add(new WorldIso { map_tile = floor }));
        ExpectError("no map");
        Assert.False(world.IsReady);
    }

    [Theory]
    [InlineData(-1, -1, false), InlineData(0, 4, false), InlineData(4, 0, false), InlineData(1, 1, true)]
    public void First_column_and_row_of_the_floor_are_no_valid_targets(float x, float y, bool valid) =>
        Assert.Equal(valid, WorldIso.CheckValidVector(new(x, y)));
}
