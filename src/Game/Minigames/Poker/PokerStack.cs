namespace Kettlorum.Game.Minigames;

/// <summary>
/// The stack from which both players get their cards. It has five cards of each symbol. The player and the snowman draw
/// them with different probabilities.
/// </summary>
sealed class PokerStack(PokerTable table, IEnumerable<string> onTable)
{
    const int Copies = 5;
    const int Candidates = 6;

    readonly Dictionary<string, int> stack_aviable = table.Cards.ToDictionary(
        static card => card.CARD_ID,
        card => Copies - onTable.Count(id => id == card.CARD_ID)
    );

    internal string GiftMeCard(bool ImPlayer)
    {
        var candidates = new WeightedRandomSelector<PokerCard_Prob>(
            table.Cards,
            card => ImPlayer ? card.Player : card.Bot
        ).Select(Candidates);
        var dealt = (Array.Find(candidates, card => stack_aviable[card.CARD_ID] > 0) ?? candidates[0]).CARD_ID;
        stack_aviable[dealt]--;
        return dealt;
    }
}
