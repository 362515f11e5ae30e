namespace Kettlorum.Tests.Online;

/// <summary>How the town follows a player who duels evening after evening.</summary>
public class DuelStrengthTests : TownVisit
{
    /// <summary>He beats whoever is weaker than he, and seldom who is stronger. If each duel moved him far, he could tell before it how the next will end.</summary>
    [Fact]
    public void Victory_and_defeat_do_not_take_turns()
    {
        const float skill = 4.5f;
        Chance.Seed(7);
        var luck = new Random(7);
        List<bool> won = [];
        for (var duel = 0; duel < 600; duel++)
        {
            var rival = 0;
            Duels.Matchmaking(Usa, 30, 10, 80, (match, _) => rival = match!.BotDifficulty);
            won.Add(luck.NextDouble() < 1 / (1 + Math.Exp(2.2 * (rival - skill))));
            Score(won[^1] ? 500 : 300, 400);
        }
        var known = won.Zip(won.Skip(1))
            .Skip(10)
            .ToLookup(static pair => pair.First, static pair => pair.Second ? 1 : 0);
        Assert.InRange(known[false].Average() - known[true].Average(), -.1, .2);
        Assert.InRange(won.Average(static isWon => isWon ? 1 : 0), .5, .65);
    }
}
