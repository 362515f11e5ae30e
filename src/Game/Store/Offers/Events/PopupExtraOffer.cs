namespace Kettlorum.Game;

/// <summary>A parcel from afar, unpacked: each thing on a card of its own, clothes to be looked at.</summary>
public sealed class PopupExtraOffer : PopupOffer
{
    const int Columns = 5;

    static readonly Vector2 card = new(98, 96);

    ExtraOfferDTO? extra_offer;
    PurchaseManager.OfferDTO3? variant;
    TimeSign? timerText;

    /// <param name="extra_offer">The parcel.</param>
    /// <param name="variant_index">At which price.</param>
    public void SetData(ExtraOfferDTO extra_offer, int variant_index) => (this.extra_offer, variant) = (extra_offer, extra_offer.GetVariant(variant_index));

    protected override void Fill()
    {
        if (extra_offer is not { } parcel || variant is not { } goods) return;
        var buy = Price(goods) with { Buy = () => Buy(goods.pid, parcel.bundle_id, new Parameters().AddString(ExtraOfferManager.P_ID, parcel.id)) };
        Object.Popup(920, 460, new(0, -25)).Ribbon("txt_title_special_offer").Close(() => OnClick("close")).Foot(foot => Foot(foot, 236, buy)).Piece("room", 0, 0, room =>
        {
            Shelf(room, 872, -137);
            room.Picture(goods.icon_id, 190, -320, -32);
            room.Read(new(goods.loc_title), 20, -320, 92);
            room.Box().TimeLeft("", width: 170).Keep(out timerText).At(20, 118);
            room.Read($"{Percent(goods.offer)} {new Words(goods.offer > 1 ? "offer_value" : "txt_off")}", 18, 220, 118);
            Cards(room, goods);
        }).At(0, 0);
    }

    /// <summary>Two rows at most are as large as they can be; more shrink.</summary>
    static void Cards(SceneObject room, PurchaseManager.OfferDTO3 goods)
    {
        List<Template> cards =
        [
            .. goods.outfits.Where(static piece => piece.OutfitNames.Count > 0).Select(static piece => (Template)(place => Wear(place, piece))),
            .. Goods.Of(goods).Skip(goods.outfits.Exists(static piece => piece.OutfitNames.Count > 0) ? 1 : 0).Select(static thing => (Template)(place =>
            {
                place.Picture(thing.Icon, 46, 0, 12);
                place.Read($"{thing.Text}", 19, 0, -28);
            })),
        ];
        var rows = (cards.Count + Columns - 1) / Columns;
        var (columns, scale) = ((cards.Count + rows - 1) / rows, 1 - .125f * Math.Max(rows - 2, 0));
        for (var i = 0; i < cards.Count; i++)
        {
            var place = room.Nine("row", card.X, card.Y).Object;
            place.Scale = new(scale);
            place.Position = new Vector2(120, -18) + (new Vector2(i % columns, -(i / columns)) - new Vector2((columns - 1) / 2f, -(rows - 1) / 2f)) * (card + new Vector2(10, 8)) * scale;
            cards[i](place);
        }
    }

    static void Wear(SceneObject place, PurchaseManager.OutfitPrize piece)
    {
        if (OutfitManager.instance.GetItem(piece.OutfitId)?.GetSelection(piece.OutfitNames[0]) is { } item) OutfitPicture.Build(place.Child("cook"), item, card.Y);
    }

    protected override void OnTick() => timerText?.Show(Left(extra_offer?.GetETA() ?? 0), isLow: false);
}
