namespace Kettlorum.Tests.Online;

/// <summary>How the server finds rivals for a player who duels often.</summary>
public class DuelStrengthTests : LocalServerTest
{
    /// <summary>
    /// The player mostly beats weaker rivals, and seldom stronger ones. If a single duel changed the strength of the
    /// next rival by much, the player could predict each result.
    /// </summary>
    [Fact]
    public void Victories_and_defeats_in_duels_do_not_alternate()
    {
        const float skill = 4.5f;
        Chance.Seed(7);
        var random = new Random(7);
        List<bool> won = [];
        for (var duel = 0; duel < 600; duel++)
        {
            var rival = 0;
            Duels.Matchmaking(Usa, 30, 10, 80, (match, _) => rival = match!.BotDifficulty);
            won.Add(random.NextDouble() < 1 / (1 + Math.Exp(2.2 * (rival - skill))));
            Score(won[^1] ? 500 : 300, 400);
        }
        var resultsAfter = won.Zip(won.Skip(1))
            .Skip(10)
            .ToLookup(static pair => pair.First, static pair => pair.Second ? 1 : 0);
        Assert.InRange(resultsAfter[false].Average() - resultsAfter[true].Average(), -.1, .2);
        Assert.InRange(won.Average(static isWon => isWon ? 1 : 0), .5, .65);
    }
}
