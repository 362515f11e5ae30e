using System.Diagnostics;
using System.Globalization;

namespace Kettlorum.Tools;

/// <summary>
/// Makes all bots play a day that a simulated player has just played, with everything that the player owns by then.
/// </summary>
static class Bots
{
    const float LookSeconds = .25f;

    /// <summary>How many seconds the last coins keep flying after the time is up. They still count.</summary>
    const float CoinSeconds = 1.6f;

    /// <summary>
    /// The longest time that a machine may take, in seconds. A bot that holds the same two things for longer counts as
    /// stuck, however busy it looks.
    /// </summary>
    const float PuzzledSeconds = 15;

    internal static IEnumerable<DayReport> Play(
        StageId cafe,
        int day,
        int seed,
        string host,
        Notebook saved,
        DateTimeOffset evening
    )
    {
        using var game = new TestGame(new Preferences(saved), evening);
        Chance.Seed(seed * 1000 + day);
        game.ChooseDay(cafe, day);
        foreach (var skill in AiDifficulty.All)
            yield return PlayDay(game, cafe, day, seed, host, skill);
    }

    static DayReport PlayDay(TestGame game, StageId cafe, int day, int seed, string host, AiDifficulty skill)
    {
        var watch = Stopwatch.StartNew();
        var errors = game.Errors.Count;
        var bot = OmniPlayerAI_Endless.Current;
        bot.AIReset();
        bot.difficulty = skill;
        ScreenGameLoader.Enter(ScreenGameLoader.Destination.AI_Endless);
        game.PlayUntil(
            static () => TestGame.IsIn("GameAI_Endless") && GenericLogic.instance.IsRunning,
            what: "a bot at work"
        );
        var begin = Time.Now;
        var idleSeconds = 0f;
        var totalIdle = 0f;
        var complaints = new Complaints();
        var held = "";
        var heldFor = 0f;
        // After this many seconds, the bot should have seen and understood what there is to do.
        var slow = skill.reactionTime.max + skill.orderReadingTime.max + 1;
        while (!complaints.CountAndCheckDayOver() && bot.money_at_time_limit < 0)
        {
            game.Play(LookSeconds);
            var cook = PlayerManager.instance.Player1!;
            idleSeconds = !cook.Move.IsQueued && Onlooker.HasWorkToDo(cook) ? idleSeconds + LookSeconds : 0;
            var hands = Array.ConvertAll(cook.Carry.PeekProducts(), static dish => dish.Id);
            heldFor = hands.Contains("None") || string.Join(',', hands) != held ? 0 : heldFor + LookSeconds;
            held = string.Join(',', hands);
            if (idleSeconds > slow || heldFor > PuzzledSeconds)
                totalIdle += LookSeconds;
        }
        var seconds = Time.Now - begin;
        game.Play(CoinSeconds);
        var money = GenericLogic.instance.GetLogicPlayer(bot)!.MoneyGame;
        var report = new DayReport(
            cafe,
            day,
            $"{skill.name} at {host}",
            seed,
            bot.GetStat("cust_attended") + bot.GetStat("cust_raged"),
            bot.GetStat("cust_attended"),
            money,
            [0, 0, 0],
            0,
            seconds,
            totalIdle / seconds,
            watch.Elapsed.TotalSeconds,
            [.. game.Errors.Skip(errors)],
            complaints.Dishes,
            complaints.Praise,
            [],
            DayReport.DesksOf(bot)
        );
        ScreenGameLoader.Leave();
        game.PlayUntil(static () => TestGame.IsIn("LevelMap"), what: "back from the bot's day");
        return report;
    }

    /// <summary>Prints how often each bot earns more than others.</summary>
    /// <returns>True if each bot is as good as it should be.</returns>
    internal static bool Print(List<DayReport> reports)
    {
        var isGood = true;
        var names = AiDifficulty.All.Select(static skill => skill.name).ToList();
        Console.WriteLine(
            "| bot | days | coins a day | guests served | earns more than the weaker one | than a beginner | than an excellent cook | stands still | longest share | errors |"
        );
        Console.WriteLine("|---|---|---|---|---|---|---|---|---|---|");
        foreach (var (i, name) in names.Index())
        {
            var own = Of(name, CookSkill.Excellent);
            if (own.Count == 0)
                continue;
            var againstWeaker = i == 0 ? double.NaN : WinFraction(own, Of(names[i - 1], CookSkill.Excellent));
            var againstBeginner = WinFraction(Of(name, CookSkill.Beginner), Human(CookSkill.Beginner));
            var againstExcellent = WinFraction(own, Human(CookSkill.Excellent));
            var faults = own.Concat(Of(name, CookSkill.Beginner)).SelectMany(static day => day.Errors).ToList();
            // The best bot owns everything that is sold and cooks with spices, so that even an excellent cook has a
            // stronger rival.
            isGood &=
                !(againstWeaker < .6)
                && faults.Count == 0
                && (i > 0 || againstBeginner < .5)
                && (i < names.Count - 1 || againstExcellent > .5);
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"| {name} | {own.Count} | {own.Average(static day => day.Desks):0} | {own.Sum(static day => day.Served) / (double)own.Sum(static day => day.Guests):0%} "
                        + $"| {againstWeaker:0%} | {againstBeginner:0%} | {againstExcellent:0%} "
                        + $"| {own.Average(static day => day.Idle):0.0%} | {own.Max(static day => day.Idle):0%} | {string.Join(" | ", faults.Take(2))} |"
                )
            );
        }
        foreach (var skill in new[] { CookSkill.Beginner, CookSkill.Excellent })
            if (Human(skill) is { Count: > 0 } days)
                Console.WriteLine($"A cook who is {skill.Name} earns {days.Average(static day => day.Desks):0}.");
        return isGood;

        List<DayReport> Of(string bot, CookSkill host) => reports.FindAll(day => day.Skill == $"{bot} at {host.Name}");
        List<DayReport> Human(CookSkill skill) =>
            reports.FindAll(day =>
                day.Skill == skill.Name
                && reports.Exists(other =>
                    other.Cafe == day.Cafe
                    && other.Day == day.Day
                    && other.Skill.EndsWith($" at {skill.Name}", StringComparison.Ordinal)
                )
            );

        static double WinFraction(List<DayReport> own, List<DayReport> other)
        {
            var pairs = own.Join(
                    other,
                    static day => (day.Cafe, day.Day, day.Luck),
                    static day => (day.Cafe, day.Day, day.Luck),
                    static (a, b) =>
                        a.Desks == b.Desks ? .5
                        : a.Desks > b.Desks ? 1
                        : 0
                )
                .ToList();
            return pairs.Count == 0 ? double.NaN : pairs.Average();
        }
    }
}
