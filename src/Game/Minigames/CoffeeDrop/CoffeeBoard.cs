namespace Kettlorum.Game.Minigames;

/// <summary>
/// A board of the coffee game, as read from content/coffee/*.json. Positions are relative to the middle of the board's
/// upper edge: chips hang at (0, -150), and the mills begin at y = -985.
/// </summary>
/// <param name="Id">The board's number, which days refer to by their BonusId.</param>
/// <param name="Colours">The colours of the wall, its sides and the pegs.</param>
/// <param name="Mills">The mills, from left to right.</param>
/// <param name="Pegs">The pegs that chips bounce off.</param>
/// <param name="Coins">The coins that chips can collect.</param>
/// <param name="Gems">The gems that chips can collect.</param>
/// <param name="Ingredients">The baskets that chips can collect.</param>
/// <param name="Rollers">Bars that slide back and forth.</param>
/// <param name="Biscuits">Pairs of platforms, of which only one is solid at a time.</param>
/// <param name="Wafers">Groups of platforms that crumble, one at a time.</param>
/// <param name="Paddles">Paddles that kick a chip up.</param>
/// <param name="Spoons">Crossed spoons that turn like a wheel.</param>
sealed partial record CoffeeBoard(
    int Id,
    string Colours,
    CoffeeBoard.Mill[] Mills,
    CoffeeBoard.Row[] Pegs,
    CoffeeBoard.Row[]? Coins,
    CoffeeBoard.Row[]? Gems,
    CoffeeBoard.Row[]? Ingredients,
    CoffeeBoard.Roller[]? Rollers,
    CoffeeBoard.Pair[]? Biscuits,
    CoffeeBoard.Row[][]? Wafers,
    CoffeeBoard.Paddle[]? Paddles,
    CoffeeBoard.Row[]? Spoons
)
{
    /// <summary>Things of the same kind at the same height.</summary>
    internal sealed record Row(float Y, float[] X)
    {
        internal IEnumerable<Vector2> Places => X.Select(x => new Vector2(x, Y));
    }

    internal sealed record Mill(CurrencyId Pays, float Value);

    /// <param name="By">How far it slides, horizontally and vertically.</param>
    /// <param name="Speed">How many times per second it slides from one end to the other.</param>
    internal sealed record Roller(float[] At, float[] By, float Speed);

    internal sealed record Pair(float[] One, float[] Other);

    /// <param name="Mirrored">If true, it kicks to the left.</param>
    internal sealed record Paddle(float[] At, bool Mirrored = false);

    /// <summary>
    /// Returns the boards, indexed by their number. A missing number gets the board with the next lower number.
    /// </summary>
    internal static Template[] Templates()
    {
        var boards = Content.ReadAll<CoffeeBoard>("coffee").OrderBy(static board => board.Id).ToArray();
        return
        [
            .. Enumerable
                .Range(0, boards[^1].Id + 1)
                .Select(id => (Template)(Array.FindLast(boards, board => board.Id <= id) ?? boards[0]).Build),
        ];
    }
}
