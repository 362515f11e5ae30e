using Kettlorum.Game.IsoSorting;

namespace Kettlorum.Tests.World;

public class DepthTests : Cafe
{
    class Mark : Drawn
    {
        protected override void Draw(Painter painter, float opacity) { }
    }

    [Fact]
    public void Thing_lower_on_the_screen_is_drawn_in_front_and_its_size_counts()
    {
        Open(6, 6);
        var counter = Put(
            "counter",
            0,
            0,
            new ObjectDepthGroup(),
            iso => (iso.size_x, iso.p_z, iso.offset) = (2, 3, new(0, 10))
        );
        counter.Object.Add(new SortGroup());
        var guest = SceneObject.Build<ObjectDepth>(
            "guest",
            root =>
            {
                root.Add(new Mark { Layer = "Default" });
                var hat = root.AddChild("hat", hat => hat.Add(new Mark()))
                    .Add(new ObjectDepthChild { depth_offset = 2.7f });
                var shadow = root.AddChild("shadow", shadow => shadow.Add(new Mark()))
                    .Add(new ObjectDepthChild { depth_offset = -1, inmutable_layer = true });
                root.Add(new ObjectDepth { isStatic = false, deph_children = [hat, shadow] });
            },
            at: new(0, -37.6f)
        );
        guest.SetLayer("ObjectIso");
        Frame();
        Assert.Equal(5, counter.Get<SortGroup>()!.SortOrder);
        Assert.Equal(
            [("ObjectIso", 37), ("ObjectIso", 39), ("Default", 36)],
            guest.Object.All<Drawn>().Select(mark => (mark.Layer, mark.SortOrder))
        );

        guest.Object.Y = 20;
        Frame();
        Assert.Equal(-20, guest.Get<Mark>()!.SortOrder);
    }

    static IsoObjectSorting Line(string name, int x, int y, int sizeX = 1, int sizeY = 1, bool isStatic = true)
    {
        var line = Put(
            name,
            x,
            y,
            new IsoObjectSorting { isStatic = isStatic },
            iso => (iso.size_x, iso.size_y) = (sizeX, sizeY)
        );
        line.Object.Add(new SortGroup());
        return line;
    }

    [Fact]
    public void Things_are_compared_in_pairs_where_one_depth_value_would_sort_them_wrongly()
    {
        Open(9, 9).Object.Add(new IsoWorldSorting());
        var back = Line("back", 1, 3);
        var counter = Line("counter", 1, 2, sizeX: 4);
        var cook = Line("cook", 4, 1, isStatic: false);
        var aside = Line("aside", 8, 8);
        Frame();
        Assert.Equal([50, 51, 52, 50], new[] { back, counter, cook, aside }.Select(line => line.GetDepth()));
        Assert.Equal(52, cook.Get<SortGroup>()!.SortOrder);

        cook.Object.Position += new Vector2(0, 60); // To the other side of the counter.
        Frame();
        Assert.True(cook.GetDepth() < counter.GetDepth());

        back.Object.Destroy();
        Frame();
        cook.Object.Position += new Vector2(0, -60);
        Frame();
        Assert.Equal([50, 51], new[] { counter, cook }.Select(line => line.GetDepth()));
    }

    [Theory, InlineData(1, false), InlineData(2, true)]
    public void Cook_is_compared_in_pairs_only_if_there_are_several_other_things(int others, bool inPairs)
    {
        Open(9, 9).Object.Add(new IsoWorldSorting());
        for (var i = 0; i < others; i++)
            Line("shelf" + i, i, 5);
        Frame();
        var cook = SceneObject.Build<PlayerHybrideSorting>(
            "cook",
            root =>
            {
                root.Add(new ObjectIso());
                root.Add(new SortGroup());
                root.Add(new ObjectDepthGroup { isStatic = false });
                root.Add(new PlayerHybrideSorting());
            },
            WorldIso.instance.map_tile
        );
        Frame();
        Assert.Equal(inPairs, !cook.IsDestroyed);
        Assert.Equal(!inPairs, cook.Get<ObjectDepthGroup>()!.IsOn);
        Assert.Equal(inPairs ? 1 : 0, IsoWorldSorting.instance.PlayersHybrideSize);
    }
}
