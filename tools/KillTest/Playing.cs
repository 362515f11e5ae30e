using System.Globalization;
using System.Text.Json;

namespace Kettlorum.KillTest;

/// <summary>The first evenings of a player who can afford a second cafe soon: days, prizes, chests and purchases, each saved on a real disk.</summary>
static class Playing
{
    const int Coins = 5400, LastDay = 4;

    /// <param name="Day">The next one to be won. It never goes back.</param>
    /// <param name="Books">Whether the money is right.</param>
    sealed record Progress(int Day, Ledger Books);

    /// <summary>The victim tells how it has found the game, and then of each day that it has won.</summary>
    internal static void Play(string path, int evening)
    {
        using var folder = PlayerFolder.Open(path);
        using var game = new TestGame(folder.OpenPreferences(), new DateTimeOffset(2026, 5, 4, 18, 0, 0, TimeSpan.Zero).AddDays(evening), () =>
        {
            OutsideWorld.Now = new(folder.OpenPreferences("accounts"));
            Opening.Begin();
        });
        game.PlayUntil(static () => TestGame.IsIn("StageMap") || TestGame.IsIn("Comic"));
        var told = 0;
        new Regular(game, CookSkill.Good).PlayUntil(() =>
        {
            var day = LevelManager.instance.GetStage(StageId.Usa)!.DayBest;
            if (day > told) Console.WriteLine(JsonSerializer.Serialize(new Progress(told = day, Ledger.Read(Coins))));
            return day > LastDay;
        });
        if (game.Errors.Count > 0) throw new InvalidOperationException(string.Join('\n', game.Errors));
    }

    /// <summary>Tells what went wrong. Who has won all days makes room for a new player.</summary>
    internal static IEnumerable<string> KillOften(string home, int rounds, Random luck)
    {
        var (folder, last) = ("", default(Progress));
        for (var round = 0; round < rounds; round++)
        {
            if (last is null || last.Day > LastDay) (folder, last) = (Begin(Path.Combine(home, $"from-{round}")), null);
            var told = Victim.Kill(TimeSpan.FromMilliseconds(luck.NextDouble() * 1000), "play", folder, round.ToString(CultureInfo.InvariantCulture));
            if (told is not [{ Length: > 0 } first, ..])
            {
                yield return $"{folder} cannot be played any more.";
                last = null;
                continue;
            }
            var found = JsonSerializer.Deserialize<Progress>(first)!;
            if (last is not null && found.Day < last.Day) yield return $"Day {last.Day} was reached, and day {found.Day} was found.";
            if (found.Books.FaultSince(last?.Books ?? found.Books) is { } fault) yield return $"On day {found.Day} there were {fault}.";
            // Of the money, only what was found at the start is compared: a chest may have been emptied since.
            last = found with { Day = JsonSerializer.Deserialize<Progress>(told[^1])!.Day };
        }
    }

    static string Begin(string path)
    {
        using var folder = PlayerFolder.Open(path);
        var preferences = folder.OpenPreferences();
        preferences.Set("0__Coins", Coins);
        preferences.Save();
        return path;
    }
}
