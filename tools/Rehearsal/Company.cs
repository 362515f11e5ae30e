using System.Diagnostics;
using System.Text.Json;

namespace Kettlorum.Tools;

/// <summary>Several players at once. There is one game in a process, so each gets his own and tells of his days on its output.</summary>
static class Company
{
    internal const string CareerCommand = "--career";

    /// <returns>Day by day, and by skill.</returns>
    internal static List<DayReport> Play(StageId cafe, int lastDay, int luck, IEnumerable<CookSkill> skills)
    {
        var players = skills.Select(skill => Start(cafe, lastDay, luck, skill)).ToList();
        return [.. players.SelectMany(Listen).OrderBy(static report => (report.Cafe, report.Day))];
    }

    static Process Start(StageId cafe, int lastDay, int luck, CookSkill skill) =>
        Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [CareerCommand, $"{cafe}", $"{lastDay}", $"{luck}", skill.Name]) { RedirectStandardOutput = true })!;

    static List<DayReport> Listen(Process player)
    {
        List<DayReport> reports = [];
        while (player.StandardOutput.ReadLine() is { } line) reports.Add(JsonSerializer.Deserialize<DayReport>(line)!);
        player.WaitForExit();
        return player.ExitCode == 0 ? reports : throw new InvalidOperationException($"A player gave up after {reports.Count} days.");
    }

    internal static void Perform(Career career, StageId cafe, int lastDay)
    {
        foreach (var report in career.Play(cafe, lastDay)) Console.WriteLine(JsonSerializer.Serialize(report));
    }
}
