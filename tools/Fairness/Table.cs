using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;

namespace Kettlorum.Fairness;

/// <summary>One game from its first token to its last prize.</summary>
/// <param name="Luck">The same number brings the same luck.</param>
/// <param name="Tokens">That it took.</param>
/// <param name="Faults">What should never be.</param>
sealed record Way(int Luck, int Tokens, List<string> Faults)
{
    /// <summary>What it has brought, in gems, where a game tells that.</summary>
    public double Gems { get; init; }

    /// <summary>Pairs, or games.</summary>
    public int Won { get; init; }
}

/// <summary>A game that can be played by itself. A new one is a new row in <see cref="Table.Games"/>.</summary>
interface IPractice
{
    /// <summary>About how many rounds one way takes.</summary>
    int Usual { get; }

    Way Play(int luck);

    /// <summary>Tells what came of it, and whether that is fair.</summary>
    bool Report(List<Way> ways, int rounds);
}

/// <summary>Several players at once.</summary>
static class Table
{
    internal const string Command = "--table";

    internal static readonly Dictionary<string, IPractice> Games = new()
    {
        ["merge"] = new ToyBox(),
        ["garden"] = new Garden(),
        ["memory"] = new Cat(),
        ["poker"] = new Snowman(),
    };

    sealed record Seat(string Game, int Luck);

    /// <param name="game">Which.</param>
    /// <param name="rounds">At least so many.</param>
    internal static List<Way> Play(string game, int rounds)
    {
        ConcurrentBag<Way> ways = [];
        new Crew(Command).Share(
            Enumerable
                .Range(0, rounds / Games[game].Usual + 1)
                .Select(luck => JsonSerializer.Serialize(new Seat(game, luck))),
            Environment.ProcessorCount,
            hear: (_, way) => ways.Add(JsonSerializer.Deserialize<Way>(way)!),
            giveUp: seat => ways.Add(new(-1, 0, [$"The program ended with {seat}."]))
        );
        return [.. ways.OrderBy(static way => way.Tokens)];
    }

    internal static void SitDown() =>
        Crew.Help(static line =>
        {
            var seat = JsonSerializer.Deserialize<Seat>(line)!;
            return [JsonSerializer.Serialize(Games[seat.Game].Play(seat.Luck))];
        });

    /// <summary>A third of a game's usual answers.</summary>
    internal static string Spread(List<Way> ways) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{ways.Average(static way => way.Tokens):0.0} on average, {At(ways, .05)} for the luckiest 5 %, {At(ways, .5)} in the middle, {At(ways, .95)} for 95 %"
        );

    internal static int At(List<Way> ways, double share) => ways[(int)(share * (ways.Count - 1))].Tokens;
}
