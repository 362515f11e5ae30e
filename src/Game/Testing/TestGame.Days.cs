namespace Kettlorum.Game.Testing;

/// <summary>Plays all the steps from the start of the game to a day in a cafe.</summary>
public partial class TestGame
{
    /// <summary>Creates the saved game of a player who has reached this day in the first cafe.</summary>
    public static Preferences SavedInDiner(int day, IPreferenceStore? store = null) =>
        SavedInDiner(day, new Preferences(store));

    /// <summary>
    /// Writes the save of a player who has reached this day in the first cafe into existing preferences.
    /// </summary>
    public static Preferences SavedInDiner(int day, Preferences saved)
    {
        saved.Set("0_gender", "Female");
        saved.Set("0_dayUsa", day);
        saved.Set("0_current_reset_Usa", 1);
        // The lessons of days 3, 6 and 20 have been seen.
        if (day > 3)
            saved.Set("0__guide_Gacha", 0);
        if (day > 5)
            saved.Set("0__guide_Decos_P1", 0);
        saved.Set("0__guide_CupboardRecipes", 0);
        if (day > 40)
            saved.Set("0__guide_RTFLevelMap", 0);
        // The lessons about duels have been seen.
        foreach (var guide in (ReadOnlySpan<string>)["BmUnlock", "BmBrief_P1", "BmBrief_P2", "BmBrief_P3"])
            saved.Set($"0__guide_{guide}", 0);
        VisitStall(saved);
        BillboardManager.MarkRead(saved);
        // The lessons about the larder and the market boat have been seen.
        saved.Set("0__guide_Larder", 0);
        saved.Set("0__guide_ShopEvent", 0);
        // Today's prize has been claimed.
        saved.Set("0_dailyb_last_next_check", int.MaxValue);
        return saved;
    }

    /// <summary>Marks all games at the stall as already played.</summary>
    public static void VisitStall(Preferences saved)
    {
        foreach (var game in (ReadOnlySpan<string>)["MemoryGame", "PokerGame", "GardenGame", "MiniGameGeneric"])
            saved.Set($"0__guide_{game}", 0);
    }

    /// <summary>
    /// Marks the current season and the birthdays of all cafes as seen, unless the saved game says something else about
    /// them. Otherwise they'd be announced as soon as the game starts.
    /// </summary>
    public static void MarkSeasonSeen(Preferences saved)
    {
        foreach (var cafe in Enum.GetNames<StageId>())
            if (!saved.Has($"0__loev_lu_{cafe}"))
                saved.Set($"0__loev_lu_{cafe}", -1);
        foreach (var season in YearCalendar.Read().Seasons)
            if (new YearlySeason(season.From, season.To).At(Clock.UtcNow) is { } now)
            {
                saved.Set("0_save_last_event", $"{season.EventId}");
                saved.Set("0_save_last_event_year", now.Start.Year);
                saved.Set($"0_{season.CheckId}", 1);
            }
    }

    /// <summary>Marks all lessons of a cafe as completed.</summary>
    public static Preferences SkipLessons(Preferences saved, StageId cafe)
    {
        saved.Set(
            $"0__Tuto_vistos_data_{cafe}",
            string.Join(
                ',',
                TutorialGroupDict.Game.FindTutorialGroup(cafe)?.tutoos.Select(static lesson => lesson.name) ?? []
            )
        );
        return saved;
    }

    /// <summary>Returns true if the scene is loaded, and the curtain that hides a change of scenes is open.</summary>
    public static bool IsIn(string scene) =>
        Scenes.Current.Name == scene && CurtainManager.instance.State == UiCurtain.OPENED;

    /// <summary>How much of a currency the player has.</summary>
    public static float Owned(CurrencyId id) => BalanceManager.instance.GetCurrency(id);

    public static bool Sees<T>()
        where T : UiPopup => PopupManager.instance.GetShowPopup<T>()?.GetState() == UiPopup.ENTERED;

    /// <summary>Plays from the start of the game until the level map of a cafe is open.</summary>
    public void EnterCafe(StageId cafe)
    {
        PlayUntil(static () => IsIn("StageMap"), what: "the stage map");
        if (!CanTap($"{cafe}"))
            LookFor(cafe);
        PlayUntil(() => CanTap($"{cafe}") || CloseUnrequestedPopup(), what: $"the button of {cafe} on the map");
        PlayUntil(() => CanTap($"{cafe}"), what: $"the button of {cafe} on the map");
        Tap($"{cafe}");
        PlayUntil(static () => IsIn("LevelMap"), what: "the level map of the cafe");
    }

    /// <summary>Scrolls the stage map to a cafe.</summary>
    internal void LookFor(StageId cafe)
    {
        if (WorldScrollRect.instance.worlds.FirstOrDefault(map => map.FindRestaurant(cafe) is not null) is not { } map)
            return;
        WorldScrollRect.instance.GotoWorldImmediately(map.World_Group);
        map.GoToStageImmediately(cafe);
        Frame();
    }

    /// <summary>
    /// Closes a popup that has opened by itself, after claiming what it offers. Returns false if there is none.
    /// </summary>
    public bool CloseUnrequestedPopup()
    {
        if (PopupManager.instance.CountPopups() == 0 || Array.Find(["claim", "close"], CanTap) is not { } answer)
            return false;
        Tap(answer);
        return true;
    }

    /// <summary>Plays from the start of the game until the briefing for a day is open.</summary>
    public void ChooseDay(StageId cafe, int day)
    {
        EnterCafe(cafe);
        Tap($"level_button [{day}]/day-done");
        PlayUntil(static () => Sees<PopupBrief>(), what: "a day's brief");
    }

    /// <summary>
    /// Starts the day from its briefing, plays the bonus game first if there is one, and waits until the day is
    /// running.
    /// </summary>
    public void BeginDay()
    {
        Tap("play");
        if (LevelManager.instance.GetStage() is { } cafe && cafe.HasBonus(cafe.Day))
            DropAllChips();
        AwaitDay();
    }

    /// <summary>Waits until the day is running. If it starts with a gift, the gift is closed.</summary>
    public void AwaitDay()
    {
        PlayUntil(
            static () =>
                IsIn(DayKind.Today.Scene) && (GenericLogic.instance.IsRunning || HudManager.instance.IsGiftShowing()),
            what: "the open cafe"
        );
        if (HudManager.instance.IsGiftShowing())
        {
            PlayUntil(() => CanTap("close"), what: "the close button of the day's gift");
            Tap("close");
        }
        PlayUntil(static () => GenericLogic.instance.IsRunning, what: "a running day");
    }
}
