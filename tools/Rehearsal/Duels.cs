using System.Globalization;
using System.Text.Json;

namespace Kettlorum.Tools;

/// <summary>
/// Plays a player's first duels in a cafe, and checks whether the player wins often enough to go on, and meets enough
/// different rivals.
/// </summary>
static class Duels
{
    internal const string Command = "--duel-table";

    /// <summary>The minimum fraction of duels that must be won. With fewer victories, players would give up.</summary>
    const float MinWonFraction = .45f;

    /// <summary>
    /// The maximum fraction of duels that may be won. With more victories, the rivals would be too weak.
    /// </summary>
    const float MaxWonFraction = .65f;

    const int FewestRivals = 15;

    internal sealed record Guest(StageId Cafe, string Skill, int Luck, int Duels);

    /// <param name="Stood">
    /// The longest time in seconds for which the rival stood still although guests were waiting.
    /// </param>
    /// <param name="Own">The player's coins.</param>
    /// <param name="Rivals">The rival's coins.</param>
    /// <param name="IsOwnDay">True if the rival was a recording of the player's own best day.</param>
    internal sealed record Report(
        StageId Cafe,
        string Skill,
        int Number,
        string Rival,
        float Stood,
        int Own,
        int Rivals,
        bool IsOwnDay,
        List<string> Errors
    )
    {
        internal bool IsWon => Own > 0 && Own >= Rivals;
    }

    internal static bool Play(IEnumerable<Guest> guests, int workers)
    {
        List<Report> reports = [];
        new WorkerProcesses(Command).Share(
            guests.Select(static guest => JsonSerializer.Serialize(guest)),
            workers,
            onAnswer: (_, report) => reports.Add(JsonSerializer.Deserialize<Report>(report)!),
            onCrash: static guest => Console.Error.WriteLine($"The program ended with {guest}.")
        );
        return Print(reports);
    }

    internal static void RunWorker() =>
        WorkerProcesses.ProcessTasks(static line =>
        {
            var guest = JsonSerializer.Deserialize<Guest>(line)!;
            return new Career(
                guest.Cafe,
                CookSkill.All.Single(skill => skill.Name == guest.Skill),
                guest.Luck,
                botsFrom: 99
            )
                .Duel(guest.Duels)
                .Select(static report => JsonSerializer.Serialize(report));
        });

    static bool Print(List<Report> reports)
    {
        foreach (var fault in reports.SelectMany(static report => report.Errors).Distinct())
            Console.Error.WriteLine(fault);
        var isGood = reports.Count > 0;
        Console.WriteLine(
            "| cafe | cook | duels | won | of the first five | after a win | after a defeat | against himself | rivals | stood still | own coins | rivals' coins | errors |"
        );
        Console.WriteLine("|---|---|---|---|---|---|---|---|---|---|---|---|---|");
        foreach (
            var guest in reports
                .GroupBy(static report => (report.Cafe, report.Skill))
                .OrderBy(static guest => guest.Key.Cafe)
                .ThenBy(static guest => guest.Key.Skill)
        )
        {
            List<Report> duels = [.. guest.OrderBy(static report => report.Number)],
                others = duels.FindAll(static report => !report.IsOwnDay),
                own = duels.FindAll(static report => report.IsOwnDay);
            // Counts the victories after a victory, or after a defeat. The first quarter is left out, because the
            // server does not know the player's strength yet. If the server followed each result too closely, victories
            // and defeats would alternate.
            string After(bool won)
            {
                var next = others
                    .Zip(others.Skip(1))
                    .Skip(others.Count / 4)
                    .Where(pair => pair.First.IsWon == won)
                    .Select(static pair => pair.Second.IsWon)
                    .ToList();
                return $"{next.Count(static isWon => isWon)} of {next.Count}";
            }
            var won = duels.Count(static report => report.IsWon) / (float)duels.Count;
            var rivals = others.DistinctBy(static report => report.Rival).Count();
            isGood &=
                won is >= MinWonFraction and <= MaxWonFraction && rivals >= Math.Min(FewestRivals, duels.Count / 2);
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"| {guest.Key.Cafe} | {guest.Key.Skill} | {duels.Count} | {won:0%} | {duels.Take(5).Count(static report => report.IsWon)} "
                        + $"| {After(won: true)} | {After(won: false)} "
                        + $"| {own.Count(static report => report.IsWon)} of {own.Count} | {rivals} | {duels.Max(static report => report.Stood):0.0} s | {duels.Average(static report => report.Own):0} "
                        + $"| {duels.Average(static report => report.Rivals):0} | {duels.Sum(static report => report.Errors.Count)} |"
                )
            );
        }
        return isGood;
    }
}
