/*
 * Registers one screenshot page for each popup or map scene, in the order in which the constructor
 * calls its three methods. Each page goes through Map, which loads the map scene, then the save
 * and the balance bars, runs the page's own action and lets the game play on for a set time. Prize
 * is a thin layer over Map whose action turns a prize list into a claim sequence. The sample
 * currencies and spices are shared by the pages, which spread them into new collections instead of
 * changing them.
 */
namespace Kettlorum.Game.Prizes;

/// <summary>
/// Screenshots for the developers' picture book: the popups that show prizes, and a few others that open on the map.
/// </summary>
sealed class PrizePages : Pages
{
    static CurrencySTO Of(CurrencyId id, float value, bool isBigDeal = false) => new(id, value, isBigDeal: isBigDeal);

    /// <summary>
    /// The order matters, because pages take slices from the front: [..2] is coins and gems, and
    /// [..3] adds ingredients. A new entry among the first three changes the pictures of most prize
    /// pages, while one at the end only changes "prize-many".
    /// </summary>
    static readonly CurrencySTO[] currencies =
    [
        Of(CurrencyId.Coins, 1500),
        Of(CurrencyId.Gems, 25, isBigDeal: true),
        Of(CurrencyId.Ingredients, 20),
        Of(CurrencyId.Tickets, 3),
        Of(CurrencyId.Nails, 5),
        Of(CurrencyId.TicketsDecos, 40),
        Of(CurrencyId.CoinsFTR, 300),
    ];

    /// <summary>
    /// Each spice gets its position plus one as its second argument, so basil has 1, lavender 9 and
    /// vanilla 21. The numbers all differ, which makes a mixed-up card easy to spot, but inserting
    /// a name shifts the numbers after it.
    /// </summary>
    static readonly IngredientManager.IngredientPrizeDTO[] spices =
    [
        .. new[]
        {
            "basil",
            "cardamom",
            "chili",
            "cinnamon",
            "cocoa",
            "garlic",
            "ginger",
            "juniper",
            "lavender",
            "lemon",
            "mint",
            "nutmeg",
            "pink-pepper",
            "poppy",
            "rose-salt",
            "rosemary",
            "saffron",
            "sesame",
            "star-anise",
            "turmeric",
            "vanilla",
        }.Select(static (name, i) => new IngredientManager.IngredientPrizeDTO(name, i + 1)),
    ];

    static void Token(SceneObject root) => root.Picture("event-token", 58);

    public PrizePages()
    {
        ShowPrizes();
        ShowMap();
        ShowPacks();
    }

    void ShowPrizes()
    {
        // The picture is taken after 1.5 seconds of play, 1.2 plus the .3 that Map adds, so a
        // change to the popup's timing changes what it catches.
        Prize(
            "prize-chest-hops",
            static () => new() { ChestType = PopupClaimPrize.ChestType.Gold, Pieces_currency = [.. currencies[..3]] },
            seconds: 1.2f
        );
        Prize(
            "prize-cards-fly",
            static () => new() { ChestType = PopupClaimPrize.ChestType.Silver, Pieces_currency = [.. currencies[..3]] },
            seconds: 3.25f
        );
        Prize("prize-few", static () => new() { Pieces_currency = [.. currencies[..3]] });
        // Combines seven currencies with one entry each of four other kinds, eleven in total, and
        // therefore plays longer than the default of 9 seconds.
        Prize(
            "prize-many",
            static () =>
                new()
                {
                    ChestType = PopupClaimPrize.ChestType.Other,
                    Pieces_currency = [.. currencies],
                    Pieces_unlimited = [BalanceManager.UnlimitedRefillId.Ingredients2H],
                    Pieces_gacha_spin = [new(2, "")],
                    Pieces_powerup = [new("happy_bomb", 2, "")],
                    Pieces_boost_skills = [1],
                },
            seconds: 12
        );
        // Mixes clothes with currencies to get both card sizes. For two small and four large
        // cards, PrizeSlots.For puts the large ones in an upper row at x = -246, -82, 82 and 246,
        // and the small ones at -61 and 61 below.
        Prize(
            "prize-clothes",
            static () =>
                new()
                {
                    ChestType = PopupClaimPrize.ChestType.Gold,
                    Pieces_currency = [.. currencies[..2]],
                    Pieces_outfit =
                    [
                        new(OutfitManager.OutfitId.Suits_Boy, "suit_boy_yukata"),
                        new(OutfitManager.OutfitId.Hat_Boy, "hat_boy_bobble"),
                        new(OutfitManager.OutfitId.Suits_Boy, "suit_boy_default"),
                        new(OutfitManager.OutfitId.Hair_Girl, "hair_girl_02"),
                    ],
                }
        );
        Prize(
            "prize-events",
            static () =>
                new()
                {
                    ChestType = PopupClaimPrize.ChestType.Other,
                    Pieces_event = [new(Token, 30)],
                    Pieces_event_harvest = [new(Token, 12)],
                    Pieces_prankless_spin = [2],
                    Pieces_currency =
                    [
                        Of(CurrencyId.TokenMiniGame, 10),
                        Of(CurrencyId.TokenMiniGameXmas, 5),
                        Of(CurrencyId.KeyVal26, 1),
                    ],
                    Pieces_dance = [new(DanceManager.DanceId.Dance, "dance_disco")],
                },
            seconds: 12
        );
    }

    void ShowMap()
    {
        Map("money-comes-back", static () => BalanceManager.instance.SubstractCurrency(CurrencyId.Ingredients, 20));
        Map(
            "money-is-free",
            static () => BalanceManager.instance.ApplyUnlimited(BalanceManager.UnlimitedRefillId.Ingredients2H, "")
        );
        Map(
            "popup-daily",
            static () =>
                PopupManager.instance.ShowPopup<PopupGachaDailyBonus>(
                    PopupId.GachaDailyBonus,
                    static popup => popup.SetData(default, 4, 2)
                )
        );
        Map(
            "popup-daily-regular",
            static () =>
            {
                // Must be set before the popup opens. It is the only difference from
                // "popup-daily", which leaves the value as it is.
                VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch() - 70000;
                PopupManager.instance.ShowPopup<PopupGachaDailyBonus>(
                    PopupId.GachaDailyBonus,
                    static popup => popup.SetData(default, 4, 2)
                );
            }
        );
        Map(
            "popup-daily-taken",
            static () =>
                PopupManager.instance.ShowPopup<PopupGachaDailyBonus>(
                    PopupId.GachaDailyBonus,
                    static popup => popup.SetData(default, 1, 1)
                ),
            play: static game =>
            {
                // Map has already played 2.3 seconds by now, so the popup had time to open. If it
                // isn't there, the page fails here.
                PopupManager.instance.GetShowPopup<PopupGachaDailyBonus>()!.OnClick("claim");
                game.Play(.9f);
            }
        );
        Map(
            "popup-congrats",
            static () =>
            {
                // The stage is set here, after Map has loaded the save, so that loading can't
                // replace it, and before the popup opens.
                LevelManager.instance.Stage = StageId.Usa;
                PopupManager.instance.ShowPopup(PopupId.Congrats);
            }
        );
        Map(
            "popup-supplies",
            static () =>
            {
                // Lowers the balance first, so the popup opens for a player who has already spent
                // ingredients.
                BalanceManager.instance.SubstractCurrency(CurrencyId.Ingredients, 45);
                MallerManager.instance.ShowRefillSupplies();
            }
        );
        Map(
            "popup-supplies-store",
            static () =>
            {
                // Has to precede ShowRefillSupplies, since this value is all that sets the page
                // apart from "popup-supplies".
                Tracking.instance.SetRemoteValue("iap_supplies_pack_active", "1");
                BalanceManager.instance.SubstractCurrency(CurrencyId.Ingredients, 45);
                MallerManager.instance.ShowRefillSupplies();
            }
        );
    }

    void ShowPacks()
    {
        // GeneralPopupId picks another popup for the same kind of prize list, and the chest type
        // comes from that popup's own class.
        Prize(
            "prize-bag",
            static () =>
                new()
                {
                    GeneralPopupId = PopupId.ClaimPrizePack,
                    ChestType = PopupClaimPrizePack.DideruType.Gold,
                    Pieces_currency = [.. currencies[..3]],
                },
            seconds: 1
        );
        Prize(
            "prize-message",
            static () =>
                new() { GeneralPopupId = PopupId.ClaimPrizeWithMessage, Pieces_currency = [.. currencies[..3]] },
            seconds: 1.8f,
            play: static game =>
            {
                // The message isn't part of the prize list, so it is set on the open popup, after
                // 2.1 seconds of play.
                PopupManager
                    .instance.GetShowPopup<PopupClaimPrizeMessage>()!
                    .SetMessage($"Third place! The whole town has heard of your waffles.");
                // Advances the game once more after the text has changed.
                game.Frame();
            }
        );
        // Nine cards take two rows in PrizeSlots.Grid, seven and two, at size .95.
        Prize("prize-spices", static () => new() { Pieces_species = [.. spices[..9]] });
        // All 21 fill three rows of seven in PrizeSlots.Grid, where more than two rows reduce the
        // size to .74.
        Prize("prize-all-spices", static () => new() { Pieces_species = [.. spices] });
    }

    /// <summary>
    /// Takes a function instead of a finished list, so the prizes are only created once the map,
    /// the save and the bars are ready.
    /// </summary>
    void Prize(string page, Func<PopupClaimPrizeDTO> prizes, float seconds = 9, Action<TestGame>? play = null) =>
        Map(page, () => PopupClaimPrize.CreateSequence(prizes()), seconds, play);

    /// <summary>Adds a page that opens something on the map, with a new player's balance.</summary>
    void Map(string page, Action show, float seconds = 2, Action<TestGame>? play = null) =>
        Page(
            page,
            static () =>
            {
                Opening.Begin();
                Scenes.Load("StageMap");
                PopupManager.instance.OnAddressableInit(static () => { });
            },
            seconds: .1f,
            play: game =>
            {
                // The save comes before the bars, so that they start from the loaded balance, and
                // both come before the page's action, whose changes would otherwise be lost or
                // missed.
                SaveManager.instance.Load(0);
                HudBalanceMesh.instance.Init();
                show();
                game.Play(seconds + .3f);
                play?.Invoke(game);
            }
        );
}
