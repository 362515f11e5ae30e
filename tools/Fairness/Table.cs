using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;

namespace Kettlorum.Fairness;

/// <summary>The result of one game, from its first token to its last prize.</summary>
/// <param name="Luck">The random seed. The same seed always gives the same game.</param>
/// <param name="Tokens">How many tokens the game took.</param>
/// <param name="Faults">Errors, and anything else that must never happen.</param>
sealed record Way(int Luck, int Tokens, List<string> Faults)
{
    /// <summary>The value of all prizes in gems, or 0 if the game does not compute it.</summary>
    public double Gems { get; init; }

    /// <summary>How many pairs or games were won.</summary>
    public int Won { get; init; }
}

/// <summary>A game that can be played automatically. To add one, add a row to <see cref="Table.Games"/>.</summary>
interface IPractice
{
    /// <summary>About how many rounds one call of <see cref="Play"/> takes.</summary>
    int Usual { get; }

    Way Play(int luck);

    /// <summary>Prints the results. Returns true if the game is fair.</summary>
    bool Report(List<Way> ways, int rounds);
}

/// <summary>Plays games in several processes at once.</summary>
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

    /// <param name="rounds">The minimum number of rounds to play.</param>
    internal static List<Way> Play(string game, int rounds)
    {
        ConcurrentBag<Way> ways = [];
        new WorkerProcesses(Command).Share(
            Enumerable
                .Range(0, rounds / Games[game].Usual + 1)
                .Select(luck => JsonSerializer.Serialize(new Seat(game, luck))),
            Environment.ProcessorCount,
            hear: (_, way) => ways.Add(JsonSerializer.Deserialize<Way>(way)!),
            giveUp: seat => ways.Add(new(-1, 0, [$"The program ended with {seat}."]))
        );
        return [.. ways.OrderBy(static way => way.Tokens)];
    }

    internal static void RunWorker() =>
        WorkerProcesses.ProcessTasks(static line =>
        {
            var seat = JsonSerializer.Deserialize<Seat>(line)!;
            return [JsonSerializer.Serialize(Games[seat.Game].Play(seat.Luck))];
        });

    /// <summary>How many tokens the games took: the average, and three percentiles.</summary>
    internal static string Spread(List<Way> ways) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{ways.Average(static way => way.Tokens):0.0} on average, {At(ways, .05)} for the luckiest 5 %, {At(ways, .5)} in the middle, {At(ways, .95)} for 95 %"
        );

    internal static int At(List<Way> ways, double share) => ways[(int)(share * (ways.Count - 1))].Tokens;
}
