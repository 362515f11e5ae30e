namespace Kettlorum.Tools;

/// <summary>Plays one day in a cafe: opens it from the map, works, and looks at the result.</summary>
/// <param name="pictures">The path of the screenshots, including the start of their file names.</param>
sealed class Visit(RealWindow window, StageId cafe, int day, string pictures)
{
    /// <summary>
    /// After this many seconds without any change, the game counts as stuck. No guest waits that long, and no machine
    /// works that long.
    /// </summary>
    const double LongestLull = 60;

    const int LastDayOfDiner = 40;

    /// <summary>A day on which the duel tent is already open.</summary>
    internal const int DuelDay = 31;

    /// <summary>Seconds until all stars of the result are shown.</summary>
    const float StarsSeconds = 5;

    /// <summary>How many seconds guests take from the door to a desk.</summary>
    const float WalkSeconds = 6;

    readonly List<string> faults = [];
    int mostGuests;
    (int Money, int Guests, int Held, int Errands) lastProgress;
    double progressAt;
    double photoAt = double.MaxValue;

    internal string Result { get; private set; } = "did not end";

    internal IReadOnlyList<string> Faults => [.. window.Errors, .. faults];

    /// <summary>
    /// Writes the save of a player who has reached this day, with a window that fills a small screen.
    /// </summary>
    internal static void Prepare(string player, StageId cafe, int day)
    {
        using var folder = PlayerFolder.Open(player);
        var saved = TestGame.SavedInDiner(cafe == StageId.Usa ? day : LastDayOfDiner, folder.OpenPreferences());
        saved.Set($"0_day{cafe}", day);
        saved.Set($"0_current_reset_{cafe}", 1); // The player has already seen the renovated cafe.
        saved.Set($"0_last_unlock{cafe}", -2); // The cafe is built and open.
        saved.Set("0__guide_Decos_P1", 0);
        saved.Set("0_$$FoodtruckFirstRulesView$$", 1);
        saved.Set("0_$$FoodtruckManagerCurrentVersion$$", 1);
        saved.Set("window", "Normal 0 0 1138 640");
        TestGame.MarkSeasonSeen(saved);
        saved.Save();
    }

    internal void Run()
    {
        try
        {
            window.ChooseDay(cafe, day);
            Equip(cafe, day);
            window.BeginDay();
            Photo.Take($"{pictures}-open.png");
            progressAt = Time.Now;
            window.Shown += Watch;
            var shift = new Shift(window, CookSkill.Excellent, day);
            shift.Work();
            window.Shown -= Watch;
            var money = OmniPlayer.Human.MoneyGame;
            var stars = LevelManager.instance.GetStage(cafe)!.GetLevel(day)!.ComputeStars(OmniPlayer.Human.MoneyGame);
            Result =
                $"{stars} stars, {money} coins, {OmniPlayer.Human.GetStat("cust_attended")} served, {OmniPlayer.Human.GetStat("cust_raged")} angry, {shift.Seconds:0} s";
            window.Play(StarsSeconds);
            Photo.Take($"{pictures}-result.png");
        }
        catch (InvalidOperationException fault)
        {
            faults.Add(fault.Message);
            Photo.Take($"{pictures}-fault.png");
        }
    }

    /// <summary>
    /// Gives the player the upgrades that they would own by this day if they had bought some regularly.
    /// </summary>
    internal static void Equip(StageId cafe, int day)
    {
        Door.Of(cafe, CookSkill.Good).Enter(cafe);
        SpotManager.instance.EvalPreviousGifts();
        foreach (var spot in SpotManager.instance.GetItems(cafe))
            if (spot.GetLevel(cafe) > 0)
                spot.SetLevel(1 + (spot.levels.Count - 1) * day / (Career.Days + 1), cafe);
    }

    void Watch()
    {
        if (GenericLogic.Current is not { IsRunning: true })
            return;
        PhotographBusiest();
        var cook = OmniPlayer.Human;
        var progress = (
            cook.MoneyGame,
            cook.GetStat("cust_attended") + cook.GetStat("cust_raged"),
            PlayerManager.instance.Player1!.Carry.PeekCarries().Count,
            PlayerManager.instance.Player1.Move.NextObjects.Count()
        );
        if (progress != lastProgress)
        {
            lastProgress = progress;
            progressAt = Time.Now;
        }
        else if (Time.Now - progressAt > LongestLull)
            throw window.Stuck($"For {LongestLull} seconds nothing came of all taps.");
    }

    /// <summary>Takes a picture of the busiest moment, when all guests have reached their desks.</summary>
    void PhotographBusiest()
    {
        var guests = WorldIso.instance.GetPokes().OfType<SlotDesk>().Count(static desk => desk.Customer is not null);
        if (guests > mostGuests)
        {
            mostGuests = guests;
            photoAt = Time.Now + WalkSeconds;
        }
        if (Time.Now < photoAt)
            return;
        Photo.Take($"{pictures}-busy.png");
        photoAt = double.MaxValue;
    }
}
