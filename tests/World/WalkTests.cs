namespace Kettlorum.Tests.World;

public class WalkTests : Cafe
{
    readonly List<string> log = [];

    /// <summary>A cook who needs some time for each task, and records every change that a player would see.</summary>
    class Cook(List<string> log) : Component, ObjectPoke.IPokeCaster, IObjectFace
    {
        public ObjectMove Move => Object.GetRequired<ObjectMove>();
        public bool isBusy;

        public void Init(string pool_id) { }

        public float Speed { get; set; }

        public bool EvalPokeObject(ObjectMove.ActionDTO action) => action.direction != default;

        public void PokeObject(ObjectMove.ActionDTO action)
        {
            isBusy = true;
            log.Add("uses " + action.obj.Object.Name);
        }

        public void Walk(Vector2 dir) => log.Add($"walks {dir.X} {dir.Y}");

        public void Stop() => log.Add("stops");

        public void Stop(Vector2 dir) => log.Add($"faces {dir.X} {dir.Y}");

        public void SetProp(string name, bool value) { }

        public void SetProp(string name, int value) { }
    }

    ObjectMove Walker(int x, int y, bool blocks = false) =>
        SceneObject.Build<ObjectMove>(
            "walker " + WorldIso.instance.GetObjects().Count,
            Standing(x, y, iso => iso.isStatic = blocks, new Cook(log), new ObjectMove { can_walk_over_me = !blocks }),
            WorldIso.instance.map_tile
        );

    static string Cell(Vector2 cell) => $"{cell.X},{cell.Y}";

    string TakeLog()
    {
        var all = string.Join(", ", log);
        log.Clear();
        return all;
    }

    [Fact]
    public void Cook_walks_paths_in_order_and_waits_until_the_task_at_the_end_of_each_is_done()
    {
        Open(6, 6);
        var oven = Put("oven", 5, 5, new ObjectPoke());
        var cook = Walker(0, 0);
        Assert.True(cook.ClickACell(new(2, 0), new(0, 1), oven));
        Assert.True(cook.ClickACell(new(2, 1), default, null));
        Assert.Equal("2,1", Cell(cook.CellPositionPredicted));
        Frame();
        Assert.Equal("walks 1 0", TakeLog());
        Assert.Equal("1,0", Cell(cook.CellPosition)); // The cell that the cook is stepping into.

        Play(.28f); // Three cells, the first included, take 0.3 s.
        Assert.Equal("walks 1 0", TakeLog());
        Play(.04f);
        Assert.Equal("faces 0 1, uses oven", TakeLog());
        Play(1);
        Assert.Equal("", TakeLog());
        cook.OnCompleteAction();
        Play(.3f);
        Assert.Equal("walks 0 1, stops", TakeLog());
        Assert.Equal(WorldIso.instance.grid[2, 1].Position, cook.Object.Position);
        cook.OnCompleteAction();
        Assert.Equal("", TakeLog());
    }

    [Fact]
    public void Cook_remembers_at_most_twenty_paths_and_can_cancel_them_all()
    {
        Open(6, 6);
        var oven = Put("oven", 5, 5, new ObjectPoke());
        var cook = Walker(1, 1);
        for (var i = 0; i < 20; i++)
            Assert.True(cook.ClickACell(new(i % 2, 1), default, oven));
        Assert.False(cook.ClickACell(new(3, 3), default, oven));
        Assert.False(Walker(1, 1).ClickACell(new(5, 5), default, oven)); // There is no path into a wall.
        Play(.05f);
        cook.CancelMove();
        log.Clear();
        cook.OnCompleteAction();
        Play(1);
        Assert.Equal("", TakeLog());
        Assert.False(cook.IsQueued);
    }

    [Fact]
    public void Tap_on_the_floor_moves_the_cook_and_a_tap_beside_it_does_nothing()
    {
        var world = Open(6, 6);
        world.map_tile.Position = new(-100, 50);
        var cook = Walker(0, 0);
        cook.ClickAPoint(new(-100 + 63, 50 + 12 + 3)); // Cell (1, 2).
        cook.ClickAPoint(new(600, 50));
        Assert.Equal("1,2", Cell(cook.CellPositionPredicted));
        cook.ClickAPoint(new(-100 + 63, 50 + 12)); // The cook will be there anyway, so this is just a short pause.
        Play(1);
        Assert.Equal("walks 0 1, walks 0 1, walks 1 0, stops", TakeLog());
    }

    [Fact]
    public void Walking_guest_blocks_only_the_cell_where_he_is_now()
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
    public void Change_of_speed_takes_effect_at_once_even_on_the_way()
    {
        Open(11, 1);
        var cook = Walker(0, 0);
        cook.ClickACell(new(9, 0), default, null);
        Play(.5f);
        cook.Speed = 2;
        Play(.2f);
        Assert.DoesNotContain("stops", log);
        Play(.08f);
        Assert.Contains("stops", log);
        cook.ClickACell(new(0, 0), default, null);
        cook.Speed = 4;
        cook.Speed = 1; // The higher speed ends before the first step.
        Play(.95f);
        Assert.True(cook.IsQueued);
        Play(.1f);
        Assert.False(cook.IsQueued);
    }

    [Fact]
    public void Sensor_reports_each_step_on_its_cells_and_a_cook_put_somewhere_acts_at_once()
    {
        Open(6, 1);
        var carpet = Put("carpet", 2, 0, new ObjectSensor(), iso => (iso.size_x, iso.isStatic) = (2, false));
        carpet.onCheckIn += walker => log.Add("in");
        carpet.onCheckOut += walker => log.Add("out");
        var cook = Walker(0, 0);
        cook.ClickACell(new(5, 0), default, null);
        Play(1);
        Assert.Equal("in, in, out, out", string.Join(", ", log.Where(line => line is "in" or "out")));

        log.Clear();
        cook.BlinkACell(new(1, 0), new(1, 0), Put("oven", 0, 0, new ObjectPoke()));
        Assert.Equal("faces 1 0, faces 1 0, uses oven", TakeLog());
        Assert.Equal("1,0", Cell(cook.CellPosition));
    }
}
