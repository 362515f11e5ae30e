namespace Kettlorum.Tests.Interface;

public class SlotTests
{
    /// <summary>
    /// The expected number of cards in each row, from the top down. "!" marks a row of large cards, and "1+1" a row
    /// with one card of each size.
    /// </summary>
    [Theory]
    [InlineData(5, 0, "5")]
    [InlineData(6, 0, "3 3")]
    [InlineData(7, 0, "4 3")]
    [InlineData(1, 1, "1+1")]
    [InlineData(0, 3, "3!")]
    [InlineData(3, 2, "2! 3")]
    [InlineData(30, 9, "9! 30")]
    public void Prize_cards_are_arranged_in_rows_by_size_and_number(int small, int large, string rows)
    {
        var slots = PrizeSlots.For(small, large);
        Assert.Equal((small, large), (slots.Small.Length, slots.Large.Length));
        var lines = slots
            .Small.Select(static at => (at, ""))
            .Concat(slots.Large.Select(static at => (at, "!")))
            .GroupBy(static slot => slot.at.Y)
            .OrderByDescending(static row => row.Key);
        Assert.Equal(
            rows,
            string.Join(
                ' ',
                lines.Select(static row =>
                    row.Select(static slot => slot.Item2).Distinct().Count() > 1
                        ? "1+1"
                        : $"{row.Count()}{row.First().Item2}"
                )
            )
        );
        Assert.All(slots.Small.Concat(slots.Large), static at => Assert.InRange(at.X, -500, 500));
    }
}
