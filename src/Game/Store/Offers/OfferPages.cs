namespace Kettlorum.Game.Store;

/// <summary>
/// Screenshots for the picture book, a developer tool: the offers on the maps, and the bubbles that open them.
/// </summary>
sealed class OfferPages : ShopperPages
{
    public OfferPages()
    {
        ShowBubbles();
        ShowOffers();
        ShowDeals();
        ShowExtraOffers();
    }

    void ShowBubbles()
    {
        Map("map-bubble", static game => game.Play(2));
        Map(
            "map-bubble-newyear",
            static game =>
            {
                // Marks the other offers as sold out. Otherwise they would take turns with this one.
                foreach (var bundle in PurchaseManager.instance.offers3)
                    bundle.currentStock = 0;
                game.PlayUntil(
                    () => game.CanTap("ButtonNewYearSale"),
                    atMost: 120,
                    what: "the bubble of the New Year sale"
                );
                game.Play(1);
            },
            "2026-12-28"
        );
    }

    void ShowOffers()
    {
        Map("offer-starter", static () => MallerManager.instance.ShowStarterPack());
        Map(
            "offer-pack",
            static () =>
                PopupManager.instance.ShowPopup<PopupGenericPack>(
                    PopupId.PopupGenericPacks,
                    static popup => popup.SetData(GameConfig.PID_GENERIC_SUPER_PACK_V8)
                )
        );
        Map(
            "offer-cake",
            static () =>
            {
                FindBundle(GameConfig.PID_IMEGAPACK_V6).duration.Show();
                MallerManager.instance.ShowInterPack(GameConfig.PID_IMEGAPACK_V6);
            }
        );
        Map(
            "offer-luggage",
            static () =>
                PopupManager.instance.ShowPopup(static root => root.Add(new PopupHeritageOffer()), "HeritageOffer"),
            "2026-09-20"
        );
        Map(
            "offer-skills",
            static () =>
                PopupManager.instance.ShowPopup<PopupOfferBoostSkills>(
                    PopupId.OfferBoostSkills,
                    static popup =>
                        popup.SetData(PurchaseManager.instance.FindSpecialItem(GameConfig.PID_BOOSTSKILLS)!, null)
                )
        );
        Map(
            "offer-skills-cheaper",
            static () =>
            {
                var item = PurchaseManager.instance.FindSpecialItem(GameConfig.PID_BOOSTSKILLS)!;
                item.offer = .5f;
                PurchaseManager.instance.CheckExtraIAP();
                PopupManager.instance.ShowPopup(
                    root => root.Add(new PopupOfferBoostSkills2()).SetData(item, null),
                    "OfferBoostSkills2"
                );
            }
        );
        Map(
            "offer-cake-stand",
            static () =>
                PopupManager.instance.ShowPopup<PopupGenericPack>(
                    PopupId.PopupGenericPacks,
                    static popup => popup.SetData(GameConfig.PID_GENERIC_MEGA_PACK_V8)
                )
        );
        Map(
            "offer-new-cafe",
            static () =>
            {
                FindBundle(GameConfig.PID_GLOBALEVENT_OFFER_5USD).duration.Show();
                PopupManager.instance.ShowPopup<PopupGlobalEventOffer>(
                    PopupId.GlobalEventOffer,
                    static popup => popup.SetData(FindBundle(GameConfig.PID_GLOBALEVENT_OFFER_5USD))
                );
            }
        );
    }

    void ShowDeals()
    {
        Map("black-friday", static () => MallerManager.instance.ShowBlackFridayPack(), "2026-11-24");
        Map(
            "black-friday-empty",
            static () =>
            {
                BlackFridayManager.instance.ClaimOffer(null);
                MallerManager.instance.ShowBlackFridayPack();
            },
            "2026-11-24"
        );
        Map(
            "deal-oven",
            static () =>
            {
                var store = PurchaseManager.instance;
                PurchaseManager.OfferDTO[] packs =
                [
                    new(GameConfig.PID_GENERIC_PACK_TRAVEL_V8)
                    {
                        icon_id = "interface/store/superpack",
                        offer = .2f,
                        rewards = [new(CurrencyId.Coins, 2000), new(CurrencyId.Gems, 9)],
                    },
                    new(GameConfig.PID_GENERIC_PACK_BATTLE_V8)
                    {
                        icon_id = "interface/store/genericpack1",
                        offer = .3f,
                        rewards = [new(CurrencyId.Gems, 26), new(CurrencyId.Tickets, 10)],
                    },
                ];
                store.offers.AddRange(packs);
                store.CheckExtraIAP();
                var deal = new FlashDealManager.FlashDealDTO(
                    "",
                    "OfferPack2",
                    TimeUtils.GetTimerEpoch(),
                    18_760,
                    new Parameters().AddString("pack1", packs[0].pid).AddString("pack2", packs[1].pid)
                );
                PopupManager.instance.ShowPopup<PopupOfferPack2>(PopupId.OfferPack2, popup => popup.SetData(deal));
            }
        );
        Map(
            "deal-money",
            static () =>
                PopupManager.instance.ShowPopup<PopupOfferItem>(
                    PopupId.OfferItem,
                    static popup => popup.SetData(PurchaseManager.instance.items)
                )
        );
        Map(
            "deal-outfit",
            static () =>
            {
                OutfitCatalogManager.instance.CheckOffer(StageId.Japan);
                PopupManager.instance.ShowPopup<PopupOfferOutfit>(
                    PopupId.OfferOutfit,
                    static popup =>
                        popup.SetData(PurchaseManager.instance.FindSpecialItem(GameConfig.PID_OUTFIT_OFFER_2)!, null)
                );
            }
        );
    }

    void ShowExtraOffers()
    {
        Map("post-letter", static () => MallerManager.instance.ShowExtraOfferVariant(), "2026-02-03");
        Map("post-crate", static () => MallerManager.instance.ShowExtraOfferVariant(), "2026-11-03");
        Map(
            "post-beach",
            static game =>
            {
                SendExtraOffer(game);
                MallerManager.instance.ShowExtraOfferVariant();
                game.Play(2);
            },
            "2026-06-03"
        );
        Map(
            "post-beach-bubble",
            static game =>
            {
                foreach (var bundle in PurchaseManager.instance.offers3)
                    bundle.currentStock = 0;
                SendExtraOffer(game);
                game.PlayUntil(
                    static () => Scenes.FindAll<ButtonExtraOffer>().Any(static bubble => bubble.Object.ActiveInTree),
                    atMost: 120,
                    what: "the bubble of the extra offer"
                );
                game.Play(1);
            },
            "2026-06-03"
        );
    }

    /// <summary>Simulates a server that sends an extra offer with its own picture and texts.</summary>
    static void SendExtraOffer(TestGame game)
    {
        var network = (LocalNetwork)ExternalServices.Current.Network;
        const string Texts =
            "<LocalizedItem identifier='beach'><English>Sand and shells</English><Spanish>Arena y conchas</Spanish><Portugues>Areia e conchas</Portugues>"
            + "<Italiano>Sabbia e conchiglie</Italiano><Frances>Sable et coquillages</Frances><Aleman>Sand und Muscheln</Aleman></LocalizedItem>";
        network.Packages["offer-beach"] = LocalNetwork.Pack(
            (
                "BundleBeachResources.json",
                $$"""{"popup_banner":"beach","btn_content":"beach","localization_file":"{{Texts}}"}"""
            ),
            ("art/beach.svg", Content.Text("art/interface/store/harvest.svg"))
        );
        ExtraBundlesManager.instance.Init();
        game.Play(1);
        ExternalServices.Current.Remote = new Server(
            $$"""
            {"offers":[{"bundle_id":"Beach","cooldown":86400,"stock":1,"activation_date":{{TimeUtils.GetTimerEpoch()
                - 3600}},"is_smart":0,"variants":[
            {"Pid":"com.quorvane.kettlorum.eventoffer10","offer":1.5,"value":10,"localization_id":"beach","rewards":[
            {"dances":[{"rarity":"Blue","id":["dnc_val22"]}]},{"keychains":[{"rarity":"Blue","id":["keychain_waffle"]}]},{"outfits":[
            {"category":["Suits_Boy","Suits_Girl"],"rarity":"Orange","id":["suit_boy_beach","suit_girl_beach"]},{"category":["Hat_Boy","Hat_Girl"],"rarity":"Green","id":[]}]},
            {"currencies":[{"id":"Gems","q":40}]},{"freespins":3}]}]}]}
            """
        );
        Tracking.instance.SetComplete();
        game.Play(3);
    }

    sealed class Server(string offers) : IRemoteValues
    {
        public void Fetch(Action<IReadOnlyDictionary<string, string>?> take) =>
            take(new Dictionary<string, string> { ["iap_bundle_offer4"] = offers });
    }

    static PurchaseManager.OfferDTO3 FindBundle(string pid) => PurchaseManager.instance.FindOffer3(pid)!;

    /// <param name="open">Opens the offer. Called when the store is open.</param>
    /// <param name="day">The date, for things that are only sold at some time of the year.</param>
    void Map(string name, Action open, string? day = null) =>
        Map(
            name,
            game =>
            {
                PurchaseManager.instance.OpenIAP(_ => open());
                game.Play(2);
            },
            day
        );
}
