using System.Globalization;
using System.Text.Json;

namespace Kettlorum.KillTest;

/// <summary>The first evenings of a player who can afford a second cafe soon: days, prizes, chests and purchases, each saved on a real disk.</summary>
static class Playing
{
    const int Coins = 5400;
    const int LastDay = 4;
    const int MostSaves = 22;

    /// <summary>From the first one on. Then a season ends and pays what it owes, which is in no ledger.</summary>
    const int EveningsInMay = 27;

    const string Save = "save";

    /// <param name="Day">The next one to be won. It never goes back.</param>
    /// <param name="Books">Whether the money is right.</param>
    sealed record Progress(int Day, Ledger Books);

    /// <summary>The victim tells how it has found the game, then of each save to come and of each day that it has won.</summary>
    internal static void Play(string path, int evening)
    {
        using var folder = PlayerFolder.Open(path);
        using var game = new TestGame(
            folder.OpenPreferences(),
            new DateTimeOffset(2026, 5, 4, 18, 0, 0, TimeSpan.Zero).AddDays(evening),
            () =>
            {
                OutsideWorld.Now = new(folder.OpenPreferences("accounts"));
                Opening.Begin();
            }
        );
        game.PlayUntil(static () => TestGame.IsIn("StageMap") || TestGame.IsIn("Comic"));
        var told = Tell();
        Log.Written += static (_, message) =>
        {
            if (message.StartsWith("Saving", StringComparison.Ordinal))
                Console.WriteLine(Save);
        };
        new Regular(game, CookSkill.Good).PlayUntil(() =>
        {
            if (Day > told)
                told = Tell();
            return told > LastDay;
        });
        if (game.Errors.Count > 0)
            throw new InvalidOperationException(string.Join('\n', game.Errors));
    }

    static int Day => LevelManager.instance.GetStage(StageId.Usa)!.DayBest;

    static int Tell()
    {
        Console.WriteLine(JsonSerializer.Serialize(new Progress(Day, Ledger.Read(Coins))));
        return Day;
    }

    /// <summary>Tells what went wrong. Who has won all days, or has seen the whole month, makes room for a new player.</summary>
    internal static IEnumerable<string> KillOften(string home, int rounds, Random luck)
    {
        var (folder, last, evening) = ("", default(Progress), 0);
        for (var round = 0; round < rounds; round++, evening++)
        {
            if (last is null || evening == EveningsInMay)
            {
                folder = Begin(Path.Combine(home, $"from-{round}"), luck.Next(1, LastDay + 1));
                last = null;
                evening = 0;
            }
            var told = Victim.Kill(
                luck.Next(MostSaves) + 1,
                TimeSpan.FromMilliseconds(luck.NextDouble() * 20),
                "play",
                folder,
                evening.ToString(CultureInfo.InvariantCulture)
            );
            if (told is not [{ Length: > 0 } first, ..])
            {
                yield return $"{folder} cannot be played any more.";
                last = null;
                continue;
            }
            var found = JsonSerializer.Deserialize<Progress>(first)!;
            if (last is not null && found.Day < last.Day)
                yield return $"Day {last.Day} was reached, and day {found.Day} was found.";
            if (found.Books.FaultSince(last?.Books ?? found.Books) is { } fault)
                yield return $"On day {found.Day} there were {fault}.";
            // Of the money, only what was found at the start is compared: a chest may have been emptied since.
            last =
                found.Day > LastDay
                    ? null
                    : found with
                    {
                        Day = JsonSerializer.Deserialize<Progress>(told.FindLast(static line => line != Save)!)!.Day,
                    };
        }
    }

    /// <summary>Not always with the first day, so that few players see all of the evenings.</summary>
    static string Begin(string path, int day)
    {
        using var folder = PlayerFolder.Open(path);
        var preferences = folder.OpenPreferences();
        preferences.Set("0__Coins", Coins);
        preferences.Set("0_dayUsa", day);
        preferences.Set("0_current_reset_Usa", 1); // Else the cafe is renovated, and says so.
        preferences.Save();
        return path;
    }
}
