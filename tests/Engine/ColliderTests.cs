namespace Kettlorum.Tests.Engine;

public class ColliderTests : Stage
{
    readonly List<Collider> found = [];

    string Names => string.Join(' ', found.Select(one => one.Object.Name));

    /// <summary>
    /// Every shape is at (100, 50), has an offset of (0, 10) and is turned by 90 degrees, so it lies to the left of its
    /// object.
    /// </summary>
    public static TheoryData<string, Vector2, bool> Points =>
        new()
        {
            { "box", new(90, 69), true },
            { "box", new(90, 71), false },
            { "box", new(84, 50), true },
            { "box", new(98, 50), false },
            { "circle", new(90, 55), true },
            { "circle", new(94, 55), false },
            { "capsule", new(90, 69), true },
            { "capsule", new(85.5f, 69.5f), false },
            { "edge", new(90, 55), true },
            { "edge", new(91, 55), false },
            { "bay", new(88, 55), true },
            { "bay", new(82, 50), false },
            { "bay", new(82, 58), true },
        };

    static Collider Shape(string name) =>
        name switch
        {
            "box" => new BoxCollider { Size = new(40, 14) },
            "circle" => new CircleCollider { Radius = 6 },
            "capsule" => new CapsuleCollider { Size = new(40, 10) },
            "edge" => new EdgeCollider { Points = [new(-20, 0), new(20, 0)] },
            _ => new PolygonCollider
            {
                Points = [new(-10, 0), new(10, 0), new(10, 10), new(5, 10), new(0, 4), new(-5, 10), new(-10, 10)],
            },
        };

    [Theory, MemberData(nameof(Points))]
    public void Shape_covers_the_points_inside_it_wherever_it_is(string name, Vector2 point, bool covered)
    {
        var shape = Put(name, Shape(name), new(100, 50));
        shape.Offset = new(0, 10);
        shape.Object.Rotation = 90;
        Assert.Equal(covered, shape.Covers(point));
    }

    /// <summary>A picture frame of 40 x 20 with a hole, centred at (100, 50) and drawn at twice its size.</summary>
    [Theory]
    [InlineData(62, 50, true)]
    [InlineData(100, 50, false)] // The frame is transparent there.
    [InlineData(145, 50, true)] // The flag is a child of the frame, so it belongs to it.
    [InlineData(145, 90, false)]
    public void Silhouette_covers_exactly_what_is_visible_of_an_object(float x, float y, bool covered)
    {
        var frame = Pictures.FromPainting(
            "frame with a hole",
            new(40, 20),
            new(.5f),
            static canvas =>
            {
                canvas.Clear(SkiaSharp.SKColors.Black);
                using var hole = new SkiaSharp.SKPaint { BlendMode = SkiaSharp.SKBlendMode.Clear };
                canvas.DrawRect(4, 4, 32, 12, hole);
            }
        );
        var shape = Put("frame", new Silhouette(), new(100, 50));
        shape.Object.Scale = new(2);
        shape.Object.Add(new Sprite(frame));
        shape.Object.AddChild(
            "flag",
            flag =>
            {
                flag.Size = new(4);
                flag.Add(new Sprite(Pictures.Plain));
            },
            at: new(22, 0)
        );
        Frame();
        Assert.Equal(covered, shape.Covers(new(x, y)));
        Assert.Equal((new(60, 30), 148), (shape.Bounds.Low, (int)shape.Bounds.High.X));
        Assert.NotNull(shape.IntersectLine(new(0, 50), new(100, 50)));
        Assert.Null(shape.IntersectLine(new(0, 90), new(200, 90)));
    }

    [Fact]
    public void Topmost_collider_is_found_first_whatever_was_built_first()
    {
        SceneObject.Build(
            "pile",
            pile =>
            {
                pile.AddChild(
                    "lid",
                    lid =>
                    {
                        lid.Add(new CircleCollider { Radius = 5 });
                        lid.Add(new Mark { SortOrder = 3 });
                    }
                );
                pile.AddChild("pot").Add(new BoxCollider { Size = new(20) });
                pile.AddChild("stove")
                    .Add(
                        new BoxCollider
                        {
                            Size = new(60),
                            SortOrder = -1,
                            Plane = 2,
                        }
                    )
                    .Object.Tag = "hot";
                pile.AddChild("fridge", fridge => fridge.Add(new BoxCollider { Size = new(20) }), at: new(200, 0));
            }
        );
        Physics.FindAt(default, found);
        Assert.Empty(found); // Colliders aren't found before they have started.
        Frame();

        Physics.FindAt(default, found);
        Assert.Equal("lid pot stove", Names);
        Physics.FindAt(default, found, new(Tag: "hot"));
        Assert.Equal("stove", Names);
        Physics.FindAt(default, found, new(Planes: 1 << 0));
        Assert.Equal("lid pot", Names);
        Physics.FindInRectangle(new(12, -5), new(195, 5), found);
        Assert.Equal("fridge stove", Names);
        var stove = found[1];
        stove.Object.Scale = default;
        Physics.FindAt(default, found);
        Assert.Equal("lid pot", Names);
        stove.Object.Scale = new(1);
        stove.IsOn = false;
        Physics.FindAt(new(25, 0), found);
        Assert.Empty(found);
    }

    [Fact]
    public void Raycast_finds_the_nearest_collider_first_and_misses_those_beside_it()
    {
        Put("far", new CircleCollider { Radius = 10 }, new(100, 0));
        Put("near", new EdgeCollider { Points = [new(0, -9), new(0, 9)] }, new(50, 0));
        Put("aside", new CapsuleCollider { Size = new(100, 10) }, new(50, 20));
        Frame();

        Physics.FindOnLine(default, new(200, 0), found);
        Assert.Equal("near far", Names);
        Assert.Equal(.45f, found[1].IntersectLine(default, new(200, 0))!.Value, 1e-5f);
        Physics.FindOnLine(new(200, 0), default, found);
        Assert.Equal("far near", Names);
        Physics.FindOnLine(default, new(49, 0), found);
        Assert.Empty(found);
    }

    [Fact]
    public void Collider_can_only_be_clicked_if_it_has_a_handler()
    {
        var pot = Put("pot", new CircleCollider { Radius = 10 }, default);
        Put("steam", new CircleCollider { Radius = 30 }, default);
        var taps = 0;
        pot.Clicked += () => taps++;
        Frame();
        foreach (var at in new Vector2[] { new(9, 0), new(11, 0) })
        {
            Pointer.ReportPress(at);
            Pointer.ReportRelease(at);
            Frame();
        }
        Assert.Equal(1, taps);
        Assert.False(Pointer.IsOverInterface);
    }

    [Fact]
    public void Collider_queries_leave_no_garbage()
    {
        for (var i = 0; i < 20; i++)
            Put("cup", new CircleCollider { Radius = 50 }, new(i, 0));
        Frame();
        LeavesNoGarbage(() =>
        {
            Physics.FindAt(default, found);
            Physics.FindOnLine(new(-200, 0), new(200, 0), found);
        });
    }

    class Mark : Drawn
    {
        protected override void Draw(Painter painter, float opacity) { }
    }

    static T Put<T>(string name, T shape, Vector2 at)
        where T : Collider => (T)SceneObject.Build<Collider>(name, root => root.Add(shape), at: at);
}
