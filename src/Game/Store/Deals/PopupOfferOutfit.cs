namespace Kettlorum.Game;

/// <summary>A complete look, before the mirror: who buys it has it on.</summary>
public sealed class PopupOfferOutfit : PopupSpecialItem
{
    /// <summary>Gems that come with it, for each of the product's worth.</summary>
    const float GemsPerValue = 5;

    protected override void Fill()
    {
        if (Item is not { } item) return;
        var looks = OutfitCatalogManager.instance;
        if (Deal?.parameters is { } wish) looks.SetOffer(wish.GetString("name"), Enum.TryParse<GenderId>(wish.GetString("gender"), out var gender) ? gender : GenderId.Male);
        Window("outfit_offer_title", 900, 460, item).Piece("room", 0, 0, room =>
        {
            room.Picture("interface/store/mirror", 210, -290, 0);
            Dress(room.Place("cook", new(-290, -92)), looks.Gender == GenderId.Male, looks.GetPieces());
            foreach (var (i, piece) in looks.GetPieces().Take(4).Index()) Piece(room.Nine("row", 110, 120, -70 + i * 124, 60).Object, piece);
            var gems = room.Line(8);
            gems.Position = new(116, -46);
            gems.Picture("gem", 34);
            gems.Read(new("outfit_offer_gems", ("[0]", $"{Numbers.Text(item.value * GemsPerValue)}")), 20);
            Discount(room, 60, -96);
        }).At(0, 0);
    }

    static void Dress(SceneObject cook, bool isBoy, List<OutfitCatalogManager.OutfitOfferPieceDTO> pieces)
    {
        cook.Scale = new(1.7f);
        var model = cook.Add(new Puppet(isBoy ? "boy" : "girl") { HasShadow = false });
        foreach (var piece in pieces)
            if (OutfitManager.instance.GetItem(piece.outfit_id)?.GetSelection(piece.selection_id) is { } item) model.Wear(item.wear);
        model.Play("wave");
    }

    static void Piece(SceneObject card, OutfitCatalogManager.OutfitOfferPieceDTO piece)
    {
        if (OutfitManager.instance.GetItem(piece.outfit_id)?.GetSelection(piece.selection_id) is { } item) OutfitPicture.Build(card.Child("picture"), item, 116);
    }

    private protected override bool IsReadyToBuy() => OutfitCatalogManager.instance.SaveOffer();
}

/// <summary>All decorations of a cafe at once, before the same mirror.</summary>
public sealed class PopupOfferMaxBeauty : PopupSpecialItem
{
    protected override void Fill()
    {
        if (Item is not { } item) return;
        var cafe = MapTable.Read().SelectMany(static map => map.Pages).SelectMany(static page => page.Cafes).FirstOrDefault(static cafe => cafe.Stage == LevelManager.instance.Stage);
        Window("outfit_offer_title", 900, 460, item).Piece("room", 0, 0, room =>
        {
            room.Picture("interface/store/mirror", 210, -290, 0);
            if (cafe is not null) room.Picture(cafe.Picture, 150, -290, 20);
            room.Picture("decoration-ticket", 120, 90, 40);
            Discount(room, 60, -96);
        }).At(0, 0);
    }
}
