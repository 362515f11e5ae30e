using System.Xml.Linq;
using SkiaSharp;

namespace Kettlorum.Tests.Engine;

public class PictureTests : Stage
{
    [Fact]
    public void Picture_has_a_size_and_an_origin_without_a_window()
    {
        var machine = Pictures.Get("furniture/mac-coffee-usa");
        Assert.Equal(new(98, 173), machine.Size);
        // The view box starts 46 to the left of the origin that the artist has chosen, and ends 54 below it.
        Assert.Equal(46 / 98f, machine.Origin.X, 1e-4f);
        Assert.Equal(54 / 173f, machine.Origin.Y, 1e-4f);
        // This view box starts at its own corner. That means that the artist has chosen no origin, so the centre is
        // used.
        Assert.Equal(new(.5f), Pictures.Get("interface/kit/panel").Origin);
        Assert.Equal(new(Left: 48, Top: 48, Right: 48, Bottom: 56), Pictures.Get("interface/kit/panel").Border);
    }

    [Fact]
    public void Look_selects_the_state_the_level_and_the_colours_of_a_picture()
    {
        var plain = Paint(Pictures.Get("furniture/mac-coffee-usa"));
        Assert.Equal(plain, Paint(Pictures.Get("furniture/mac-coffee-usa", new("idle", 1))));
        Assert.NotEqual(plain, Paint(Pictures.Get("furniture/mac-coffee-usa", new("broken"))));
        Assert.NotEqual(plain, Paint(Pictures.Get("furniture/mac-coffee-usa", new(Level: 3))));

        var hair = Pictures.Part("people/hair-tuft", "hair", "hair:#00FF00");
        Assert.Contains(new SKColor(0, 255, 0), Paint(hair));
        Assert.DoesNotContain(new SKColor(0, 255, 0), Paint(Pictures.Part("people/hair-tuft", "hair")));

        // The tea is drawn as a line. Its colour is replaced, too, and the line isn't filled.
        Assert.DoesNotContain(
            new SKColor(0xE4, 0x40, 0x7B),
            Paint(Pictures.Get("interface/season/counter", new() { Colours = "tea:#00FF00" }))
        );
    }

    [Fact]
    public void Part_of_a_picture_is_cut_out_around_its_own_pivot()
    {
        var head = Pictures.Part("people/base", "head");
        // The head reaches from 26.5 left of the neck to 29.5 right of it, and from 56.5 above to 3.5 below, rounded to
        // whole units.
        Assert.InRange(head.Size.X, 55, 60);
        Assert.InRange(head.Size.Y, 58, 63);
        Assert.Equal(4 / head.Size.Y, head.Origin.Y, .02f);
        Assert.True(Pictures.HasPart("people/base", "shin"));
        Assert.False(Pictures.HasPart("people/base", "tail"));
    }

    [Fact]
    public void Missing_picture_is_logged_once_and_drawn_as_a_bright_box()
    {
        var missing = Pictures.Get("food/nothing");
        Assert.Same(missing, Pictures.Get("food/nothing"));
        ExpectError("food/nothing");
        Assert.Contains(new SKColor(0xFFFF2EC4), Paint(missing));
    }

    [Fact]
    public void Svg_shapes_clips_and_reused_elements_are_drawn_in_the_right_place()
    {
        using var bitmap = new SKBitmap(40, 20);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        Svg.Paint(
            XElement.Parse(
                """
                <svg viewBox="0 0 30 20" fill="#FF0000">
                  <clipPath id="left"><rect width="5" height="20"/></clipPath>
                  <g clip-path="url(#left)"><rect id="block" x="2" y="2" width="8" height="8"/></g>
                  <g fill="#00FF00" stroke="#0000FF" stroke-width="2"><use href="#block" x="10"/></g>
                  <circle cx="6" cy="15" r="4" opacity=".5"/>
                  <path d="M24 2h20v16h-20z" transform="translate(4 0) scale(.5 1)"/>
                </svg>
                """
            ),
            canvas
        );
        (int X, int Y, uint Colour)[] expected =
        [
            (3, 5, 0xFFFF0000),
            (7, 5, 0), // clipped
            (15, 5, 0xFF00FF00),
            (12, 5, 0xFF0000FF), // used again, in other colours
            (6, 15, 0x80FF0000),
            (20, 15, 0xFFFF0000),
            (29, 5, 0),
            (35, 10, 0), // beyond the viewBox
        ];
        Assert.All(expected, point => Assert.Equal(new SKColor(point.Colour), bitmap.GetPixel(point.X, point.Y)));
    }

    [Fact]
    public void Every_drawing_can_be_measured_and_painted_in_all_its_states()
    {
        var art = Content.PathOf("art");
        using var canvas = new SKNoDrawCanvas(1, 1);
        var problems = new List<string>();
        foreach (var path in Directory.EnumerateFiles(art, "*.svg", SearchOption.AllDirectories))
        {
            var name = Path.ChangeExtension(Path.GetRelativePath(art, path), null).Replace('\\', '/');
            if (Pictures.Get(name).Size is not { X: > 0, Y: > 0 })
                problems.Add($"{name} has no size");
            var file = XElement.Load(path);
            file.Descendants().Attributes("display").Remove();
            try
            {
                Svg.Paint(file, canvas);
            }
            catch (FormatException exception)
            {
                problems.Add($"{name}: {exception.Message}");
            }
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    static SKColor[] Paint(Picture picture)
    {
        using var pixels = new SKBitmap((int)picture.Size.X, (int)picture.Size.Y);
        using (var canvas = new SKCanvas(pixels))
        {
            canvas.Clear();
            picture.Paint(canvas);
        }
        return pixels.Pixels;
    }
}
