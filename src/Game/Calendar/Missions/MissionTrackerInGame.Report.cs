using static Kettlorum.Game.Calendar.MissionCount;

namespace Kettlorum.Game.Calendar;

public static partial class MissionTrackerInGame
{
    static string Cafe => $"{LevelManager.instance.Stage}";

    /// <summary>The day that was finished last.</summary>
    static int Day => SocialManager.instance.LastPlayedDay;

    /// <summary>
    /// Reports everything that was counted on this day or in this duel to the missions, then resets the counts.
    /// </summary>
    public static void Report()
    {
        LocalTracking.instance.LoadSeasonMissions();
        foreach (var (dish, portions) in recipes)
            MissionCount.ServeProduct.Add(portions, dish);
        if (angry_customer_more_half_serve > 0)
            ServeAngryCustomerHalfAnySt.Add(angry_customer_more_half_serve);
        ReportDuel();
        if (stars_got >= 1 && !is_road)
            ReportWonDay();
        if (stars_got >= 1 && used_extra_time)
            CompleteLevelExtraTimeAnySt.Add(1);
        if (stars_got >= 0)
            PlayStage.Add(1, Cafe);
        ReportStreaks();
        ReportRecords();
        ReportCafe(LevelManager.instance.Stage);
        Reset();
    }

    /// <summary>Reports how many days and stars the player has in a cafe.</summary>
    internal static void ReportCafe(StageId id)
    {
        if (LevelManager.instance.GetStage(id) is not { } cafe)
            return;
        CompleteLevels.Set(cafe.DayBestMinus1From0, id);
        GetStars.Set(cafe.GetCurrentStars(include_rtf: false, include_beauty: true), id);
    }

    /// <summary>Called when the player sees themselves among the twenty best of a cafe's duels.</summary>
    public static void ReachTop20() => PVPTop20.Add(1);

    static void ReportDuel()
    {
        if (is_bm_winner == 1)
        {
            WinPVP.Add(1, Cafe);
            foreach (var (first, second) in ExcludedCafes(WinPVPExceptSt))
                WinPVPExceptSt.Add(1, first, second);
            AddReached(WinPVPWithPwup, "npowerups", powerup_use);
            if (is_bm_using_tickets)
                WinPVPWithTicket.Add(1);
            AddReached(WinPVPWithDishes, "ndishes", super_dish_serve);
            WinPVPAnySt.Add(1);
            WinPVPWithOutfit.Add(
                1,
                Suit(OutfitManager.RentalCategory()).Replace("_boy_", "_any_").Replace("_girl_", "_any_")
            );
            WinPvpWithDance.Add(1, DanceManager.instance.Favourite.name);
            AddReached(WinPVPWithAdvantage, "ndiff", bm_score_advantage);
            WinPvpStreakAnySt.Add(1);
        }
        else if (is_bm_winner == -1)
            WinPvpStreakAnySt.Set(0);
    }

    static void ReportWonDay()
    {
        if (customer_lost == 0)
            CompleteLevelPerfectCustomer.Add(1, Cafe, Day);
        if (trash_use == 0)
            CompleteLevelPerfectTrash.Add(1, Cafe, Day);
        if (super_dish_serve > 0)
            CountDishes();
        if (!used_2_hands)
            CompleteLevel1Hand.Add(1, Cafe, Day);
        if (
            stars_got >= 3
            && (
                Suit(OutfitManager.OutfitId.Suits_Boy) == "suit_boy_default"
                || Suit(OutfitManager.OutfitId.Suits_Girl) == "suit_girl_default"
            )
        )
            ThreeStarsDefaultOutfit.Add(1, Cafe, Day);
        foreach (var time in MinimumsOf(CompleteLevelSurplusTime, "time"))
            if (time_left >= time)
                CompleteLevelSurplusTime.Add(1, Cafe, Day, time);
    }

    /// <summary>Counts dishes with spices, for missions in which only the days after a certain day count.</summary>
    static void CountDishes()
    {
        foreach (var parameters in CompleteLevelWithDishesLv.Asked)
        {
            var level = parameters.GetInt("level");
            var dishes = parameters.GetInt("ndishes");
            if (level < Day && super_dish_serve >= dishes)
                CompleteLevelWithDishesLv.Add(1, Cafe, level, dishes);
        }
    }

    /// <summary>
    /// Continues or ends the streaks. A lost day ends them, and a duel doesn't affect them. Road days have only one
    /// star, so winning one leaves the streaks of three stars as they are.
    /// </summary>
    static void ReportStreaks()
    {
        if (stars_got == NoDay)
            return;
        foreach (var level in MinimumsOf(ThreeStarsStreakAnyStLv, "level"))
            if (level < Day && !(is_road && stars_got >= 1))
                UpdateStreak(ThreeStarsStreakAnyStLv, stars_got >= 3, level);
        UpdateStreak(NoLoseStreakAnySt, stars_got >= 1);

        static void UpdateStreak(MissionCount streak, bool continues, params ReadOnlySpan<object> values)
        {
            if (continues)
                streak.Add(1, values);
            else
                streak.Set(0, values);
        }
    }

    static void ReportRecords()
    {
        if (best_combo > 0)
            foreach (var combo in MinimumsOf(DoCombo, "ncombo"))
                if (best_combo >= combo)
                    DoCombo.Add(1, Cafe, combo);
        if (!flag_new_score)
            return;
        if (stars_got_before >= 3 && stars_got >= 3)
            foreach (var attempt in MinimumsOf(BeatYourScore3Star, "attempt"))
                BeatYourScore3Star.Add(1, Cafe, Day, attempt);
        if (stars_got_before < 1 || stars_got < 1)
            return;
        BeatYourScore.Add(1, Cafe, Day);
        foreach (var (first, second) in ExcludedCafes(BeatYourScoreExceptSt))
            BeatYourScoreExceptSt.Add(1, Day, first, second);
    }

    /// <summary>Adds 1 for each mission whose required minimum was reached on this day or in this duel.</summary>
    static void AddReached(MissionCount count, string name, int reached)
    {
        if (reached <= 0)
            return;
        foreach (var minimum in MinimumsOf(count, name))
            if (reached >= minimum)
                count.Add(1, minimum);
    }

    /// <summary>Returns the minimums that missions of this kind require.</summary>
    static IEnumerable<int> MinimumsOf(MissionCount count, string name) =>
        count.Asked.Select(parameters => parameters.GetInt(name));

    /// <summary>
    /// Returns the pairs of cafes that missions of this kind exclude. Pairs that include the current cafe are left out,
    /// because nothing counts for them here.
    /// </summary>
    static IEnumerable<(string First, string Second)> ExcludedCafes(MissionCount count) =>
        count
            .Asked.Select(static pair => (pair.GetString("stage0"), pair.GetString("stage1")))
            .Where(static pair => Cafe != pair.Item1 && Cafe != pair.Item2);

    static string Suit(OutfitManager.OutfitId kind) => OutfitManager.instance.GetItem(kind)?.GetSelection()?.name ?? "";
}
