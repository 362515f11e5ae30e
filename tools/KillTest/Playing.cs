using System.Globalization;
using System.Text.Json;

namespace Kettlorum.KillTest;

/// <summary>
/// Kills the game during the first sessions of a player who can soon afford a second cafe. Days, prizes, chests and
/// purchases are saved on a real disk.
/// </summary>
static class Playing
{
    const int Coins = 5400;
    const int LastDay = 4;
    const int MostSaves = 22;

    /// <summary>
    /// The maximum number of sessions, one a day. After that, a season ends and pays prizes that the ledger does not
    /// include.
    /// </summary>
    const int EveningsInMay = 27;

    const string Save = "save";

    /// <param name="Day">The next day to be won, which must never go back.</param>
    /// <param name="Books">The ledger, which shows whether the money is right.</param>
    sealed record Progress(int Day, Ledger Books);

    /// <summary>
    /// Runs in the process that will be killed. Prints the progress that it has loaded, then a line before each save,
    /// and the progress again after each day that it has won.
    /// </summary>
    internal static void Play(string path, int evening)
    {
        using var folder = PlayerFolder.Open(path);
        using var game = new TestGame(
            folder.OpenPreferences(),
            new DateTimeOffset(2026, 5, 4, 18, 0, 0, TimeSpan.Zero).AddDays(evening),
            () =>
            {
                ExternalServices.Current = new(folder.OpenPreferences("accounts"));
                Opening.Begin();
            }
        );
        game.PlayUntil(static () => TestGame.IsIn("StageMap") || TestGame.IsIn("Comic"));
        var reportedDay = ReportProgress();
        Log.Written += static (_, message) =>
        {
            if (message.StartsWith("Saving", StringComparison.Ordinal))
                Console.WriteLine(Save);
        };
        new ReturningPlayer(game, CookSkill.Good).PlayUntil(() =>
        {
            if (Day > reportedDay)
                reportedDay = ReportProgress();
            return reportedDay > LastDay;
        });
        if (game.Errors.Count > 0)
            throw new InvalidOperationException(string.Join('\n', game.Errors));
    }

    static int Day => LevelManager.instance.GetStage(StageId.Usa)!.DayBest;

    static int ReportProgress()
    {
        Console.WriteLine(JsonSerializer.Serialize(new Progress(Day, Ledger.Read(Coins))));
        return Day;
    }

    /// <summary>
    /// Returns what went wrong. When a player has won all days, or has played for the whole month, a new player begins.
    /// </summary>
    internal static IEnumerable<string> KillOften(string home, int rounds, Random random)
    {
        var folder = "";
        var lastProgress = default(Progress);
        var evening = 0;
        for (var round = 0; round < rounds; round++, evening++)
        {
            if (lastProgress is null || evening == EveningsInMay)
            {
                folder = Begin(Path.Combine(home, $"from-{round}"), random.Next(1, LastDay + 1));
                lastProgress = null;
                evening = 0;
            }
            var output = Victim.Kill(
                random.Next(MostSaves) + 1,
                TimeSpan.FromMilliseconds(random.NextDouble() * 20),
                "play",
                folder,
                evening.ToString(CultureInfo.InvariantCulture)
            );
            if (output is not [{ Length: > 0 } first, ..])
            {
                yield return $"{folder} cannot be played any more.";
                lastProgress = null;
                continue;
            }
            var progress = JsonSerializer.Deserialize<Progress>(first)!;
            if (lastProgress is not null && progress.Day < lastProgress.Day)
                yield return $"Day {lastProgress.Day} was reached, and day {progress.Day} was found.";
            if (progress.Books.ErrorSince(lastProgress?.Books ?? progress.Books) is { } fault)
                yield return $"On day {progress.Day} there were {fault}.";
            // The money is only compared between the starts of two sessions, because a chest may have been emptied
            // later in a session.
            lastProgress =
                progress.Day > LastDay
                    ? null
                    : progress with
                    {
                        Day = JsonSerializer.Deserialize<Progress>(output.FindLast(static line => line != Save)!)!.Day,
                    };
        }
    }

    /// <summary>
    /// Writes a save that begins on this day. It is not always the first, so that most players are done before the
    /// month ends.
    /// </summary>
    static string Begin(string path, int day)
    {
        using var folder = PlayerFolder.Open(path);
        var preferences = folder.OpenPreferences();
        preferences.Set("0__Coins", Coins);
        preferences.Set("0_dayUsa", day);
        preferences.Set("0_current_reset_Usa", 1); // Otherwise the cafe would announce its renovation.
        preferences.Save();
        return path;
    }
}
