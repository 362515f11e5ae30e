namespace Kettlorum.Game;

public static partial class MissionTrackerInGame
{
    static string Cafe => $"{LevelManager.instance.Stage}";

    /// <summary>The day that was won last.</summary>
    static int Day => SocialManager.instance.LastPlayedDay;

    static Parameters Here => new Parameters().AddString("stage", Cafe);
    static Parameters Today => Here.AddInt("level", Day);

    /// <summary>Tells the missions, once the player can see it.</summary>
    public static void Report()
    {
        LocalTracking.instance.FollowSeason();
        foreach (var (dish, portions) in recipes) Add("ServeProduct", portions, new Parameters().AddString("recipe", dish));
        if (angry_customer_more_half_serve > 0) Add(LocalTracking.ServeAngryCustomerHalfAnySt, angry_customer_more_half_serve);
        ReportDuel();
        if (stars_got >= 1 && !is_road) ReportWonDay();
        if (stars_got >= 1 && used_extra_time) Add("CompleteLevelExtraTimeAnySt", 1);
        if (stars_got >= 0) Add("PlayStage", 1, Here);
        ReportStreaks();
        ReportRecords();
        ReportCafe(LevelManager.instance.Stage);
        Reset();
    }

    /// <summary>How far the player is in a cafe.</summary>
    internal static void ReportCafe(StageId id)
    {
        if (LevelManager.instance.GetStage(id) is not { } cafe) return;
        var there = new Parameters().AddString("stage", $"{id}");
        Set("CompleteLevels", cafe.DayBestMinus1From0, there);
        Set("GetStars", cafe.GetCurrentStars(include_rtf: false, include_beauty: true), there);
    }

    /// <summary>The player has seen himself among the twenty best of a cafe's duels.</summary>
    public static void ReachTop20() => Add("PVPTop20", 1);

    static void ReportDuel()
    {
        if (is_bm_winner == 1)
        {
            Add("WinPVP", 1, Here);
            AddElsewhere("WinPVPExceptSt", static where => where);
            AddReached("WinPVPWithPwup", "npowerups", powerup_use);
            if (is_bm_using_tickets) Add("WinPVPWithTicket", 1);
            AddReached("WinPVPWithDishes", "ndishes", super_dish_serve);
            Add("WinPVPAnySt", 1);
            Add("WinPVPWithOutfit", 1, new Parameters().AddString("suit_name", Suit(OutfitManager.RentalCategory()).Replace("_boy_", "_any_").Replace("_girl_", "_any_")));
            Add("WinPvpWithDance", 1, new Parameters().AddString("dance_name", DanceManager.instance.Favourite.name));
            AddReached("WinPVPWithAdvantage", "ndiff", bm_score_advantage);
            Add("WinPvpStreakAnySt", 1);
        }
        else if (is_bm_winner == -1) Set("WinPvpStreakAnySt", 0);
    }

    static void ReportWonDay()
    {
        if (customer_lost == 0) Add("CompleteLevelPerfectCustomer", 1, Today);
        if (trash_use == 0) Add("CompleteLevelPerfectTrash", 1, Today);
        if (super_dish_serve > 0)
            foreach (var (level, dishes) in Thresholds(LocalTracking.CompleteLevelWithDishesLv, static from => (from.GetInt("level"), from.GetInt("ndishes"))))
                if (level < Day && super_dish_serve >= dishes) Add(LocalTracking.CompleteLevelWithDishesLv, 1, Here.AddInt("level", level).AddInt("ndishes", dishes));
        if (!used_2_hands) Add("CompleteLevel1Hand", 1, Today);
        if (stars_got >= 3 && (Suit(OutfitManager.OutfitId.Suits_Boy) == "suit_boy_default" || Suit(OutfitManager.OutfitId.Suits_Girl) == "suit_girl_default"))
            Add(LocalTracking.ThreeStarsDefaultOutfit, 1, Today);
        foreach (var time in Thresholds("CompleteLevelSurplusTime", static from => from.GetInt("time")))
            if (time_left >= time) Add("CompleteLevelSurplusTime", 1, Today.AddInt("time", time));
    }

    /// <summary>A day that was lost ends them, and a duel leaves them alone. A road's day has one star, which counts for no streak of three.</summary>
    static void ReportStreaks()
    {
        if (stars_got == NoDay) return;
        foreach (var level in Thresholds(LocalTracking.ThreeStarsStreakAnyStLv, static from => from.GetInt("level")))
            if (level < Day && !(is_road && stars_got >= 1)) Continue(LocalTracking.ThreeStarsStreakAnyStLv, stars_got >= 3, new Parameters().AddInt("level", level));
        Continue("NoLoseStreakAnySt", stars_got >= 1);

        static void Continue(string streak, bool goesOn, Parameters? where = null)
        {
            if (goesOn) Add(streak, 1, where);
            else Set(streak, 0, where);
        }
    }

    static void ReportRecords()
    {
        if (best_combo > 0)
            foreach (var combo in Thresholds("DoCombo", static from => from.GetInt("ncombo")))
                if (best_combo >= combo) Add("DoCombo", 1, Here.AddInt("ncombo", combo));
        if (!flag_new_score) return;
        if (stars_got_before >= 3 && stars_got >= 3)
            foreach (var attempt in Thresholds("BeatYourScore3Star", static from => from.GetInt("attempt")))
                Add("BeatYourScore3Star", 1, Today.AddInt("attempt", attempt));
        if (stars_got_before < 1 || stars_got < 1) return;
        Add("BeatYourScore", 1, Today);
        AddElsewhere("BeatYourScoreExceptSt", static where => where.AddInt("level", Day));
    }

    /// <summary>Once for each mission that asks for no more than there was.</summary>
    static void AddReached(string track_id, string name, int reached)
    {
        if (reached <= 0) return;
        foreach (var least in Thresholds(track_id, from => from.GetInt(name)))
            if (reached >= least) Add(track_id, 1, new Parameters().AddInt(name, least));
    }

    /// <summary>In any cafe but two.</summary>
    static void AddElsewhere(string track_id, Func<Parameters, Parameters> also)
    {
        foreach (var (first, second) in Thresholds(track_id, static except => (except.GetString("stage0"), except.GetString("stage1"))))
            if (Cafe != first && Cafe != second) Add(track_id, 1, also(new Parameters().AddString("stage0", first).AddString("stage1", second)));
    }

    static string Suit(OutfitManager.OutfitId kind) => OutfitManager.instance.GetItem(kind)?.GetSelection()?.name ?? "";
}
