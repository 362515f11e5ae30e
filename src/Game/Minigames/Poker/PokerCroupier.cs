namespace Kettlorum.Game.Minigames;

/// <summary>Evaluates hands of five cards, and decides which cards the snowman keeps.</summary>
public static class PokerCroupier
{
    /// <summary>Sorts cards so that equal symbols are side by side, with the most frequent symbol first.</summary>
    public static List<PokerCard_Prob> LogicalOrder(IEnumerable<PokerCard_Prob> cards) =>
        [.. Groups(cards).SelectMany(static group => group)];

    static List<PokerCard_Prob[]> Groups(IEnumerable<PokerCard_Prob> cards) =>
        [
            .. cards
                .GroupBy(static card => card.CARD_ID)
                .Select(static group => group.ToArray())
                .OrderByDescending(static group => group.Length),
        ];

    public static PokerPlay GetPlayId(IEnumerable<PokerCard_Prob> cards) =>
        Groups(cards) is var groups
            ? (groups.Count, groups[0].Length) switch
            {
                (4, 2) => PokerPlay.ONE_PAIR,
                (3, 2) => PokerPlay.TWO_PAIR,
                (3, 3) => PokerPlay.THREE_OF_A_KIND,
                (2, 3) => PokerPlay.FULL_HOUSE,
                (2, 4) => PokerPlay.FOUR_OF_A_KIND,
                (1, 5) => PokerPlay.FLUSH,
                _ => PokerPlay.JUNK,
            }
            : default;

    /// <summary>
    /// Returns more than 0 if the first hand wins, less than 0 if the second one does, and 0 for a tie. If both are of
    /// the same kind, the stronger symbol wins. Two hands without any pair are a tie.
    /// </summary>
    public static int Compare(
        IReadOnlyList<PokerCard_Prob> one,
        IReadOnlyList<PokerCard_Prob> other,
        IEnumerable<PlayDTO> plays
    )
    {
        var play = GetPlayId(one);
        var otherPlay = GetPlayId(other);
        if (play != otherPlay)
            return Weigth(play) - Weigth(otherPlay);
        return play switch
        {
            PokerPlay.JUNK => 0,
            PokerPlay.TWO_PAIR => Pairs(one)
                .Zip(Pairs(other), static (first, second) => first - second)
                .FirstOrDefault(static difference => difference != 0),
            _ => Groups(one)[0][0].PRIORITY - Groups(other)[0][0].PRIORITY,
        };

        int Weigth(PokerPlay id) => plays.First(row => row.play_id == id).weigth;
        static IEnumerable<int> Pairs(IEnumerable<PokerCard_Prob> cards) =>
            Groups(cards).Take(2).Select(static pair => pair[0].PRIORITY).OrderDescending();
    }

    /// <summary>The indices of the cards that the snowman keeps.</summary>
    public static IEnumerable<int> DetectSelectCardsBot(IReadOnlyList<PokerCard_Prob> cards)
    {
        var play = GetPlayId(cards);
        if (play is PokerPlay.FLUSH or PokerPlay.FULL_HOUSE)
            return Enumerable.Range(0, cards.Count);
        if (play == PokerPlay.JUNK)
            return Enumerable.Range(0, cards.Count).OrderByDescending(i => cards[i].PRIORITY).Take(2);
        var kept = Groups(cards).Where(static group => group.Length > 1).SelectMany(static group => group).ToHashSet();
        return Enumerable.Range(0, cards.Count).Where(i => kept.Contains(cards[i]));
    }
}
