namespace Kettlorum.Game.Testing;

/// <summary>Starts the game in the middle of a food truck tour. For tests and for the picture book.</summary>
public static class TestTruck
{
    /// <summary>Starts the game on the map of the tour, for a player who has won all earlier days.</summary>
    /// <param name="tickets">How many reward tracks are unlocked: 1 for the free one only, 2 for both.</param>
    public static void Drive(int day, int tickets = 1) => Begin(day, tickets, "LevelMapFoodtruck");

    /// <summary>Starts the game with this day of the tour, for a player who has won all earlier days.</summary>
    public static void Cook(int day) => Begin(day, tickets: 1, "GameLoader");

    static readonly string[] tracks = [GameConfigFoodtruck.FREE_ROAD_PASS_ID, GameConfigFoodtruck.GOLDEN_ROAD_PASS_ID];

    static void Begin(int day, int tickets, string scene)
    {
        Opening.Begin();
        PopupManager.instance.OnAddressableInit(static () => { });
        HudBalanceMesh.instance.Init();
        AdsManager.instance.Init();
        // The ranking only works for a player who is signed in. Signing in takes a moment.
        Scenes.Define(
            "ferry",
            _ =>
                LoginController.FirstLogin(_ =>
                    LoginController.FirstAuth(
                        (_, _) => FTR_SaveSystem.instance.LoadWinners((_, _) => SetOut(day, tickets, scene))
                    )
                )
        );
        Scenes.Load("ferry");
    }

    static void SetOut(int day, int tickets, string scene)
    {
        LevelManager.instance.GetStage(GameConfig.TUTO_FIRST_STAGE)!.Day = 41; // The day on which the truck opens.
        foreach (var track in tracks[..tickets])
            RewardTrackUIManager.UnlockTrack(track);
        var road = LevelManagerFoodtruck.instance;
        road.Day = day;
        _ = road.HasBestDay; // Reading this property clears it. If it stayed set, the truck would first drive to the day.
        FoodtruckEventController.instance.CheckNewEvent(); // Must come first, because a new tour empties the wallet.
        foreach (
            var (id, amount) in (ReadOnlySpan<(CurrencyId, float)>)
                [(CurrencyId.CoinsFTR, 1840), (CurrencyId.EnergyFTR, 35), (CurrencyId.Coins, 6480)]
        )
        {
            BalanceManager.instance.SubstractCurrency(id, BalanceManager.instance.GetCurrency(id));
            BalanceManager.instance.AddCurrency(id, amount, TrackingAnalManager.SOURCE_NOPE);
        }
        FoodtruckManager.instance.RulesFirstView = true;
        LevelManager.instance.Stage = StageId.FTR;
        FoodtruckManager.instance.IsFoodtruck = true;
        DayKind.Today.RefreshDays();
        road.SoftRefreshLevels();
        foreach (var track in tracks)
        {
            FoodtruckAwardController.instance.SetLastLevel(track, day - 1);
            if (FoodtruckAwardController.instance.GetIsUnlocked(track))
                FoodtruckAwardController.instance.SetAllClaimed(track);
        }
        DLCManager.instance.Load(
            StageId.FTR,
            DLCManager.ResourceId.All,
            () => GameManager.instance.GotoScene(scene),
            null
        );
    }
}
