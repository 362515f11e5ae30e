namespace Kettlorum.Tests.Engine;

public class SpaceTests : Stage
{
    class Mark : Drawn
    {
        protected override void Draw(Painter painter, float opacity) { }
    }

    [Fact]
    public void Object_keeps_its_place_on_the_screen_when_its_parent_changes()
    {
        var table = new SceneObject("table", null)
        {
            Position = new(100, 50),
            Rotation = 90,
            Scale = new(2),
        };
        var cup = new SceneObject("cup", table) { Position = new(10, 0) };
        Assert.Equal(100, cup.WorldPosition.X, 1e-3f);
        Assert.Equal(70, cup.WorldPosition.Y, 1e-3f);

        cup.SetParent(null);
        Assert.Equal(70, cup.Position.Y, 1e-3f);
        Assert.Equal(2, cup.Scale.X, 1e-3f);
        table.Position = default;
        Assert.Equal(70, cup.WorldPosition.Y, 1e-3f);
    }

    [Fact]
    public void Draw_order_follows_layers_then_numbers_then_the_tree_and_keeps_groups_together()
    {
        DrawOrder.SetLayers("Default", "Ui");
        SceneObject.Build(
            "all",
            all =>
            {
                all.AddChild("money").Add(new Mark { Layer = "Ui" });
                all.AddChild(
                    "guest",
                    guest =>
                    {
                        guest.Add(new SortGroup { SortOrder = 1 });
                        guest.Add(new Group { Opacity = .5f });
                        guest.AddChild("hat").Add(new Mark { SortOrder = 9 });
                        guest.AddChild("head").Add(new Mark());
                    }
                );
                all.AddChild("cook").Add(new Mark { SortOrder = 2 });
                all.AddChild("floor").Add(new Mark());
            }
        );
        Frame();
        var stack = DrawOrder.Flatten().Where(entry => entry.Place == StackPlace.Alone).ToList();
        Assert.Equal("floor head hat cook money", string.Join(' ', stack.Select(entry => entry.Part.Object.Name)));
        Assert.Equal(.5f, stack[1].Opacity);
    }

    [Theory]
    [InlineData(.3f * 100, "30"), InlineData(1234.5678f, "1234.568"), InlineData(-.5f, "-0.5")]
    public void Floats_are_written_with_seven_digits(float value, string text) =>
        Assert.Equal(text, Numbers.Text(value));

    [Theory]
    [InlineData(1280, 720, 1137.8f, 640), InlineData(3000, 1000, 1280, 640), InlineData(1100, 1100, 1100, 1100)]
    public void Window_of_any_shape_shows_the_whole_cafe(int wide, int high, float unitsWide, float unitsHigh)
    {
        View.Fit(wide, high);
        Assert.Equal(unitsWide, View.Size.X, .1f);
        Assert.Equal(unitsHigh, View.Size.Y, .1f);
        Assert.Equal(Vector2.Zero, View.ToUnits(new(wide / 2f, high / 2f)));
        Assert.Equal(unitsHigh / 2, View.ToUnits(View.ToPixels(new(0, unitsHigh / 2))).Y, .1f);
        Assert.Equal(0, View.ToPixels(new(0, unitsHigh / 2)).Y, .1f);
    }
}
