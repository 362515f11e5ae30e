using System.Numerics;

namespace Kettlorum.Tests.Engine;

public class DrawingTests : Stage
{
    /// <summary>Records what is drawn, as rectangles on the screen.</summary>
    sealed class RecordingPainter : Painter
    {
        internal readonly List<(string Name, Vector2 Low, Vector2 High)> Rectangles = [];
        internal Corner[] Corners = [];

        public override void Draw(Picture picture, in Matrix3x2 place, Vector2 size, Vector2 pivot, in Ink ink) =>
            Record(
                picture,
                [Vector2.Transform(-size * pivot, place), Vector2.Transform(size * (Vector2.One - pivot), place)]
            );

        public override void Draw(Picture picture, in Matrix3x2 place, ReadOnlySpan<Corner> corners, in Ink ink)
        {
            Corners = corners.ToArray();
            var transform = place;
            Record(picture, Corners.Select(corner => Vector2.Transform(corner.Position, transform)).ToList());
        }

        void Record(Picture picture, List<Vector2> points) =>
            Rectangles.Add((picture.Name, points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max)));
    }

    static (string Name, Vector2 Low, Vector2 High) Drawn(Component part, Vector2 size = default) =>
        Draw(part, size).Rectangles[^1];

    static RecordingPainter Draw(Component part, Vector2 size)
    {
        var thing = SceneObject.Build("thing", thing => thing.Add(part), at: new(100, 0));
        thing.Size = size;
        Frame();
        var painter = new RecordingPainter();
        painter.Draw(DrawOrder.Flatten(thing));
        return painter;
    }

    [Fact]
    public void Sprite_keeps_its_size_or_fits_into_its_object()
    {
        var unscaled = Drawn(new Sprite("interface/kit/plate"));
        Assert.Equal(Pictures.Get("interface/kit/plate").Size, unscaled.High - unscaled.Low);

        var fitted = Drawn(new Sprite("food/coffee"), new(80, 40));
        Assert.Equal((new Vector2(80, -20), new Vector2(120, 20)), (fitted.Low, fitted.High));

        var stretched = Drawn(new Sprite("food/coffee") { Stretch = true }, new(80, 40));
        Assert.Equal(new(80, 40), stretched.High - stretched.Low);
    }

    [Theory]
    [InlineData(FillFrom.Left, .25f, 80, -20, 90, 20)]
    [InlineData(FillFrom.Right, .25f, 110, -20, 120, 20)]
    [InlineData(FillFrom.Bottom, .5f, 80, -20, 120, 0)]
    [InlineData(FillFrom.Top, .5f, 80, 0, 120, 20)]
    [InlineData(FillFrom.Clock, .25f, 100, 0, 120, 20)]
    [InlineData(FillFrom.CounterClock, .5f, 80, -20, 100, 20)]
    [InlineData(FillFrom.Clock, 1, 80, -20, 120, 20)]
    public void Filled_sprite_shows_a_fraction_that_grows_from_its_side(
        FillFrom from,
        float fraction,
        float left,
        float bottom,
        float right,
        float top
    )
    {
        var (_, low, high) = Drawn(new FilledSprite("food/coffee", from) { Fraction = fraction }, new(40));
        Assert.True(
            Vector2.Distance(low, new(left, bottom)) + Vector2.Distance(high, new(right, top)) < 1e-3f,
            $"{low} to {high}"
        );
    }

    [Theory]
    [InlineData("mark/timer", .25f, 24, 0)]
    // The ring is so long that an eighth of it doesn't reach the first corner.
    [InlineData("mark/order-2", .125f, 40.3f, -2.5f)]
    [InlineData("mark/order-2", .5f, 52, -37)]
    public void Gauge_fills_by_the_length_of_its_ring_whatever_its_shape(
        string name,
        float fraction,
        float right,
        float bottom
    )
    {
        var ring = Draw(new Gauge(name) { Fraction = fraction }, default).Corners;
        Assert.Equal(right, ring.Max(corner => corner.Position.X), .1f);
        Assert.Equal(bottom, ring.Min(corner => corner.Position.Y), .1f);
    }

    [Theory]
    [InlineData("panel", 400, 300, 48, 56)] // large enough: corners as they were drawn
    [InlineData("panel", 400, 84, 24, 28)] // half its own height: corners half as large
    [InlineData("bar", 300, 42, 24, 20)] // a pill: corners grow with it
    [InlineData("panel", 48, 300, 24, 56)] // too narrow for two corners: half for each
    public void Panel_stretches_between_its_corners(string name, float width, float height, float left, float bottom)
    {
        var corners = Draw(new NineSprite("interface/kit/" + name), new(width, height)).Corners;
        var corner = new Vector2(width, height) / -2;
        Assert.Equal(new(left, bottom), corners[2].Position - corner);
        Assert.Equal(-corner, corners[^2].Position);
    }

    [Fact]
    public void Darkness_lets_clicks_through_its_holes()
    {
        var cook = new SceneObject("cook", null) { Position = new(200, 0) };
        var dark = new Darkness(Color.Black)
        {
            Holes =
            {
                new()
                {
                    Over = cook,
                    Size = new(100),
                    Radius = 50,
                },
            },
        };
        Assert.False(dark.Covers(new(240, 0)));
        Assert.True(dark.Covers(new(240, 40)));
        dark.Holes[0].Scale = 2;
        Assert.False(dark.Covers(new(240, 40)));
        cook.X = 0;
        Assert.True(dark.Covers(new(240, 40)));
    }

    sealed class Window : ClipGroup
    {
        internal bool Has(Vector2 point) => IsVisibleAt(point);
    }

    [Fact]
    public void What_a_clip_hides_cannot_be_clicked()
    {
        var window = new SceneObject("window", null)
        {
            Position = new(50, 0),
            Size = new(20, 10),
            Scale = new(2),
        }.Add(new Window());
        Assert.True(window.Has(new(69, 9)));
        Assert.False(window.Has(new(71, 0)));
    }
}
