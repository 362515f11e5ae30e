namespace Kettlorum.Tools;

/// <summary>
/// Somebody comes by evening after evening, beginning as a newcomer, and works two days each time. Prints which windows opened without being asked: before
/// his first day of the evening, and after each.
/// </summary>
static class Evenings
{
    const int DaysEach = 2;

    /// <summary>False when an evening began with more than one.</summary>
    internal static bool Print(int evenings, CookSkill skill)
    {
        var notes = new Notebook();
        var isGood = true;
        for (var evening = 0; evening < evenings; evening++)
        {
            var date = new DateTimeOffset(2026, 10, 26, 18, 0, 0, TimeSpan.Zero).AddDays(evening);
            var came = Spend(new TestGame(new Preferences(notes), date), skill);
            isGood &= came[0].Count <= 1;
            Console.WriteLine($"{date,-7:d MMM} {string.Join(" | ", came.Select(static windows => string.Join(' ', windows)))}");
        }
        return isGood;
    }

    static List<string>[] Spend(TestGame game, CookSkill skill)
    {
        List<string>[] came = [.. Enumerable.Range(0, DaysEach + 1).Select(static _ => new List<string>())];
        var worked = 0;
        Log.Written += Note;
        try
        {
            var player = new Regular(game, skill);
            for (; worked < DaysEach; worked++)
            {
                player.PlayUntil(static () => GenericLogic.Current is { IsRunning: true });
                player.PlayUntil(static () => TestGame.Sees<PopupDayCompleted>() || TestGame.Sees<PopupDayFailed>());
            }
            player.PlayUntil(static () => TestGame.IsIn("LevelMap"));
            game.Play(5);
        }
        catch (InvalidOperationException fault) { came[worked].Add($"({fault.Message.ReplaceLineEndings(" ")})"); }
        finally
        {
            Log.Written -= Note;
            game.Dispose();
        }
        return came;

        void Note(LogLevel level, string message)
        {
            if (message.IndexOf(Visitors.CameByItself, StringComparison.Ordinal) is >= 0 and var at) came[worked].Add(message[(at + Visitors.CameByItself.Length)..]);
        }
    }
}
