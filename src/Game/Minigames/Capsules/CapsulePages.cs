namespace Kettlorum.Game.Minigames;

/// <summary>
/// Screenshots for the developers' picture book: the capsule machine when it's idle, during a turn and during a season,
/// with its album, its table of prizes and the buttons that lead to it.
/// </summary>
sealed class CapsulePages : Pages
{
    const float TurnSeconds = 1.1f;
    const float OpenSeconds = 9;

    static readonly DateTime april = new(2026, 4, 20, 12, 0, 0, DateTimeKind.Utc);

    public CapsulePages()
    {
        MachinePage("capsules");
        ButtonPage("capsules-way", static () => { });
        ButtonPage("capsules-way-shop", static () => PopupManager.instance.ShowPopup(PopupId.Shop));
        MachinePage("capsules-season", isSeason: true);
        MachinePage(
            "capsules-season-won",
            isSeason: true,
            play: static game =>
            {
                foreach (var suit in new[] { "suit_girl_princess", "suit_girl_astro" })
                    OutfitManager.instance.Adquire(OutfitManager.OutfitId.Suits_Girl, suit);
                GachaGame.instance.gacha_event.Refresh();
                game.Play(OpenSeconds);
            }
        );
        MachinePage(
            "capsules-turn",
            play: static game =>
            {
                game.Tap("spin-gems-x5");
                game.Play(TurnSeconds);
            }
        );
        MachinePage(
            "capsules-prizes",
            play: static game =>
            {
                game.Tap("spin-gems-x5");
                game.Play(OpenSeconds);
            }
        );
        MachinePage(
            "capsules-taken",
            play: static game =>
            {
                game.Tap("spin-gems-x5");
                game.Play(OpenSeconds);
                game.Tap("claim");
                game.Play(.35f);
            }
        );
        MachinePage(
            "capsules-double",
            play: static game =>
            {
                var hat = OutfitManager
                    .instance.Closet("Hat")
                    .GetRandomGift(OutfitManager.RarityId.Green, exclude_collected: false)!;
                OutfitManager.instance.Collect(hat.id, hat.name, save: true);
                var keychain = GachaManager.instance.Album.GetSelection("keychain_sushi")!;
                PopupClaimPrize.CreateSequence(
                    new()
                    {
                        GeneralPopupId = PopupId.ClaimGacha,
                        Prizes = [new PopupClaimOutfitPrize(hat), new PopupClaimKeychain(keychain)],
                    }
                );
                game.Play(OpenSeconds);
            }
        );
        MachinePage("capsules-album", play: static game => Go(game, "screen_album"));
        MachinePage("capsules-table", play: static game => Go(game, "screen_table"));
    }

    static void Go(TestGame game, string screen)
    {
        game.Tap(screen);
        game.Play(1);
    }

    /// <summary>Adds a page with the button that opens the machine, during a season.</summary>
    void ButtonPage(string page, Action show) =>
        Map(
            page,
            game =>
            {
                game.Calendar.Advance(april - Clock.UtcNow);
                GameManager.instance.GotoScene("StageMap");
                game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map again");
                show();
                game.Play(2);
            }
        );

    void MachinePage(string page, bool isSeason = false, Action<TestGame>? play = null) =>
        Map(
            page,
            game =>
            {
                Chance.Seed(5);
                if (isSeason)
                {
                    game.Calendar.Advance(april - Clock.UtcNow);
                    GachaManager.instance.PlayGacha(7);
                }
                PopupManager.instance.ShowPopup(PopupId.GachaGame);
                game.Play(1);
                play?.Invoke(game);
            }
        );

    void Map(string page, Action<TestGame> play) =>
        Page(
            page,
            static () =>
            {
                var saved = Preferences.Player = TestGame.SavedInDiner(12);
                saved.Set("0__Gems", 36f);
                saved.Set("0_gacha_free_spins", 2);
                saved.Set(
                    "0__Keychain_collection2",
                    ",keychain_donut,keychain_taco,keychain_sushi,keychain_cake,keychain_kettle"
                );
                saved.Set("0__Keychain", "keychain_sushi");
                Opening.Begin();
            },
            play: game =>
            {
                game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map of cafes");
                play(game);
            }
        );
}
