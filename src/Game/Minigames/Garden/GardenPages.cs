/*
 * Registers a page for each garden screen and brings the game to a repeatable state before it is
 * shown. The constructor pairs page names with the taps that lead to them. Garden gives them all
 * the same preparation: it loads a saved player, waits for the map, unlocks the game, sows and
 * partly waters a garden, and opens the popup. Only then does the page's own callback run, so Play
 * and Press rely on that popup and garden being there.
 */
namespace Kettlorum.Game.Minigames;

/// <summary>
/// Screenshots for the developers' picture book: the breakfast garden, from its title page to its end.
/// </summary>
sealed class GardenPages : Pages
{
    /// <summary>
    /// Searched anew at each read, so the value follows every repeated sowing in Garden. It's -1 if
    /// no box has the item.
    /// </summary>
    static int Flower =>
        GardenGameManager.instance.save_data.table_saveData.FindIndex(static box => box.has_itemHidden);

    public GardenPages()
    {
        Garden("garden-title", static _ => { });
        Garden("garden-play", Play);
        Garden(
            "garden-water",
            static game =>
            {
                Play(game);
                Press(game, static box => box.has_itemHidden);
                game.Play(.8f);
            }
        );
        Garden(
            "garden-found",
            static game =>
            {
                Play(game);
                Press(game, static box => box.has_itemHidden);
                // Longer than the 2 seconds a flower takes to grow plus the .7 seconds of its
                // flight to the basket.
                game.Play(3.1f);
            }
        );
        Garden(
            "garden-no-tokens",
            static game =>
            {
                Play(game);
                // Takes whatever amount is reported rather than the 24 added in Garden, because
                // the saved player may already own some.
                BalanceManager.instance.SubstractCurrency(
                    CurrencyId.TokenMiniGame,
                    MiniGameManager.instance.GetCurrencies()
                );
                Press(game, static box => !box.isOpen);
                game.Play(.6f);
            }
        );
        Garden("garden-end", Play, isOver: true);
    }

    static void Play(TestGame game)
    {
        game.Tap("play");
        game.Play(1.5f);
    }

    /// <summary>
    /// Taps the first box that matches. Without a match the index is -1, and no box has that name.
    /// </summary>
    static void Press(TestGame game, Predicate<GardenGameSaveData.GardenTableSaveData> wanted) =>
        game.Tap($"box {GardenGameManager.instance.save_data.table_saveData.FindIndex(wanted)}");

    void Garden(string page, Action<TestGame> play, bool isOver = false) =>
        Page(
            page,
            () =>
            {
                TestGame.BeginOn(new DateTime(2027, 2, 20, 6, 0, 0, DateTimeKind.Utc));
                Preferences.Player = TestGame.SavedInDiner(12);
                Opening.Begin();
            },
            play: game =>
            {
                game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map of cafes");
                // Seeded before sowing, so that choices drawn from Chance repeat on each run.
                Chance.Seed(4);
                MiniGameManager.instance.TryUnlockMiniGame();
                BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGame, 24, "test");
                var garden = GardenGameManager.instance;
                // Repeated until the flower isn't at the edge and has four neighbours.
                do garden.save_data.Sow(miniRewards: 8);
                while (GardenGameSaveData.Neighbours(Flower).Count() < 4);
                // Puts two flowers into the basket, takes two prizes and opens some boxes.
                garden.save_data.currentItemsFoundPicnick = 2;
                garden.save_data.currentItemsCompleteProgressBar = 2;
                foreach (var index in new[] { 0, 11, 18, 25, 34, GardenGameSaveData.Neighbours(Flower).First() })
                    garden.Water(index);
                if (isOver)
                    MiniGameManager.instance.EndMinigame();
                MiniGameManager.instance.ShowPopup();
                game.Play(1);
                play(game);
            }
        );
}
