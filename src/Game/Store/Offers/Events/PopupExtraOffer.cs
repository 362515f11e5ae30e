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
        var look = ExtraOfferManager.instance.bundle_resources;
        var hasTitle = look is { localization_file.Length: > 0 };
        Object.Popup(920, 460, new(0, -25)).Ribbon(new Words(hasTitle ? goods.loc_title : "txt_title_special_offer")).Close(() => OnClick("close")).Foot(foot => Foot(foot, 236, buy)).Piece("room", 0, 0, room =>
        {
            Shelf(room, 872, -137);
            room.Picture(look?.popup_banner ?? goods.icon_id, 190, -320, -32);
            // A parcel whose texts have not come yet has no name.
            if (!hasTitle && LocalizationManager.instance.Has(goods.loc_title)) room.Read(new(goods.loc_title), 20, -320, 92);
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
            .. Pictures(goods),
            .. Goods.Of(goods, static names => names.Count != 1).Select(static thing => (Template)(place =>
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

    /// <summary>What is known by its name can be looked at.</summary>
    static IEnumerable<Template> Pictures(PurchaseManager.OfferDTO3 goods)
    {
        foreach (var piece in goods.outfits)
            if (piece.OutfitNames is [var name] && OutfitManager.instance.GetItem(piece.OutfitId)?.GetSelection(name) is { } item) yield return place => OutfitPicture.Build(place.Child("cook"), item, card.Y);
        foreach (var piece in goods.dances)
            if (piece.danceNames is [var name] && DanceManager.instance.Dances.GetSelection(name) is { } dance) yield return place => DancePicture.Build(place.Child("cook"), dance, isStill: true);
        foreach (var piece in goods.keychains)
            if (piece.keychainNames is [var name] && GachaManager.instance.GetItem(piece.catId)?.GetSelection(name) is { } item) yield return place => KeychainPicture.Build(place.Child("keychain"), item, .66f);
    }

    protected override void OnTick() => timerText?.Show(Left(extra_offer?.GetETA() ?? 0), isLow: false);
}
