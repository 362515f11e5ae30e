using static Kettlorum.Game.Guides.GuideManager;

namespace Kettlorum.Game.Guides;

/// <summary>
/// Picture book pages (screenshots for visual checks) of the lessons outside a day, each on its screen at the moment
/// when the player has to act.
/// </summary>
sealed class GuidePages : Pages
{
    public GuidePages()
    {
        ShowStageMap();
        ShowCafesDays();
        ShowLastDays();
        ShowShop();
    }

    void ShowStageMap()
    {
        Page(GuideId.MapRecollect, day: 5, static game => game.Play(2));
        Page(GuideId.MapBuy, day: 12, static game => game.Play(2));
        Page(GuideId.MapUpgrade, day: 12, static game => game.Play(2));
        Page(
            GuideId.Saltmere,
            day: 40,
            static game =>
            {
                ClosePopup(game);
                GuideManager.instance.ShowGuide(GuideId.Saltmere);
                WorldScrollRect.instance.GoToWorld(1);
                game.Play(5);
            }
        );

        Page(GuideId.NewShopPack, day: 12, static game => game.Play(2), gems: 2);
    }

    void ShowCafesDays()
    {
        Page(
            GuideId.LevelPlay,
            day: 2,
            static game =>
            {
                game.EnterCafe(StageId.Usa);
                ScreenLevelMap.instance.MapWorld.SelectLevel(2);
                game.Play(2);
            }
        );
        Page(
            GuideId.WayToStall,
            day: 12,
            static game =>
            {
                GuideManager.instance.ResetGuide(MiniGameManager.instance.GetMiniGame()!.GuideId);
                SaveManager.instance.IsNextLevel = true;
                game.EnterCafe(StageId.Usa);
                game.Play(2);
            }
        );
        Page(
            GuideId.Larder,
            day: 9,
            static game =>
            {
                game.EnterCafe(StageId.Usa);
                BalanceManager.instance.SubstractCurrency(CurrencyId.Ingredients, 30);
                ScreenLevelMap.instance.MapWorld.SelectLevel(9);
                game.Play(3);
            }
        );
        Page(
            GuideId.CupboardRecipes,
            day: 20,
            static game =>
            {
                foreach (var dish in ProductManager.instance.GetItems(StageId.Usa))
                    dish.SetLevel(1, StageId.Usa);
                game.EnterCafe(StageId.Usa);
                game.Play(6.5f);
                game.Tap("hole 0");
                foreach (var seconds in new[] { 5.5f, 5 })
                {
                    game.Play(seconds);
                    game.Tap(default(Vector2));
                }
                game.Play(4.5f);
            }
        );
        Page(
            GuideId.LevelNext,
            day: 2,
            static game =>
            {
                game.EnterCafe(StageId.Usa);
                Begin(game, GuideId.LevelNext, seconds: 2);
            }
        );
    }

    /// <summary>The lessons about what opens when all days of a cafe are over.</summary>
    void ShowLastDays()
    {
        Page(
            GuideId.LevelBack,
            day: 40,
            static game =>
            {
                SaveManager.instance.IsNextLevel = true;
                game.EnterCafe(StageId.Usa);
                game.Play(5);
            }
        );
        Page(
            GuideId.RTFBrief,
            day: 41,
            static game =>
            {
                game.EnterCafe(StageId.Usa);
                ScreenLevelMap.instance.MapWorld.SelectRTFLevel(41);
                game.Play(2);
                Begin(game, GuideId.RTFBrief, seconds: 4);
            }
        );
        Page(
            GuideId.RTFLevelMap,
            day: 41,
            static game =>
            {
                game.EnterCafe(StageId.Usa);
                game.Play(5);
            }
        );
        Page(
            GuideId.FoodtruckGame,
            day: 41,
            static game =>
            {
                ClosePopup(game);
                Begin(game, GuideId.FoodtruckGame, seconds: 3);
            }
        );
    }

    void ShowShop()
    {
        Page(GuideId.ShopUpgrade, day: 2, static game => OpenShop(game, ShopWindow.ShopCategoryId.Upgrades));
        Page(GuideId.ShopSkill, day: 8, static game => OpenShop(game, ShopWindow.ShopCategoryId.Skills));
        Page(
            GuideId.Gacha,
            day: 4,
            static game =>
            {
                OpenShop(game, ShopWindow.ShopCategoryId.Outfits);
                game.Play(3);
                game.Tap("hole 0");
                game.Play(2.5f);
            }
        );
        Page(
            GuideId.ShopClose,
            day: 2,
            static game =>
            {
                OpenShop(game, ShopWindow.ShopCategoryId.Upgrades);
                Begin(game, GuideId.ShopClose, seconds: 2);
            }
        );
        Page(
            GuideId.Vouchers,
            day: 12,
            static game =>
            {
                game.EnterCafe(StageId.Usa);
                BalanceManager.instance.AddCurrency(CurrencyId.VoucherRework, 3, "rework");
                Begin(game, GuideId.Vouchers, seconds: 4);
                game.Tap(default(Vector2));
                game.Play(7);
            }
        );
    }

    static void OpenShop(TestGame game, ShopWindow.ShopCategoryId tab)
    {
        game.EnterCafe(StageId.Usa);
        ShopWindow.Open(tab);
        game.Play(3);
    }

    /// <summary>
    /// Closes the popup that has opened by itself, because it would cover the lesson. In the real game, the lesson
    /// starts earlier and prevents the popup.
    /// </summary>
    static void ClosePopup(TestGame game)
    {
        game.Play(3);
        game.CloseUnrequestedPopup();
        game.Play(1);
    }

    static void Begin(TestGame game, GuideId guide, float seconds)
    {
        GuideManager.instance.ShowGuide(guide);
        GuideManager.instance.ShowGuideNow();
        game.Play(seconds);
    }

    /// <summary>
    /// Adds the page of a lesson, for a player who has reached <paramref name="day"/> in the first cafe and has seen
    /// all other lessons.
    /// </summary>
    void Page(GuideId guide, int day, Action<TestGame> play, int gems = 20) =>
        Page(
            $"guide-{guide}",
            () =>
            {
                var saved = Preferences.Player = TestGame.SavedInDiner(day);
                saved.Set("0_playing_since_version", Device.Version);
                saved.Set("0__Coins", 6480);
                saved.Set("0__Gems", gems);
                saved.Set("0__last_recollect_StageUsa", TimeUtils.GetTimerEpoch() - 40000);
                foreach (var other in GuideTable.All)
                    saved.Set($"0__guide_{other.id}", other.id == guide ? 1 : 0);
                // Marks the lesson about the decorations as not seen. Otherwise there would be a reminder to decorate,
                // which is only for players who have done it before.
                saved.Set($"0__guide_{GuideId.Decos_P2}", 1);
                Opening.Begin();
            },
            play: game =>
            {
                game.PlayUntil(static () => TestGame.IsIn("StageMap"), what: "on the map of cafes");
                play(game);
            }
        );
}
