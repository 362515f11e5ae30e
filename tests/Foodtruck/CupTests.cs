namespace Kettlorum.Tests.Foodtruck;

/// <summary>
/// The tour ends while the player is in the lead. Even after a power cut at any moment, the player must get the cup and
/// a new tour exactly once.
/// </summary>
public class CupTests
{
    const string Cup = "blossom-2026-05";

    static readonly DateTimeOffset start = new(2026, 5, 4, 18, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// The saved data of the player and of the local server. When a game runs on this data, <see cref="Changes"/> collects
    /// a copy after every change.
    /// </summary>
    sealed class Snapshot(Dictionary<string, string> player, Dictionary<string, string> server)
    {
        internal List<Snapshot> Changes { get; } = [];

        /// <summary>The data that matters here, without values that change with every click.</summary>
        internal string RelevantData =>
            string.Join(
                ' ',
                string.Concat(
                    server
                        .Where(static entry => entry.Key.StartsWith("truck_", StringComparison.Ordinal))
                        .Select(static entry => entry.Value)
                ),
                Player("ftr_prize_owed"),
                Player($"trophy_unlock_{Cup}"),
                Player("__EnergyFTR"),
                Player("__CoinsFTR"),
                Player("$$FoodtruckSaveData$$")
            );

        string? Player(string key) => player.GetValueOrDefault($"0_{key}");

        internal TestGame Begin(DateTimeOffset now) =>
            new(
                new(new RecordingStore(() => player, values => player = values, AddSnapshot)),
                now,
                () =>
                {
                    ExternalServices.Current = new(
                        new(new RecordingStore(() => server, values => server = values, AddSnapshot))
                    );
                    Opening.Begin();
                }
            );

        void AddSnapshot() => Changes.Add(new(player, server));

        sealed class RecordingStore(
            Func<Dictionary<string, string>> read,
            Action<Dictionary<string, string>> write,
            Action onWrite
        ) : IPreferenceStore
        {
            public IReadOnlyDictionary<string, string> Read() => read();

            public bool Write(IReadOnlyDictionary<string, string> values)
            {
                write(new(values));
                onWrite();
                return true;
            }
        }
    }

    [Fact]
    public void Winner_gets_the_cup_exactly_once_after_a_power_cut_at_any_moment()
    {
        var player = CreatePlayer();
        using (var game = player.Begin(start))
            TakeLead(game);
        var lastSave = player.Changes[^1];
        PlayEndOfRace(lastSave);
        var snapshots = lastSave.Changes.DistinctBy(static snapshot => snapshot.RelevantData).ToList();
        Assert.True(snapshots.Count > 3);
        foreach (var snapshot in snapshots)
            PlayEndOfRace(snapshot);
    }

    /// <summary>For example, the server's disk may be full at that moment.</summary>
    [Theory]
    [InlineData("loadOldRankingNewFTR"), InlineData("claimPrizeNewFTR")]
    public void Cup_that_the_server_could_not_hand_out_is_offered_again(string function)
    {
        var player = CreatePlayer();
        using (var game = player.Begin(start))
        {
            TakeLead(game);
            ((LocalServer)ExternalServices.Current.Server).Functions[function] = static (_, _) =>
                throw new IOException();
            game.Calendar.Advance(TimeSpan.FromDays(28));
            game.Play(2);
            Press(game, () => game.CanTap("reset-road"), "play-day", "close");
        }
        PlayEndOfRace(player);
    }

    /// <summary>
    /// When the race ends, the player is about to start a day, watches the race, or reads what a new road would cost.
    /// </summary>
    [Theory]
    [InlineData(1, "play-day", "play-day", 5)]
    [InlineData(1, "race", null, 15)] // With a golden ticket, the cup brings more.
    [InlineData(31, "reset-road", "confirm", 5)]
    public void Player_who_is_on_the_road_when_the_race_ends_sees_the_winners_and_gets_the_cup(
        int day,
        string buttonBefore,
        string? buttonAfter,
        int spins
    )
    {
        using var game = CreatePlayer().Begin(start);
        TakeLead(game);
        if (spins > 5)
            RewardTrackUIManager.UnlockTrack(GameConfigFoodtruck.GOLDEN_ROAD_PASS_ID);
        LevelManagerFoodtruck.instance.Day = day;
        FoodtruckAwardController.instance.SetLastLevel(GameConfigFoodtruck.FREE_ROAD_PASS_ID, day - 1);
        FoodtruckAwardController.instance.SetAllClaimed(GameConfigFoodtruck.FREE_ROAD_PASS_ID);
        FoodtruckManager.NewFoodtruckTransition();
        game.Play(2);
        game.PlayUntil(() => game.CanTap(buttonBefore), what: buttonBefore);
        if (buttonBefore != buttonAfter)
            game.Tap(buttonBefore);
        game.Play(10);
        game.Calendar.Advance(TimeSpan.FromDays(28));
        game.Play(2);
        if (buttonAfter is not null)
            game.Tap(buttonAfter);
        game.PlayUntil(static () => Sees<PopupFoodtruckWinners>(), what: "the winners");
        Assert.True(game.Sees("90,000")); // The player's truck is still in the finished race.
        PlayUntilNextRoad(game, spins);
    }

    static Snapshot CreatePlayer()
    {
        var disk = new Disk();
        var saved = SavedInDiner(41, disk);
        saved.Set("0__Coins", 6000);
        saved.Set("0_ftr_unlock_seen", 1);
        saved.Save();
        return new(disk.Written[^1], []);
    }

    /// <summary>Starts a road, and gives the player so much fuel that nobody else can lead the race.</summary>
    static void TakeLead(TestGame game)
    {
        Press(
            game,
            static () =>
                Scenes.Find<LevelMapContentFoodtruck>() is not null
                && FoodtruckAwardController.instance.GetIsUnlocked(GameConfigFoodtruck.FREE_ROAD_PASS_ID),
            "open-truck",
            "ok",
            "open-road",
            "buy-basic"
        );
        game.Play(3);
        BalanceManager.instance.SubstractCurrency(CurrencyId.EnergyFTR, 30);
        BalanceManager.instance.AddCurrency(CurrencyId.CoinsFTR, 700, "");
        FTR_SaveSystem.instance.SaveScoreAds(90_000);
        game.Frame();
    }

    /// <summary>Starts the game four weeks later, and plays until the road of the next tour is ready.</summary>
    static void PlayEndOfRace(Snapshot snapshot)
    {
        using var game = snapshot.Begin(start.AddDays(28));
        PlayUntilNextRoad(game);
    }

    static void PlayUntilNextRoad(TestGame game, int spins = 5)
    {
        Press(
            game,
            () => game.CanTap("open-road") && !FoodtruckEventController.instance.IsEndCurrentTournament(),
            "open-truck",
            "ok",
            "claim",
            "close",
            "confirm",
            "reset-road",
            "back-left"
        );
        Assert.Equal(
            (spins, Cup, 50, 0),
            (
                GachaManager.instance.Free_spins,
                FoodtruckTrophyManager.instance.GetVisibleTrophies("").Single().idEvent,
                Owned(CurrencyId.EnergyFTR),
                Owned(CurrencyId.CoinsFTR)
            )
        );
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Clicks whichever of the buttons is available, earlier ones first, until the condition is true. "close" only
    /// closes the winners, the trophies and a season's greeting, so that no other popup is left half read.
    /// </summary>
    static void Press(TestGame game, Func<bool> isDone, params string[] buttons)
    {
        for (var left = 120f; !isDone(); left -= .5f)
        {
            Assert.True(left > 0, string.Join(" | ", game.Texts));
            if (
                buttons.FirstOrDefault(button =>
                    game.CanTap(button)
                    && (
                        button != "close"
                        || Sees<PopupFoodtruckWinners>()
                        || Sees<PopupTrophyRoom>()
                        || Sees<PopupGlobalEventWelcome>()
                    )
                ) is
                { } button
            )
                game.Tap(button);
            game.Play(.5f);
        }
    }
}
