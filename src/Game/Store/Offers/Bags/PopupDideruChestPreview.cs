namespace Kettlorum.Game.Store;

/// <summary>
/// Shows what a lucky bag contains before the player buys it: what is certain, what is possible, and how much all of it
/// is worth.
/// </summary>
public sealed class PopupDideruChestPreview : PopupOffer
{
    static readonly string[] maybe =
    [
        "spice-jar",
        "coin",
        "ticket",
        "ingredients",
        "decoration-ticket",
        "interface/prize/outfit",
    ];
    static readonly string[] maybeForAdvert = ["spice-jar", "coin", "ticket"];

    /// <summary>The bag, if it's sold for money. Null if the player gets it for watching adverts.</summary>
    PurchaseManager.OfferDTO2? bag;

    /// <summary>The bag, if the player gets it for watching adverts. Null if it's sold for money.</summary>
    AdsPurchaseManager.ItemDTO? look;

    Action buy = static () => { };

    /// <param name="bag">The bag, if it's sold for money.</param>
    /// <param name="look">The bag, if the player gets it for watching adverts.</param>
    /// <param name="buy">Called when the player buys the bag. Must do the same as its button in the shop.</param>
    internal void SetData(PurchaseManager.OfferDTO2? bag, AdsPurchaseManager.ItemDTO? look, Action buy)
    {
        this.bag = bag;
        this.look = look;
        this.buy = buy;
    }

    int Gems => bag?.GetValueOfferInGems() ?? look?.GetValueOfferInGems() ?? 0;

    protected override void Fill()
    {
        var chest = bag is null
            ? PopupClaimPrizePack.DideruType.Blue
            : PopupClaimPrizePack.DideruType.DideruFromIconId(bag.icon_id);
        var sure = bag?.Guaranteed;
        var said =
            bag is null ? new Words("frap_prvw_ads_desc1")
            : sure is null ? new Words("")
            : new(
                sure is PopupClaimDancePrize ? "nysale21_purple_desc" : "nysale21_orange_desc",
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
                            if (sure is not null)
                                Model(place, sure);
                        }
                    )
                    {
                        // The amounts are chosen at random after the purchase, so they aren't known yet.
                        Wares =
                        [
                            ("gem", $"1 – {Gems}"),
                            .. (bag is null ? maybeForAdvert : maybe).Select(static icon => (OfferContent)(icon, "?")),
                        ],
                        Note = said,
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
    static void Model(SceneObject place, Prize sure)
    {
        const float X = 150;
        if (sure is PopupClaimDancePrize { Dance: var dance })
        {
            var floor = place.Place("dance", new(X, 56));
            floor.Scale = new(1.7f);
            floor.AddChild("cook", cook => DancePicture.Build(cook, dance));
        }
        if (sure is not PopupClaimOutfitPrize { Item: var suit })
            return;
        OutfitPicture.Build(place.Place("suit", new(X, 62)).AddChild("cook"), suit, 130);
        place.SkillsOf([suit], X + 88, 74);
    }

    /// <summary>Null if the bag isn't available now. The popup then only shows what is in it.</summary>
    SalePrice? PriceNow =>
        bag is { CanClaim: true } ? new($"{bag.PriceStamp}", BuyAndGo, "buy the bag")
        : look is { CanBuy: true, prize: { } prize }
            ? new($"{prize.PingsDone}/{prize.pings.FirstOrDefault()?.ping ?? 1}", BuyAndGo, "buy the bag", "advert")
        : null;

    void BuyAndGo()
    {
        Exit();
        buy();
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
