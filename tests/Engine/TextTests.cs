using System.Numerics;

namespace Kettlorum.Tests.Engine;

public class TextTests : Stage
{
    /// <summary>Records what is drawn, where and in which colour.</summary>
    sealed class RecordingPainter : Painter
    {
        public readonly List<(string Picture, float X, Color Tint)> drawn = new(1000);

        public override void Draw(Picture picture, in Matrix3x2 place, Vector2 size, Vector2 pivot, in Ink ink) =>
            drawn.Add((picture.Name, place.Translation.X, ink.Tint));
    }

    static Label AddLabel(string text, float width = 0, float height = 0) =>
        SceneObject.Build<Label>("text", root => root.Add(new Label { Text = text }).Object.Size = new(width, height));

    static List<(string Picture, float X, Color Tint)> Draw(Label label)
    {
        Frame();
        var painter = new RecordingPainter();
        painter.Draw(DrawOrder.Flatten(label.Object));
        return painter.drawn;
    }

    [Theory]
    [InlineData("two waffles", 0, 1)]
    [InlineData("two waffles", 80, 2)]
    [InlineData("two\nwaffles, please", 500, 2)]
    [InlineData("Donaudampfschifffahrt", 150, 2)]
    [InlineData("", 80, 1)]
    public void Text_wraps_between_words_and_inside_words_that_are_too_long(string text, float width, int lines)
    {
        var label = AddLabel(text, width);
        label.Wraps = true;
        Assert.Equal(lines, label.LineCount);
        Assert.Equal(lines * 20 * label.Lettering.LineHeight, label.TextSize.Y, 1e-3f);
        if (width > 0)
            Assert.InRange(label.TextSize.X, 0, width);
    }

    [Fact]
    public void Wrapped_text_leaves_no_single_word_on_the_last_line()
    {
        Label label = AddLabel("tea tea tea tea", AddLabel("tea tea tea").TextSize.X + 1),
            even = AddLabel("tea tea\ntea tea");
        label.Wraps = true;
        Assert.Equal(even.TextSize, label.TextSize);
    }

    [Fact]
    public void Line_never_starts_with_a_sign_that_belongs_to_the_previous_word()
    {
        Label label = AddLabel("tea 42 %", AddLabel("tea 42").TextSize.X + 1),
            together = AddLabel("tea\n42 %");
        label.Wraps = true;
        Assert.Equal(together.TextSize, label.TextSize);
    }

    [Fact]
    public void Text_shrinks_to_fit_but_stays_readable()
    {
        var label = AddLabel("a fairly long title", 150);
        Assert.InRange(label.TextSize.X, 151, 300);
        label.Shrinks = true;
        Assert.InRange(label.TextSize.X, 130, 150);
        label.Object.Size = new(10, 0);
        Assert.Equal(10 * label.Lettering.LineHeight, label.TextSize.Y, 1e-3f);
    }

    [Fact]
    public void Long_word_shrinks_before_it_is_broken()
    {
        Label label = AddLabel("zur Donaudampfschifffahrt", 150),
            brokenByHand = AddLabel("zur\nDonaudampfschifffahrt", 150);
        label.Wraps = label.Shrinks = brokenByHand.Shrinks = true;
        Assert.InRange(label.TextSize.X, 130, 150);
        Assert.Equal(brokenByHand.TextSize, label.TextSize);
    }

    [Fact]
    public void Text_is_aligned_within_its_box()
    {
        var label = AddLabel("llll", 200);
        label.Object.Pivot = new(0, .5f);
        float Start(float align)
        {
            label.Align = new(align, .5f);
            return Draw(label)[0].X;
        }
        Assert.Equal(0, Start(0), 1e-3f);
        Assert.Equal(200 - label.TextSize.X, Start(1), 1e-3f);
        label.Object.Size = default; // Without a box, the text is aligned to its position.
        Assert.Equal(-label.TextSize.X / 2, Start(.5f), 1e-3f);
    }

    [Theory]
    [InlineData("<color=#FF0000>ab</color>c", "red red white")]
    [InlineData("a<color=#FF0000>b", "white red")]
    [InlineData("<3", "white white")]
    [InlineData("<color=?>", "white white white white white white white white white")]
    public void Colour_tags_are_applied_and_all_other_text_is_shown_as_it_is(string text, string colours)
    {
        var label = AddLabel(text);
        Assert.Equal(
            colours,
            string.Join(' ', Draw(label).Select(letter => letter.Tint == Color.White ? "white" : "red"))
        );
        label.Text = Markup.Escape(text);
        Assert.Equal(text.Length, Draw(label).Count(letter => letter.Tint == Color.White));
    }

    [Fact]
    public void Outlines_are_drawn_below_all_letters()
    {
        var label = AddLabel("+45");
        label.Lettering = Lettering.Display;
        Assert.Equal(
            [true, true, true, false, false, false],
            Draw(label).Select(letter => letter.Picture.EndsWith("edge"))
        );
    }

    [Fact]
    public void Missing_letter_is_drawn_as_a_box_and_logged_once()
    {
        var messages = 0;
        void Count(LogLevel level, string message) => messages++;
        Log.Written += Count;
        Assert.Equal(2, Draw(AddLabel("漢漢")).Count);
        Log.Written -= Count;
        Assert.Equal(1, messages);
    }

    [Fact]
    public void Counter_runs_to_its_value_without_garbage()
    {
        var label = AddLabel("");
        var counter = label.Object.Add<Counter>();
        Assert.Equal("0", label.Text);
        counter.RunTo(2480, 100);
        var painter = new RecordingPainter();
        var value = 2000; // By then, each digit has been drawn once, and is cached.
        LeavesNoGarbage(() =>
        {
            for (value += 20; counter.Value < value; )
            {
                Frame();
                painter.drawn.Clear();
                painter.Draw(DrawOrder.Flatten());
            }
        });
        Play(100);
        Assert.Equal("2,480", label.Text);
        counter.RunTo(3000, 1);
        Play(.5f);
        counter.Value = 7;
        Play(1);
        Assert.Equal("7", label.Text);
    }
}
