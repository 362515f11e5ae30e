namespace Kettlorum.Game.Store;

/// <summary>
/// Shows what a lucky bag contains before the player buys it: what is certain, what is possible, and how much all of it
/// is worth.
/// </summary>
public sealed class PopupDideruChestPreview : PopupOffer
{
    static readonly string[] possibleContents =
    [
        "spice-jar",
        "coin",
        "ticket",
        "ingredients",
        "decoration-ticket",
        "interface/prize/outfit",
    ];
    static readonly string[] possibleContentsForAdvert = ["spice-jar", "coin", "ticket"];

    /// <summary>The bag, if it's sold for money. Null if the player gets it for watching adverts.</summary>
    PurchaseManager.OfferDTO2? bag;

    /// <summary>The bag, if the player gets it for watching adverts. Null if it's sold for money.</summary>
    AdsPurchaseManager.ItemDTO? advertBag;

    Action onBuy = static () => { };

    /// <param name="bag">The bag, if it's sold for money.</param>
    /// <param name="advertBag">The bag, if the player gets it for watching adverts.</param>
    /// <param name="onBuy">
    /// Called when the player buys the bag. Must do the same as the bag's button in the shop.
    /// </param>
    internal void SetData(PurchaseManager.OfferDTO2? bag, AdsPurchaseManager.ItemDTO? advertBag, Action onBuy)
    {
        this.bag = bag;
        this.advertBag = advertBag;
        this.onBuy = onBuy;
    }

    int Gems => bag?.GetValueOfferInGems() ?? advertBag?.GetValueOfferInGems() ?? 0;

    protected override void Fill()
    {
        var chest = bag is null
            ? PopupClaimPrizePack.DideruType.Blue
            : PopupClaimPrizePack.DideruType.DideruFromIconId(bag.icon_id);
        var guaranteed = bag?.Guaranteed;
        var description =
            bag is null ? new Words("frap_prvw_ads_desc1")
            : guaranteed is null ? new Words("")
            : new(
                guaranteed is PopupClaimDancePrize ? "nysale21_purple_desc" : "nysale21_orange_desc",
                new LocalizationReplaceDTO[] { new("{{", "<color=brown>"), new("}}", "</color>") }
            );
        Window(
            bag is null ? new Words("product_fukuads") : $"{bag.Title}",
            new()
            {
                Goods =
                [
                    new(
                        (place, room) =>
                        {
                            OfferColumn.PlaceOnBoard(place, PrizeChest.Bags[chest].Closed, room);
                            if (bag is { IsFromNewYear: true })
                                PartyHat.PutOn(place, 0, 120, 60);
                            if (guaranteed is not null)
                                AddFigure(place, guaranteed);
                        }
                    )
                    {
                        // The amounts are chosen at random after the purchase, so they aren't known yet.
                        Wares =
                        [
                            ("gem", $"1 – {Gems}"),
                            .. (bag is null ? possibleContentsForAdvert : possibleContents).Select(static icon =>
                                (OfferContent)(icon, "?")
                            ),
                        ],
                        Note = description,
                        Worth = bag?.Worth ?? "",
                        Price = PriceNow,
                    },
                ],
            }
        );
    }

    /// <summary>
    /// Adds a figure beside the bag. It performs the dance or wears the suit that is certain to be in the bag.
    /// </summary>
    static void AddFigure(SceneObject place, Prize guaranteed)
    {
        const float X = 150;
        if (guaranteed is PopupClaimDancePrize { Dance: var dance })
        {
            var floor = place.Place("dance", new(X, 56));
            floor.Scale = new(1.7f);
            floor.AddChild("cook", cook => DancePicture.Build(cook, dance));
        }
        if (guaranteed is not PopupClaimOutfitPrize { Item: var suit })
            return;
        OutfitPicture.Build(place.Place("suit", new(X, 62)).AddChild("cook"), suit, 130);
        place.SkillsOf([suit], X + 88, 74);
    }

    /// <summary>Null if the bag isn't available now. The popup then only shows what is in it.</summary>
    SalePrice? PriceNow =>
        bag is { CanClaim: true } ? new($"{bag.PriceStamp}", BuyAndGo, "buy the bag")
        : advertBag is { CanBuy: true, prize: { } prize }
            ? new($"{prize.PingsDone}/{prize.pings.FirstOrDefault()?.ping ?? 1}", BuyAndGo, "buy the bag", "advert")
        : null;

    void BuyAndGo()
    {
        Exit();
        onBuy();
    }
}

/// <summary>The hat on lucky bags in the last week of the year, with fireworks around it.</summary>
static class PartyHat
{
    internal static void PutOn(SceneObject bag, float x, float y, float size)
    {
        bag.AddChild("fireworks", static sky => sky.Add<FireworksArea>(), new(x, y));
        bag.Picture("interface/store/party-hat", size, x, y);
    }
}
