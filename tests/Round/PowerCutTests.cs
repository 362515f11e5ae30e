namespace Kettlorum.Tests.Round;

/// <summary>
/// The power may fail between any two writes. So this test saves in every frame, and checks that a price and what it
/// buys change in the same write.
/// </summary>
public class PowerCutTests
{
    sealed class AlwaysSaving(Preferences saved) : TestGame(saved)
    {
        public override void Frame(Action? draw = null)
        {
            base.Frame(draw);
            Preferences.Player.Save();
        }

        /// <summary>Presses the buttons one after the other, each as soon as it can be pressed.</summary>
        internal void Press(params ReadOnlySpan<string> buttons)
        {
            foreach (var button in buttons)
            {
                PlayUntil(() => CanTap(button), what: $"able to press '{button}'");
                Tap(button);
            }
        }
    }

    static BalanceManager Wallet => BalanceManager.instance;

    /// <param name="Description">What the player does, for the message of a failed test.</param>
    /// <param name="PriceKey">
    /// The end of the name under which the save has the price. This can also be the mark that a prize was taken.
    /// </param>
    /// <param name="GainKey">The end of the name under which the save has what the player gets.</param>
    /// <param name="Prepare">Prepares the game, so that the player can do it.</param>
    sealed record Transaction(
        string Description,
        string PriceKey,
        string GainKey,
        Action<AlwaysSaving> Do,
        Action? Prepare = null
    );

    /// <summary>All of these are done one after the other, in a single session.</summary>
    static readonly Transaction[] transactions =
    [
        new(
            "buys supplies",
            "__Gems",
            "__Ingredients",
            static game =>
            {
                MallerManager.instance.ShowRefillSupplies();
                game.Press("pack 1");
            },
            static () => Wallet.SubstractCurrency(CurrencyId.Ingredients, 45)
        ),
        new(
            "pays with money",
            "__receipts",
            "__Gems",
            static game =>
            {
                MallerManager.instance.ShowShopMaller(ShopPacksCategory.Main);
                game.Press("com.quorvane.kettlorum.gems1.v8/buy", "take");
            }
        ),
        new("opens a cafe", "__Coins", "last_unlockBrazil", static game => game.Press("Brazil/signs/sign/buy", "yes")),
        new(
            "hurries the builders",
            "__Gems",
            "last_unlockBrazil",
            static game => game.Press("Brazil/signs/sign/speed-up", "yes")
        ),
        new(
            "buys coins",
            "__Gems",
            "__Coins",
            static game =>
                SoftPurchaseManager.instance.BuyProductID("com.quorvane.kettlorum.coins2.v8", onPurchaseIAP: null)
        ),
        new(
            "turns the capsule machine",
            "__Gems",
            "_collection2",
            static game => Open(game, PopupId.GachaGame, "spin-gems")
        ),
        new(
            "turns it five times",
            "__Gems",
            "current_progress_gachaAF26",
            static game => Open(game, PopupId.GachaGame, "spin-gems-x5")
        ),
        new(
            "turns it for nothing",
            "gacha_free_spins",
            "current_progress_gachaAF26",
            static game => Open(game, PopupId.GachaGame, "spin-free"),
            static () => GachaManager.instance.AddFreeSpins(1, "source_free")
        ),
        new(
            "fills the album",
            "gacha_rewarded_Keychain",
            "__Gems",
            static game => Open(game, PopupId.GachaGame, "screen_album"),
            static () =>
            {
                foreach (var item in GachaManager.instance.Album.collection)
                    GachaManager.instance.Collect(item.id, item.name, save: true);
            }
        ),
        new(
            "fills a cup",
            "__Gems",
            "Blossom_current",
            static game => Open(game, PopupId.GlobalEventWelcome, "cup 0/skip")
        ),
        new(
            "claims a mission",
            "ltrack_evVAL22_46",
            "__TokenAF22",
            static game => Open(game, PopupId.GlobalEventWelcome, "val22_ev_tab2", "mission/claim"),
            static () => MissionCount.WatchAds.Add(3)
        ),
        new(
            "empties all cups",
            "Blossom_cfree",
            "__Coins",
            static game => Open(game, PopupId.GlobalEventWelcome, "take all")
        ),
        new("makes a machine better", "__Coins", "__MacCoffee_UsaUsa", static game => Shop(game, default, "upgrade")),
        new(
            "learns",
            "__Coins",
            "__MoveSpeedUsa",
            static game => Shop(game, ShopWindow.ShopCategoryId.Skills, "MoveSpeed/row/upgrade")
        ),
        new(
            "empties a chest",
            "last_recollect_StageUsa",
            "__Coins",
            static game => game.Press("Usa/signs/sign/chest", "no"),
            static () => GoTo(2026, 5, 5)
        ),
        new(
            "plays cards",
            "__TokenMiniGameXmas",
            "poker_round",
            static game =>
            {
                MiniGameManager.instance.ShowPopup();
                game.Press("play", "replay_1");
            },
            static () =>
            {
                GoTo(2026, 12, 14);
                MiniGameManager.instance.TryUnlockMiniGame();
                Wallet.AddCurrency(CurrencyId.TokenMiniGameXmas, 15, "test");
            }
        ),
    ];

    static void GoTo(int year, int month, int day) =>
        ((ManualClock)Clock.Source).Advance(new DateTime(year, month, day, 18, 0, 0, DateTimeKind.Utc) - Clock.UtcNow);

    static void Open(AlwaysSaving game, PopupId popup, params ReadOnlySpan<string> buttons)
    {
        PopupManager.instance.ShowPopup(popup);
        game.Press(buttons);
    }

    static void Shop(AlwaysSaving game, ShopWindow.ShopCategoryId page, string button)
    {
        PopupManager.instance.ShowPopup(
            PopupId.Shop,
            popup => popup!.GetInChildren<ShopWindow>()!.default_category = page
        );
        game.Press(button);
    }

    [Fact]
    public void Every_purchase_and_prize_is_saved_in_a_single_write()
    {
        var disk = new Disk();
        var saved = SavedInDiner(20, disk);
        saved.Set("0__Coins", 9000f);
        saved.Set("0__Gems", 200f);
        saved.Set("0__guide_ShopSkill", 0);
        using var game = new AlwaysSaving(saved);
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
        LevelManager.instance.Stage = StageId.Usa;
        Chance.Seed(2);
        foreach (var transaction in transactions)
        {
            transaction.Prepare?.Invoke();
            game.Play(1.1f); // The game reads the system clock once a second.
            var firstWrite = disk.Written.Count;
            transaction.Do(game);
            game.Play(1);
            var priceWrites = Changes(disk, firstWrite, transaction.PriceKey);
            var gainWrites = Changes(disk, firstWrite, transaction.GainKey);
            Assert.True(
                priceWrites.Count == 1 && priceWrites.SequenceEqual(gainWrites),
                $"The player {transaction.Description}: {transaction.PriceKey} in {string.Join(' ', priceWrites)}, {transaction.GainKey} in {string.Join(' ', gainWrites)}"
            );
            PopupManager.instance.ForceDestroyPopups();
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>The indices of the writes that changed a value whose name has this end.</summary>
    static List<int> Changes(Disk disk, int firstWrite, string name) =>
        [
            .. Enumerable
                .Range(firstWrite, disk.Written.Count - firstWrite)
                .Where(i =>
                    disk.Written[i]
                        .Any(entry =>
                            entry.Key.EndsWith(name, StringComparison.Ordinal)
                            && disk.Written[i - 1].GetValueOrDefault(entry.Key) != entry.Value
                        )
                ),
        ];
}
