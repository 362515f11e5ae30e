namespace Kettlorum.Tests.Foodtruck;

/// <summary>
/// The tour ends while the player is in the lead. Even after a power cut at any moment, the player must get the cup and
/// a new tour exactly once.
/// </summary>
public class CupTests
{
    const string Cup = "blossom-2026-05";

    static readonly DateTimeOffset evening = new(2026, 5, 4, 18, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// The saved data of the player and of the local server. When a game runs on this data, <see cref="All"/> collects
    /// a copy after every change.
    /// </summary>
    sealed class Moments(Dictionary<string, string> player, Dictionary<string, string> town)
    {
        internal List<Moments> All { get; } = [];

        /// <summary>The data that matters here, without values that change with every click.</summary>
        internal string Gist =>
            string.Join(
                ' ',
                string.Concat(
                    town.Where(static book => book.Key.StartsWith("truck_", StringComparison.Ordinal))
                        .Select(static book => book.Value)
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
                new(new Half(() => player, all => player = all, Note)),
                now,
                () =>
                {
                    ExternalServices.Current = new(new(new Half(() => town, all => town = all, Note)));
                    Opening.Begin();
                }
            );

        void Note() => All.Add(new(player, town));

        sealed class Half(Func<Dictionary<string, string>> read, Action<Dictionary<string, string>> write, Action note)
            : IPreferenceStore
        {
            public IReadOnlyDictionary<string, string> Read() => read();

            public bool Write(IReadOnlyDictionary<string, string> all)
            {
                write(new(all));
                note();
                return true;
            }
        }
    }

    [Fact]
    public void Winner_gets_the_cup_exactly_once_after_a_power_cut_at_any_moment()
    {
        var road = Road();
        using (var game = road.Begin(evening))
            Lead(game);
        var turn = road.All[^1];
        SeeTheEnd(turn);
        var moments = turn.All.DistinctBy(static moment => moment.Gist).ToList();
        Assert.True(moments.Count > 3);
        foreach (var moment in moments)
            SeeTheEnd(moment);
    }

    /// <summary>
    /// When the race ends, the player is about to start a day, watches the race, or reads what a new road would cost.
    /// </summary>
    [Theory]
    [InlineData(1, "play-day", "play-day")]
    [InlineData(1, "race", null)]
    [InlineData(31, "reset-road", "confirm")]
    public void Player_who_is_on_the_road_when_the_race_ends_sees_the_winners_and_gets_the_cup(
        int day,
        string before,
        string? after
    )
    {
        using var game = Road().Begin(evening);
        Lead(game);
        LevelManagerFoodtruck.instance.Day = day;
        FoodtruckAwardController.instance.SetLastLevel(GameConfigFoodtruck.FREE_ROAD_PASS_ID, day - 1);
        FoodtruckAwardController.instance.SetAllClaimed(GameConfigFoodtruck.FREE_ROAD_PASS_ID);
        FoodtruckManager.NewFoodtruckTransition();
        game.Play(2);
        game.PlayUntil(() => game.CanTap(before), what: before);
        if (before != after)
            game.Tap(before);
        game.Play(10);
        game.Calendar.Advance(TimeSpan.FromDays(28));
        game.Play(2);
        if (after is not null)
            game.Tap(after);
        game.PlayUntil(static () => Sees<PopupFoodtruckWinners>(), what: "the winners");
        GoOn(game);
    }

    static Moments Road()
    {
        var disk = new Disk();
        var saved = SavedInDiner(41, disk);
        saved.Set("0__Coins", 6000);
        saved.Set("0_ftr_unlock_seen", 1);
        saved.Save();
        return new(disk.Written[^1], []);
    }

    /// <summary>Starts a road, and gives the player so much fuel that nobody else can lead the race.</summary>
    static void Lead(TestGame game)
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
    static void SeeTheEnd(Moments moment)
    {
        using var game = moment.Begin(evening.AddDays(28));
        GoOn(game);
    }

    static void GoOn(TestGame game)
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
            (5, true, 50, 0),
            (
                GachaManager.instance.Free_spins,
                FoodtruckTrophyManager.instance.GetTrophi(Cup)!.isUnlocked,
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
