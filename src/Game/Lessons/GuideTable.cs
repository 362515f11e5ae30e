using static Kettlorum.Game.Guides.GuideElement;
using static Kettlorum.Game.Guides.GuideManager;

namespace Kettlorum.Game.Lessons;

/// <summary>
/// All lessons. A new one needs a row here, a condition in GuideManager.Rules.cs, and a text in guides.json.
/// </summary>
static class GuideTable
{
    internal static IReadOnlyList<GuideElementDTO> All { get; } =
    [
        new(
            GuideId.MapRecollect,
            Over<GuideElement>(static () => OfCafe(GameConfig.TUTO_FIRST_STAGE, "chest")),
            "guide_map_recollect"
        ),
        new(
            GuideId.MapBuy,
            Over<GuideElement>(static () => OfCafe(GameConfig.TUTO_SECOND_STAGE, "buy")),
            "guide_map_buy"
        ),
        new(
            GuideId.MapUpgrade,
            Over<GuideElementChests>(static () => OfCafe(GameConfig.TUTO_FIRST_STAGE, "chest")),
            "guide_map_upgrade"
        ),
        new(
            GuideId.ShopUpgrade,
            Over<GuideElementShopUpgrade>(static () => Of<ShopUpgrades>("upgrade")),
            "guide_shop_upgrade"
        ),
        new(
            GuideId.ShopSkill,
            Over<GuideElementShopSkill>(static () => Of<ShopSkills>("MoveSpeed/upgrade")),
            "guide_shop_skill"
        ),
        // The next two lessons have no condition of their own, because they always follow the first upgrade.
        new(
            GuideId.ShopClose,
            Over<GuideElement>(static () => Of<PopupShop>("close")),
            "guide_shop_close",
            save: false
        ),
        new(
            GuideId.LevelNext,
            Over<GuideElement>(static () => LevelMapContent.Current?.NextDayButton),
            "guide_level_next",
            save: false
        ),
        new(
            GuideId.Vouchers,
            Over<GuideElementVouchers>(
                static () => HudBalanceMesh.instance.GetHudItem(CurrencyId.VoucherRework)?.Object,
                static () => Of<ShopUpgrades>("upgrade")
            ),
            "guide_vouchers"
        ),
        new(
            GuideId.Gacha,
            Over<GuideElementGacha>(
                static () => Of<PopupShop>("gacha"),
                static () => Of<PopupGachaGame>(GachaGameSpinButton.Free)
            ),
            "guide_gacha"
        ),
        new(GuideId.LevelPlay, Over<GuideElement>(static () => Of<PopupBrief>("play")), "guide_level_play"),
        new(
            GuideId.Larder,
            Over<GuideElementLarder>(static () => HudBalanceMesh.instance.GetHudItem(CurrencyId.Ingredients)?.Object)
        ),
        new(GuideId.LevelBack, Over<GuideElementBack>(static () => Of<ScreenLevelMap>("back")), "guide_level_back"),
        new(
            GuideId.WayToStall,
            Over<GuideElement>(static () => Of<ScreenLevelMap>("back")),
            "guide_way_to_stall",
            AdminFace.Expression.INFO_SMILE
        ),
        new(
            GuideId.Decos_P1,
            Over<GuideElementDecosPart1>(static () =>
                ButtonDecos.instance is { } button ? Find(button.Object, "decoration") : null
            ),
            "guide_decos"
        ),
        new(GuideId.Decos_P2, Over<GuideElementDecosPart2>()),
        new(GuideId.Decos_Reminder, Over<GuideElementDecosReminder>(), "reminder_decos_2", save: false),
        new(
            GuideId.CupboardRecipes,
            Over<GuideElementCupboardRecipes>(
                static () => ButtonCupboard.instance is { } button ? Find(button.Object, "cupboard") : null,
                static () => FirstRecipe,
                static () => Find(FirstRecipe, "free-upgrade-free")
            ),
            "guide_cupboard"
        ),
        new(
            GuideId.RTFLevelMap,
            Over<GuideElementRTFLevelMap>(static () => LevelMapContent.Current?.NextPageButton),
            "guide_fame_road"
        ),
        // It isn't saved that the player has seen this lesson, because every further cafe leads to a fame road of its
        // own.
        new(GuideId.RTFLevelMap_Short, Over<GuideElementRTFLevelMapShort>(), save: false),
        // No screen starts this lesson, because each rule explains itself when it's pressed.
        new(
            GuideId.RTFBrief,
            Over<GuideElementRTFBrief>(static () => GuideElementRTFBrief.FirstIcon?.Object),
            "guide_fame_orders"
        ),
        new(GuideId.BmUnlock, Over<GuideElementBmUnlock>(static () => Of<BmEnterButton>("duels"))),
        new(
            GuideId.BmBrief_P1,
            Over<GuideElementBmBrief_P1>(
                static () => OfLobby("each-win"),
                static () => OfLobby("tickets"),
                static () => OfLobby("duel/duel")
            ),
            "bm_tuto_2",
            AdminFace.Expression.NEUTRAL
        ),
        new(
            GuideId.BmBrief_P2,
            Over<GuideElementBmBrief_P2>(static () => OfLobby("season/pages"), static () => OfLobby("shop")),
            "bm_tuto_3",
            AdminFace.Expression.BATTLE
        ),
        new(
            GuideId.BmBrief_P3,
            Over<GuideElementBmBrief_P3>(
                static () => OfLobby("power-ups/slot-0"),
                static () => GuideElementBmBrief_P3.Other?.Object,
                static () => OfLobby("power-up-menu/take")
            ),
            "bm_tuto_9",
            AdminFace.Expression.BATTLE
        ),
        new(GuideId.BmShop, Over<GuideElementBmShop>(static () => OfLobby("shop")), "bm_tuto_11"),
        new(
            GuideId.ShopEvent,
            Over<GuideElementShopEvent>(static () =>
                HudBalanceMesh.instance.GetHudItem(TokenEventManager.EVENT_CURRENCY)?.Object
            ),
            "guide_boat"
        ),
        new(
            GuideId.NewShopPack,
            Over<GuideElementNewShopPack>(static () => HudBalanceMesh.instance.GetHudItem(CurrencyId.Gems)?.Object),
            "guide_corner_shop"
        ),
        new(GuideId.FoodtruckGame, Over<GuideElement>(static () => Of<ButtonCafeMod>("open-truck")), "guide_truck"),
        new(
            GuideId.HeritageMap,
            Over<GuideElement>(static () => Of<ButtonHeritageMap>("long table")),
            "guide_long_table"
        ),
        new(GuideId.Saltmere_UnlockButton, Over<GuideElementSaltmereMapButton>()),
        new(
            GuideId.Saltmere_Short,
            Over<GuideElementSaltmereMapShort>(static () => Of<ButtonSaltmere>("to map 1")),
            "guide_ferry",
            save: false
        ),
        new(GuideId.Saltmere, Over<GuideElementSaltmereMap>(), "guide_saltmere"),
        Stall<MemoryLesson>(GuideId.MemoryGame, MemoryLesson.Targets),
        Stall<PokerLesson>(GuideId.PokerGame, PokerLesson.Targets),
        Stall<GardenLesson>(GuideId.GardenGame, GardenLesson.Targets),
        Stall<GridElementMergeMiniGame>(GuideId.MiniGameGeneric, GridElementMergeMiniGame.Targets),
    ];

    /// <summary>
    /// A lesson that leads the player to the game at the stall on the quay, and teaches its first moves.
    /// </summary>
    static GuideElementDTO Stall<T>(GuideId id, IReadOnlyList<Func<SceneObject?>> targets)
        where T : MiniGameTutoState, new() =>
        new(
            id,
            root =>
            {
                root.Add(new T());
                Over<GuideElementMinigameGeneric>([
                    static () => Find(MiniGameHall.instance?.Object, "hall"),
                    static () => Of<PopupMiniGame>(PopupMiniGame.Play),
                    .. targets,
                ])(root);
            },
            "lesson_hall",
            AdminFace.Expression.INFO_SMILE
        );

    /// <summary>Finds a control in a screen or popup.</summary>
    /// <param name="path">
    /// The names of its parents and its own name, separated by slashes. Parents may be left out.
    /// </param>
    static SceneObject? Of<T>(string path)
        where T : Component => Find(Scenes.Find<T>()?.Object, path);

    static SceneObject? OfLobby(string path) => Of<ScreenBattleModeBrief>(path);

    static SceneObject? OfCafe(StageId cafe, string path) =>
        Find(ScreenStageMap.Current?.MapWorld.stage_scroll.FindRestaurant(cafe)?.Object, path);

    static SceneObject? FirstRecipe => GuideElementCupboardRecipes.FirstOf(Scenes.Find<CupboardRecipes>())?.Object;

    static SceneObject? Find(SceneObject? current, string path)
    {
        foreach (var name in path.Split('/'))
            current = current?.Descendants().FirstOrDefault(child => child.Name == name);
        return current;
    }

    static IEnumerable<SceneObject> Descendants(this SceneObject parent) =>
        parent.Children.SelectMany(static child => child.Descendants().Prepend(child));
}
