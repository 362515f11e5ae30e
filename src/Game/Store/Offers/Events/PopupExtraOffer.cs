namespace Kettlorum.Game.Store;

/// <summary>Sells an extra offer. Shows its contents one by one, and clothes on a figure.</summary>
public sealed class PopupExtraOffer : PopupOffer
{
    ExtraOfferDTO? extra_offer;
    PurchaseManager.OfferDTO3? variant;
    TimeSign? timerText;

    /// <param name="variant_index">The variant, which determines the price.</param>
    public void SetData(ExtraOfferDTO extra_offer, int variant_index)
    {
        this.extra_offer = extra_offer;
        variant = extra_offer.GetVariant(variant_index);
    }

    protected override void Fill()
    {
        if (extra_offer is not { } offer || variant is not { } bundle)
            return;
        var buy = Price(bundle) with
        {
            Buy = () => Buy(bundle.pid, offer.bundle_id, new Parameters().AddString(ExtraOfferManager.P_ID, offer.id)),
        };
        var look = ExtraOfferManager.instance.bundle_resources;
        var hasTitle = look is { localization_file.Length: > 0 };
        var isNamed = LocalizationManager.instance.Has(bundle.loc_title);
        Window(
            new Words(hasTitle || isNamed ? bundle.loc_title : "txt_title_special_offer"),
            new()
            {
                Wall = "post",
                WareHeight = 64,
                Goods =
                [
                    new(look?.popup_banner ?? bundle.icon_id)
                    {
                        Wares =
                        [
                            .. Pictures(bundle),
                            .. Goods
                                .Of(bundle, static names => names.Count != 1)
                                .Select(static content => (OfferContent)content),
                        ],
                        Worth = bundle.Worth,
                        Price = buy,
                    },
                ],
                Signs = signs => signs.TimeLeft("", width: SignWidth).Get(out timerText).At(SignWidth / 2, 0),
            }
        );
    }

    /// <summary>Shows a picture of everything that isn't chosen at random.</summary>
    static IEnumerable<OfferContent> Pictures(PurchaseManager.OfferDTO3 bundle)
    {
        foreach (var piece in bundle.outfits)
            if (
                piece.OutfitNames is [var name]
                && OutfitManager.instance.GetItem(piece.OutfitId)?.GetSelection(name) is { } item
            )
                yield return new((place, room) => OutfitPicture.Frame(place, item, room), "1");
        foreach (var piece in bundle.dances)
            if (piece.danceNames is [var name] && DanceManager.instance.Dances.GetSelection(name) is { } dance)
                yield return new(
                    (place, room) => AddScaled(place, room, cook => DancePicture.Build(cook, dance, isStill: true)),
                    "1"
                );
        foreach (var piece in bundle.keychains)
            if (
                piece.keychainNames is [var name]
                && GachaManager.instance.GetItem(piece.catId)?.GetSelection(name) is { } item
            )
                yield return new(
                    (place, room) => KeychainPicture.Build(place.AddChild("keychain"), item, room / 130),
                    "1"
                );
    }

    static void AddScaled(SceneObject place, float room, Template build)
    {
        var scaled = place.AddChild("small");
        scaled.Scale = new(room / 88);
        scaled.AddChild("cook", build);
    }

    protected override void OnTick() => timerText?.Show(FormatTimeLeft(extra_offer?.GetETA() ?? 0), isLow: false);
}
