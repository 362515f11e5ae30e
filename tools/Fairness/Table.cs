using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;

namespace Kettlorum.Fairness;

/// <summary>The result of one game, from its first token to its last prize.</summary>
/// <param name="Luck">The random seed. The same seed always gives the same game.</param>
/// <param name="Tokens">How many tokens the game took.</param>
/// <param name="Faults">Errors, and anything else that must never happen.</param>
sealed record GameResult(int Luck, int Tokens, List<string> Faults)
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
    int RoundsPerPlay { get; }

    GameResult Play(int seed);

    /// <summary>Prints the results. Returns true if the game is fair.</summary>
    bool Report(List<GameResult> results, int rounds);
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

    sealed record Job(string Game, int Luck);

    /// <param name="rounds">The minimum number of rounds to play.</param>
    internal static List<GameResult> Play(string game, int rounds)
    {
        ConcurrentBag<GameResult> results = [];
        new WorkerProcesses(Command).Share(
            Enumerable
                .Range(0, rounds / Games[game].RoundsPerPlay + 1)
                .Select(seed => JsonSerializer.Serialize(new Job(game, seed))),
            Environment.ProcessorCount,
            onAnswer: (_, result) => results.Add(JsonSerializer.Deserialize<GameResult>(result)!),
            onCrash: job => results.Add(new(-1, 0, [$"The program ended with {job}."]))
        );
        return [.. results.OrderBy(static result => result.Tokens)];
    }

    internal static void RunWorker() =>
        WorkerProcesses.ProcessTasks(static line =>
        {
            var job = JsonSerializer.Deserialize<Job>(line)!;
            return [JsonSerializer.Serialize(Games[job.Game].Play(job.Luck))];
        });

    /// <summary>How many tokens the games took: the average, and three percentiles.</summary>
    internal static string Spread(List<GameResult> results) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{results.Average(static result => result.Tokens):0.0} on average, {At(results, .05)} for the luckiest 5 %, {At(results, .5)} in the middle, {At(results, .95)} for 95 %"
        );

    internal static int At(List<GameResult> results, double share) =>
        results[(int)(share * (results.Count - 1))].Tokens;
}
