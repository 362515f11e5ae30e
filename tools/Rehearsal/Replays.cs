using System.Text.Json;

namespace Kettlorum.Tools;

/// <summary>
/// Records duels, and replays each of them as the rival in the next duel. The replay must do exactly what was
/// recorded, and earn the same coins.
/// </summary>
static class Replays
{
    internal const string Command = "--replay-table";
    const int DuelsAnEvening = 5;

    /// <param name="Luck">The random seed of the whole session.</param>
    /// <param name="Replay">The result of the replay.</param>
    /// <param name="Notes">The differences from the recording, which only a debug build logs.</param>
    internal sealed record Report(StageId Cafe, int Luck, Duelist.Replay Replay, string Notes);

    internal sealed record Evening(StageId Cafe, int Luck);

    internal static bool Check(StageId[] cafes, int firstSeed, int matches, int workers)
    {
        var evenings = Enumerable
            .Range(0, (matches + DuelsAnEvening - 1) / DuelsAnEvening)
            .Select(i => JsonSerializer.Serialize(new Evening(cafes[i % cafes.Length], firstSeed + i)));
        List<Report> reports = [];
        new WorkerProcesses(Command).Share(
            evenings,
            workers,
            onAnswer: (_, report) => reports.Add(JsonSerializer.Deserialize<Report>(report)!),
            onCrash: static evening => Console.Error.WriteLine($"The program ended with {evening}.")
        );
        foreach (var report in reports.Where(static report => !report.Replay.IsExact))
            Console.WriteLine(report);
        var exact = reports.Count(static report => report.Replay.IsExact);
        Console.WriteLine(
            $"{reports.Count} duels played again, {exact} to the coin; FAULTS {reports.Sum(static report => report.Replay.Faults)}."
        );
        return exact >= matches && exact == reports.Count;
    }

    internal static void RunWorker() =>
        WorkerProcesses.ProcessTasks(static line =>
            Play(JsonSerializer.Deserialize<Evening>(line)!).Select(static report => JsonSerializer.Serialize(report))
        );

    static IEnumerable<Report> Play(Evening evening)
    {
        const int notes = 6;
        using var player = new Duelist(evening.Cafe, evening.Luck);
        List<string> differences = [];
        Log.Written += Note;
        foreach (var replay in player.PlayAgain(DuelsAnEvening))
        {
            yield return new(evening.Cafe, evening.Luck, replay, string.Join(" | ", differences.Take(notes)));
            differences.Clear();
        }
        Log.Written -= Note;

        void Note(LogLevel level, string message)
        {
            if (level == LogLevel.Error || message.Contains("do not match!", StringComparison.Ordinal))
                differences.Add($"{Time.Now:0.00} {message}");
        }
    }
}
