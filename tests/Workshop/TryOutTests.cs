namespace Kettlorum.Tests.Workshop;

public class TryOutTests : Stage
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Mesh_of_an_outline_fills_it_and_leaves_its_notch_empty(bool anticlockwise)
    {
        Vector2[] outline = [new(0, 0), new(0, 4), new(1, 4), new(1, 1), new(4, 1), new(4, 0)];
        if (anticlockwise)
            Array.Reverse(outline);
        var shape = SceneObject.Build("shape", root => root.Add(new PolygonCollider { Points = outline }));
        var mesh = shape.Add<PolToMesh>();
        Frame();
        Assert.Equal(4 * 3, mesh.Triangles.Count);
        var areas = mesh
            .Triangles.Select(i => outline[i])
            .Chunk(3)
            .Select(static corner => PolToMesh.DotPerp(corner[1] - corner[0], corner[2] - corner[0]) / 2)
            .ToList();
        Assert.All(areas, static area => Assert.True(area < 0)); // Clockwise.
        Assert.Equal(-7, areas.Sum(), 3);
    }

    [Fact]
    public void Mesh_of_an_outline_that_crosses_itself_does_not_search_forever()
    {
        Assert.Equal(-1, PolToMesh.ComputeWinding([]));
        var shape = SceneObject.Build(
            "shape",
            static root =>
                root.Add(
                    new PolygonCollider { Points = [new(0, 0), new(4, 4), new(4, 0), new(0, 4), new(2, 9), new(2, -9)] }
                )
        );
        shape.Add<PolToMesh>();
        Frame();
        Assert.InRange(shape.GetRequired<PolToMesh>().Triangles.Count, 0, 12);
    }

    [Fact]
    public void Prizes_fill_a_grid_row_by_row()
    {
        var room = SceneObject.Build(
            "room",
            static root =>
            {
                var end = root.AddChild("end");
                end.Position = new(10, 20);
                root.AddChild("pot")
                    .Add(
                        new Demo
                        {
                            prefabUI = static _ => { },
                            canvasParent = root,
                            targetPosition = end,
                            anim = root.Add(new Animator(new Controller("pot").State("pot-prod"))),
                        }
                    );
            }
        );
        var pot = room.Find("pot")!.GetRequired<Demo>();
        for (var i = 0; i < 6; i++)
            pot.SpawnAndAnimate();
        Play(2);
        Assert.Equal(
            [new(10, 20), new(410, 20), new(10, -80)],
            new[] { 0, 4, 5 }.Select(i => room.Find($"prize {i}")!.Position)
        );
    }

    [Fact]
    public void Figure_plays_its_list_of_animations_and_stays_with_the_last()
    {
        var figure = SceneObject
            .Build(
                "figure",
                static root =>
                {
                    root.Add(new Puppet("boy"));
                    root.Add(new Animator(FigureMotions.Controller));
                    root.Add(new Ani { ani_admin = [new("victory", .9f, 3), new("walk", .9f), new("lose", .9f)] });
                }
            )
            .GetRequired<Animator>();
        var seen = new List<string>();
        for (var i = 0; i < 200; i++)
        {
            Play(.1f);
            if (seen.LastOrDefault() != figure.State().Name)
                seen.Add(figure.State().Name);
        }
        Assert.Equal(["cheer-3", "walk", "lose-1"], seen.Where(static state => state != "Stop"));
    }

    [Fact]
    public void Coffee_chip_falls_where_it_is_released_and_another_one_follows()
    {
        Opening.BeginWorkshop();
        Play(.5f);
        Scenes.Load("ToolTryCoffee");
        Play(.5f);
        var chip = Scenes.Find("chip")!;
        Keys.ReportPress(Key.Digit2);
        Pointer.ReportPress(new(100, 0));
        Frame();
        Assert.Equal(1, RespawnCoffee.instance.number);
        Pointer.ReportMove(new(2000, 0));
        Frame();
        Assert.Equal(455, chip.X);
        Pointer.ReportMove(new(60, 0));
        Pointer.ReportRelease(new(60, 0));
        Play(.5f);
        Assert.True(chip.Y < -160);
        for (var seconds = 0; seconds < 30 && !chip.IsDestroyed; seconds++)
            Play(1);
        Assert.True(chip.IsDestroyed);
        Assert.NotNull(Scenes.Find("chip"));
    }
}
