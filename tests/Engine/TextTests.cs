namespace Kettlorum.Tests;

public class TextTests : Stage
{
    static Label Write(string text, float width = 0, float height = 0) =>
        SceneObject.Build<Label>("text", root => root.Add(new Label { Text = text }).Object.Size = new(width, height));

    [Theory]
    [InlineData("two waffles", 0, 1)]
    [InlineData("two waffles", 80, 2)]
    [InlineData("two\nwaffles, please", 500, 2)]
    [InlineData("Donaudampfschifffahrt", 150, 2)]
    [InlineData("", 80, 1)]
    public void Text_wraps_between_words_and_within_those_that_are_too_long(string text, float width, int lines)
    {
        var label = Write(text, width);
        label.Wraps = true;
        Assert.Equal(lines, label.LineCount);
        Assert.Equal(lines * 20 * label.Lettering.LineHeight, label.TextSize.Y, 1e-3f);
        if (width > 0) Assert.InRange(label.TextSize.X, 0, width);
    }

    [Fact]
    public void Text_shrinks_to_its_place_but_stays_readable()
    {
        var label = Write("a fairly long title", 150);
        Assert.InRange(label.TextSize.X, 151, 300);
        label.Shrinks = true;
        Assert.InRange(label.TextSize.X, 130, 150);
        label.Object.Size = new(10, 0);
        Assert.Equal(10, label.SettledLetterSize);
    }
}
