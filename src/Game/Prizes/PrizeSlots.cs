namespace Kettlorum.Game.Prizes;

/// <summary>
/// The positions of the cards, relative to the centre of the screen. Clothes have large cards, which get a row of their
/// own above the others. If a row has many cards, they move closer together.
/// </summary>
public sealed record PrizeSlots(Vector2[] Small, Vector2[] Large)
{
    internal const float SmallSize = .95f;
    internal const float LargeSize = 1.2f;

    const float MiddleY = 62;
    const float UpperY = 156;
    const float LowerY = 13;
    const float SmallStep = 122;
    const float LargeStep = 164;
    const float MaxWidth = 900;

    /// <summary>The largest number of cards in a single row. If there are more, they're spread over two rows.</summary>
    internal const int MostInOneRow = 5;

    public static PrizeSlots For(int small, int large) =>
        (small, large) switch
        {
            (1, 1) => new([new(-LargeStep / 2, MiddleY)], [new(LargeStep / 2, MiddleY)]),
            (_, 0) when small <= MostInOneRow => new(Row(small, MiddleY, SmallStep), []),
            (_, 0) => new([.. Row((small + 1) / 2, UpperY, SmallStep), .. Row(small / 2, LowerY, SmallStep)], []),
            (0, _) => new([], Row(large, MiddleY, LargeStep)),
            _ => new(Row(small, LowerY - 22, SmallStep), Row(large, UpperY + 16, LargeStep)),
        };

    /// <summary>Positions for many cards of one kind, in rows of seven.</summary>
    internal static (Vector2 At, float Size)[] Grid(int count)
    {
        const int Columns = 7;
        var rows = (count + Columns - 1) / Columns;
        var size = rows > 2 ? .74f : SmallSize;
        return
        [
            .. from row in Enumerable.Range(0, rows)
            let y = MiddleY + 26 + ((rows - 1) / 2f - row) * 152 * size
            from at in Row(Math.Min(Columns, count - row * Columns), y, 130 * size)
            select (at, size),
        ];
    }

    static Vector2[] Row(int count, float y, float step)
    {
        if (count > 1)
            step = Math.Min(step, MaxWidth / (count - 1));
        return [.. Enumerable.Range(0, count).Select(i => new Vector2((i - (count - 1) / 2f) * step, y))];
    }
}
