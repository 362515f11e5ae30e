namespace Kettlorum.Game;

/// <summary>What is always in a lucky bag, what may be in it, and what all of that is worth, before anybody buys it.</summary>
public sealed class PopupDideruChestPreview : PopupOffer
{
    static readonly string[] maybe = ["spice-jar", "coin", "ticket", "ingredients", "decoration-ticket", "interface/prize/outfit"], maybeForAdvert = ["spice-jar", "coin", "ticket"];

    /// <summary>One of these.</summary>
    PurchaseManager.OfferDTO2? bag;

    /// <inheritdoc cref="bag"/>
    AdsPurchaseManager.ItemDTO? look;

    Action buy = static () => { };

    /// <param name="bag">For money.</param>
    /// <param name="look">For some looks at adverts.</param>
    /// <param name="buy">What its place on the shelf does at a press.</param>
    internal void SetData(PurchaseManager.OfferDTO2? bag, AdsPurchaseManager.ItemDTO? look, Action buy) => (this.bag, this.look, this.buy) = (bag, look, buy);

    int Gems => bag?.GetValueOfferInGems() ?? look?.GetValueOfferInGems() ?? 0;

    protected override void Fill()
    {
        var chest = bag is null ? PopupClaimPrizePack.DideruType.Blue : PopupClaimPrizePack.DideruType.DideruFromIconId(bag.icon_id);
        Object.Popup(Width, Height, new(0, -25)).Ribbon(bag is null ? new Words("product_fukuads") : $"{bag.Title}").Close(() => OnClick("close")).Foot(foot => Foot(foot, 236, [.. Prices()])).Piece("room", 0, 0, room =>
        {
            Shelf(room, 812);
            room.Picture(Pieces.Kit + "halo", 300, -236, -16);
            room.Picture("interface/prize/" + PrizeChest.Bags[chest].Closed, 190, -236, -20);
            if (bag is { IsFromNewYear: true }) PartyHat.PutOn(room, -236, 74, 74);
            Always(room);
            Maybe(room);
            Tell(room);
        }).At(0, 0);
    }

    /// <summary>None for a bag that is not there now: then the window only tells.</summary>
    IEnumerable<SalePrice> Prices()
    {
        if (bag is { CanClaim: true }) yield return new($"{bag.PriceStamp}", BuyAndGo, "buy the bag");
        else if (look is { CanBuy: true, prize: { } prize }) yield return new($"{prize.PingsDone}/{prize.pings.FirstOrDefault()?.ping ?? 1}", BuyAndGo, "buy the bag", "advert");
    }

    void BuyAndGo()
    {
        Exit();
        buy();
    }

    void Always(SceneObject room)
    {
        room.Display("bag_always", 20, -30, 104, align: 0);
        room.Picture("gem", 40, 130, 104);
        room.Display($"1 – {Gems}", 24, 158, 104, align: 0);
    }

    void Maybe(SceneObject room)
    {
        room.Display("bag_maybe", 20, -30, 44, align: 0);
        foreach (var (i, icon) in (bag is null ? maybeForAdvert : maybe).Index()) room.Picture(icon, 44, 130 + i % 3 * 74, 44 - i / 3 * 54);
    }

    void Tell(SceneObject room)
    {
        var said = bag is null ? new Words("frap_prvw_ads_desc1") : new Words("frap_prvw_desc1", ("[0]", $"{bag.OldPriceStamp}"));
        if (bag?.Guaranteed is { } sure)
        {
            said = new(sure is PopupClaimDancePrize ? "nysale21_purple_desc" : "nysale21_orange_desc", new LocalizationReplaceDTO[] { new("{{", "<color=brown>"), new("}}", "</color>") });
            if (sure is PopupClaimOutfitPrize) OutfitPicture.Build(room.Place("suit", new(356, 30)).Child("cook"), OutfitManager.instance.GetItemSelection(PurchaseManager.OfferDTO2.SuitOfTheYear)!, 150);
        }
        var label = room.Read(said, 18, 130, bag is null ? -30 : -82);
        (label.MostWidth, label.Wraps) = (400, true);
    }
}

/// <summary>For the last week of the year. There are fireworks around it.</summary>
static class PartyHat
{
    internal static void PutOn(SceneObject bag, float x, float y, float size)
    {
        bag.Child("fireworks", static sky => sky.Add<FireworksArea>(), new(x, y));
        bag.Picture("interface/store/party-hat", size, x, y);
    }
}
