using System.Diagnostics;

namespace Kettlorum.Tools;

/// <summary>Plays a day, from the opening of the cafe to the result.</summary>
sealed class Shift(TestGame game, CookSkill skill, int seed)
{
    const double PatienceWithLesson = 20;

    double lessonBegan;

    internal Complaints Complaints { get; } = new();
    internal double Seconds { get; private set; }
    internal double RealSeconds { get; private set; }

    /// <summary>The fraction of the day in which there was nothing to do.</summary>
    internal double Idle { get; private set; }

    static bool IsLesson => TutorialManager.Current is { IsActive: true };

    /// <summary>True if a lesson has waited too long for the player, who then has to follow its hand.</summary>
    bool IsLost
    {
        get
        {
            if (!IsLesson)
                lessonBegan = Time.Now;
            return Time.Now - lessonBegan > PatienceWithLesson;
        }
    }

    internal void Work()
    {
        lessonBegan = Time.Now;
        var begin = Time.Now;
        var watch = Stopwatch.StartNew();
        var player = new CafePlayer(game, skill, seed);
        while (!Complaints.CountAndCheckDayOver())
        {
            player.WorkUntil(() => Complaints.CountAndCheckDayOver() || IsLost);
            if (IsLost)
                new LessonFollower(game).FollowUntil(() => Complaints.CountAndCheckDayOver() || !IsLesson);
        }
        Seconds = Time.Now - begin;
        RealSeconds = watch.Elapsed.TotalSeconds;
        Idle = player.IdleSeconds / Seconds;
        WaitForResult();
    }

    /// <summary>Waits for the result of the day. Never pays for more time.</summary>
    void WaitForResult()
    {
        game.PlayUntil(
            static () => TestGame.Sees<DayWindow>() || TestGame.Sees<PopupDayTimeByGems>(),
            what: "the day's result"
        );
        if (!TestGame.Sees<PopupDayTimeByGems>())
            return;
        game.Tap("back");
        // The game asks for confirmation only the first time.
        game.PlayUntil(() => game.CanTap("yes") || TestGame.Sees<DayLostWindow>());
        if (game.CanTap("yes"))
            game.Tap("yes");
        game.PlayUntil(static () => TestGame.Sees<DayLostWindow>(), what: "the end of a lost day");
    }

    /// <summary>
    /// The rules and targets that a day with rules has asked for and that were missed. Empty if the day was won.
    /// </summary>
    internal static string[] Missed(RTFLevelData.RTFLevelDTO day)
    {
        var player = GenericLogic.instance.GetLogicPlayer(OmniPlayer.Human)!;
        List<string> missed = [];
        if (player.MoneyGame < day.t_coins)
            missed.Add("COINS");
        if (day.GetRules().Contains(ModifierIds.ComboTarget) && player.BestCombo < day.t_combo)
            missed.Add(ModifierIds.ComboTarget);
        if (player.omniPlayer.failed_rule is { Length: > 0 } broken && !missed.Contains(broken))
            missed.Add(broken);
        return [.. missed];
    }
}
