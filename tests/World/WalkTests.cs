namespace Kettlorum.Tests.World;

public class WalkTests : Cafe
{
    readonly List<string> told = [];

    /// <summary>A cook who takes a while for whatever he does, and tells what is seen of him.</summary>
    class Cook(List<string> told) : Component, ObjectPoke.IPokeCaster, IObjectFace
    {
        public ObjectMove Move => Object.Need<ObjectMove>();
        public bool isBusy;

        public void Init(string pool_id) { }

        public float Speed { get; set; }

        public bool EvalPokeObject(ObjectMove.ActionDTO action) => action.direction != default;

        public void PokeObject(ObjectMove.ActionDTO action)
        {
            isBusy = true;
            told.Add("uses " + action.obj.Object.Name);
        }

        public void Walk(Vector2 dir) => told.Add($"walks {dir.X} {dir.Y}");

        public void Stop() => told.Add("stops");

        public void Stop(Vector2 dir) => told.Add($"faces {dir.X} {dir.Y}");

        public void SetProp(string name, bool value) { }

        public void SetProp(string name, int value) { }
    }

    ObjectMove Walker(int x, int y, bool blocks = false) =>
        SceneObject.Build<ObjectMove>(
            "walker " + WorldIso.instance.GetObjects().Count,
            Standing(x, y, iso => iso.isStatic = blocks, new Cook(told), new ObjectMove { can_walk_over_me = !blocks }),
            WorldIso.instance.map_tile
        );

    static string Cell(Vector2 cell) => $"{cell.X},{cell.Y}";

    string Told()
    {
        var all = string.Join(", ", told);
        told.Clear();
        return all;
    }

    [Fact]
    public void Ways_are_walked_one_after_the_other_and_wait_for_what_is_done_at_their_end()
    {
        Open(6, 6);
        var oven = Put("oven", 5, 5, new ObjectPoke());
        var cook = Walker(0, 0);
        Assert.True(cook.ClickACell(new(2, 0), new(0, 1), oven));
        Assert.True(cook.ClickACell(new(2, 1), default, null));
        Assert.Equal("2,1", Cell(cook.CellPositionPredicted));
        Frame();
        Assert.Equal("walks 1 0", Told());
        Assert.Equal("1,0", Cell(cook.CellPosition)); // He counts as being where he steps.

        Play(.28f); // Three cells, the first included, take 0.3 s.
        Assert.Equal("walks 1 0", Told());
        Play(.04f);
        Assert.Equal("faces 0 1, uses oven", Told());
        Play(1);
        Assert.Equal("", Told());
        cook.OnCompleteAction();
        Play(.3f);
        Assert.Equal("walks 0 1, stops", Told());
        Assert.Equal(WorldIso.instance.grid[2, 1].Position, cook.Object.Position);
        cook.OnCompleteAction();
        Assert.Equal("", Told());
    }

    [Fact]
    public void Twenty_ways_are_the_most_and_all_can_be_forgotten()
    {
        Open(6, 6);
        var oven = Put("oven", 5, 5, new ObjectPoke());
        var cook = Walker(1, 1);
        for (var i = 0; i < 20; i++)
            Assert.True(cook.ClickACell(new(i % 2, 1), default, oven));
        Assert.False(cook.ClickACell(new(3, 3), default, oven));
        Assert.False(Walker(1, 1).ClickACell(new(5, 5), default, oven)); // No way into a wall.
        Play(.05f);
        cook.CancelMove();
        told.Clear();
        cook.OnCompleteAction();
        Play(1);
        Assert.Equal("", Told());
        Assert.False(cook.IsQueued);
    }

    [Fact]
    public void A_tap_on_the_floor_walks_there_and_one_beside_it_does_nothing()
    {
        var world = Open(6, 6);
        world.map_tile.Position = new(-100, 50);
        var cook = Walker(0, 0);
        cook.ClickAPoint(new(-100 + 63, 50 + 12 + 3)); // Cell (1, 2).
        cook.ClickAPoint(new(600, 50));
        Assert.Equal("1,2", Cell(cook.CellPositionPredicted));
        cook.ClickAPoint(new(-100 + 63, 50 + 12)); // Where he will be anyway: a moment's pause.
        Play(1);
        Assert.Equal("walks 0 1, walks 0 1, walks 1 0, stops", Told());
    }

    [Fact]
    public void Who_blocks_his_cell_blocks_no_other()
    {
        var world = Open(5, 1);
        var guest = Walker(1, 0, blocks: true);
        var cook = Walker(0, 0);
        Assert.False(cook.ClickACell(new(4, 0), default, null));
        guest.ClickACell(new(3, 0), default, null);
        Play(.5f);
        Assert.Equal([false, false, false, true, false], world.grid.Cast<MyPathNode>().Select(cell => cell.IsWall));
        Assert.True(cook.ClickACell(new(2, 0), default, null));
    }

    [Fact]
    public void Speed_counts_at_once_also_on_the_way()
    {
        Open(11, 1);
        var cook = Walker(0, 0);
        cook.ClickACell(new(9, 0), default, null);
        Play(.5f);
        cook.Speed = 2;
        Play(.2f);
        Assert.DoesNotContain("stops", told);
        Play(.08f);
        Assert.Contains("stops", told);
        cook.ClickACell(new(0, 0), default, null);
        cook.Speed = 4;
        cook.Speed = 1; // Over before he has made a step.
        Play(.95f);
        Assert.True(cook.IsQueued);
        Play(.1f);
        Assert.False(cook.IsQueued);
    }

    [Fact]
    public void Sensors_tell_of_steps_on_their_cells_and_whoever_is_put_somewhere_acts_at_once()
    {
        Open(6, 1);
        var carpet = Put("carpet", 2, 0, new ObjectSensor(), iso => (iso.size_x, iso.isStatic) = (2, false));
        carpet.onCheckIn += walker => told.Add("in");
        carpet.onCheckOut += walker => told.Add("out");
        var cook = Walker(0, 0);
        cook.ClickACell(new(5, 0), default, null);
        Play(1);
        Assert.Equal("in, in, out, out", string.Join(", ", told.Where(line => line is "in" or "out")));

        told.Clear();
        cook.BlinkACell(new(1, 0), new(1, 0), Put("oven", 0, 0, new ObjectPoke()));
        Assert.Equal("faces 1 0, faces 1 0, uses oven", Told());
        Assert.Equal("1,0", Cell(cook.CellPosition));
    }
}
