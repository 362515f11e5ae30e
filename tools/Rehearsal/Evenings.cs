using System.Globalization;

namespace Kettlorum.Tools;

/// <summary>
/// Plays one session a day for some time, as a player who begins as a newcomer and works two days in each session.
/// Prints what opened by itself before the first working day and after each of them: popups, and lessons in brackets.
/// In the end, it counts them by month.
/// </summary>
/// <param name="home">
/// The folder for the saves, one for each date. They have the game's own format, so a session can also be opened in a
/// real window.
/// </param>
sealed class Evenings(string home, CookSkill skill)
{
    const int DaysEach = 2;

    static readonly string[] moments = ["coming in", "after a day", "after another"];

    /// <summary>
    /// Popups that must open at once, and are rare: the end of a season, a purchase to deliver, the end of a cafe, and
    /// a lesson.
    /// </summary>
    static readonly string[] urgent = ["ShowFarewell", "CheckForFailedeRedeems", "CheckCongrats", "CheckShopLesson"];

    readonly List<string> offers = [];

    /// <summary>
    /// Returns false if a session did not run to its end, began with more than one popup, or had a popup too soon after
    /// the previous one.
    /// </summary>
    internal bool Print(int evenings, DateOnly first)
    {
        var completed = 0;
        var crowded = 0;
        var quiet = int.MaxValue / 2;
        List<(DateOnly Date, Evening Evening)> spent = [];
        for (var date = first; date < first.AddDays(evenings); date = date.AddDays(1))
        {
            var evening = PlayEvening(date);
            if (evening.Fault is null)
                completed++;
            var popupCount = evening.Popups.Sum(static popups => popups.Count(CanWait));
            if (
                evening.Popups[0].Count(static popup => popup[0] != '(') > 1
                || popupCount > 1
                || popupCount == 1 && quiet < 2
            )
                crowded++;
            quiet = popupCount > 0 ? 0 : quiet + 1;
            spent.Add((date, evening));
            Console.WriteLine(
                $"{date, -7:d MMM} {evening.Where, -16} {string.Join(" | ", evening.Popups.Select(static popups => string.Join(' ', popups)))}{evening.Fault}"
            );
        }
        Console.WriteLine("month | sessions | with a popup | the shop | lessons | without anything");
        foreach (var month in spent.GroupBy(static evening => (evening.Date.Year, evening.Date.Month)))
        {
            var all = month
                .Select(static evening => evening.Evening.Popups.SelectMany(static popups => popups).ToList())
                .ToList();
            Console.WriteLine(
                $"{month.First().Date:MMM yy} | {all.Count} | {all.Count(static popups => popups.Exists(CanWait))} "
                    + $"| {all.Sum(static popups => popups.Count(static popup => popup is "CheckShop" or "CheckRecomendedUpgrade"))} "
                    + $"| {all.Sum(static popups => popups.Count(static popup => popup[0] == '('))} | {all.Count(static popups => popups.Count == 0)}"
            );
        }
        Console.WriteLine(
            $"{completed} of {evenings} sessions ran to the end, {crowded} had too many popups that opened by themselves."
        );
        Console.WriteLine(
            $"Offers that came by themselves: {(offers.Count == 0 ? "none" : string.Join(", ", offers))}."
        );
        return completed == evenings && crowded == 0;
    }

    static bool CanWait(string popup) => popup[0] != '(' && !urgent.Contains(popup);

    /// <param name="Where">The cafe and the day that the player has reached.</param>
    /// <param name="Popups">What opened by itself, at each of the <see cref="moments"/>.</param>
    /// <param name="Fault">What went wrong, or null.</param>
    sealed record Evening(string Where, List<string>[] Popups, string? Fault);

    Evening PlayEvening(DateOnly date)
    {
        using var folder = PlayerFolder.Open(PrepareFolder(date));
        using var game = new TestGame(
            folder.OpenPreferences(),
            new DateTimeOffset(date, AfterSupper(date), TimeSpan.Zero),
            () =>
            {
                ExternalServices.Current = new(folder.OpenPreferences("accounts"));
                Opening.Begin();
            }
        );
        var popups = Array.ConvertAll(moments, static _ => new List<string>());
        var worked = 0;
        var fault = default(string);
        Log.Written += Note;
        GuideManager.instance.onShowChange += OnGuideShown;
        try
        {
            var player = new ReturningPlayer(game, skill);
            for (; worked < DaysEach; worked++)
            {
                player.PlayUntil(static () => GenericLogic.Current is { IsRunning: true } and not MGCoffeeLogic);
                player.PlayUntil(static () => TestGame.Sees<PopupDayCompleted>() || TestGame.Sees<PopupDayFailed>());
            }
            player.PlayUntil(static () => TestGame.IsIn("LevelMap"));
            game.Play(5);
            if (game.Errors.Count > 0)
                fault = $" ({string.Join(" / ", game.Errors)})";
        }
        catch (InvalidOperationException stuck)
        {
            fault = $" ({stuck.Message.ReplaceLineEndings(" ")})";
        }
        finally
        {
            Log.Written -= Note;
        }
        var cafe = LevelManager.instance.GetStage(LevelManager.instance.LastStage);
        return new($"{cafe?.stage_id} {cafe?.DayBest}", popups, fault);

        void OnGuideShown(bool isShown)
        {
            if (isShown)
                popups[Math.Min(worked, DaysEach)].Add($"({GuideManager.instance.CurrentGuide()})");
        }

        void Note(LogLevel level, string message)
        {
            if (message.IndexOf(UnrequestedPopups.OpenedByItself, StringComparison.Ordinal) is >= 0 and var at)
                popups[worked].Add(message[(at + UnrequestedPopups.OpenedByItself.Length)..]);
            if (message.IndexOf(MallerManager.AutomaticOfferPrefix, StringComparison.Ordinal) is >= 0 and var offer)
                offers.Add(
                    $"{message[(offer + MallerManager.AutomaticOfferPrefix.Length)..]} on {date:d MMM} {moments[worked]}"
                );
        }
    }

    /// <summary>The time at which the session starts. It may be earlier or later than on the day before.</summary>
    static TimeOnly AfterSupper(DateOnly date) => new(18, date.DayNumber * 37 % 60);

    /// <summary>Copies the save of the day before into the folder of this day.</summary>
    string PrepareFolder(DateOnly date)
    {
        var yesterday = FolderOf(date.AddDays(-1));
        var today = FolderOf(date);
        Directory.CreateDirectory(today);
        if (Directory.Exists(yesterday))
            foreach (var file in Directory.GetFiles(yesterday))
                File.Copy(file, Path.Combine(today, Path.GetFileName(file)), overwrite: true);
        return today;
    }

    string FolderOf(DateOnly date) => Path.Combine(home, date.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture));
}
