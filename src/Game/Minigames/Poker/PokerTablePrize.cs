namespace Kettlorum.Game.Minigames;

/// <summary>
/// Lists what may be in a stocking, with the smallest and the greatest amount for each kind of prize.
/// </summary>
static class PokerTablePrize
{
    internal static void Fill(Box column, int prize_index)
    {
        var pack = PokerGameManager.instance.Table.Packs[prize_index];
        column.Row(
            head =>
                head.Picture($"poker/stocking-{prize_index + 1}", 112 + 8 * prize_index)
                    .Picture(CurrencyIcons.Of(PokerGameManager.instance.PriceOf(prize_index).currency_id), 38)
                    .Display($"{pack.Price}", 30),
            spacing: 10
        );
        foreach (var kind in pack.Prizes.GroupBy(static prize => prize.Type))
        {
            var min = kind.Min(static prize => prize.Value);
            var max = kind.Max(static prize => prize.Value);
            var from = GamePrizes.Amount(kind.Key, min);
            var to = GamePrizes.Amount(kind.Key, max);
            column.Row(
                row =>
                    row.Picture(GamePrizes.IconOf(kind.Key), 36)
                        .Text($"{(from == to ? from : $"{from} - {to}")}", 20)
                        .Spring(),
                spacing: 12
            );
        }
    }
}
