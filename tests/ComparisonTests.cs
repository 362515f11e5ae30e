using Kettlorum.Tools;
using SkiaSharp;

namespace Kettlorum.Tests;

public class ComparisonTests
{
    [Theory]
    [InlineData(0, 10, null)]
    [InlineData(2, 10, null)] // Too faint to be seen.
    [InlineData(90, 3, null)] // Too small to be seen.
    [InlineData(90, 5, .0025)]
    public void Page_counts_as_changed_only_if_the_difference_is_visible(byte lighter, int side, double? share)
    {
        using SKBitmap before = new(100, 100),
            after = new(100, 100);
        before.Erase(new(100, 100, 100));
        after.Erase(new(100, 100, 100));
        using (var canvas = new SKCanvas(after))
        using (var paint = new SKPaint { Color = new((byte)(100 + lighter), 100, 100) })
            canvas.DrawRect(20, 30, side, side, paint);

        var change = Comparison.FindChange(before, after);

        Assert.Equal(share, change?.Share);
        if (change is var (area, _))
            Assert.Equal(SKRectI.Create(20, 30, side, side), area);
    }
}
