namespace Kettlorum.Game;

/// <remarks>
/// What is won is the player's from the moment in which he is to see it. The claim only lets it fly to its bar, so nothing is lost when the
/// game ends before.
/// </remarks>
public sealed partial class PopupClaimPrizeDTO
{
    /// <summary>Hands out what counts as money or stock, once. The bars do not show it before it has flown there.</summary>
    public void Pay()
    {
        if (!EmitShoudPay) return;
        EmitShoudPay = false;
        foreach (var piece in Pieces_currency) BalanceManager.instance.AddCurrency(piece.currency_id, piece.value, piece.tag, update: false);
        foreach (var piece in Pieces_unlimited) BalanceManager.instance.ApplyUnlimited(piece, TrackingAnalManager.SOURCE_FREE);
        foreach (var piece in Pieces_gacha_spin) GachaManager.instance.AddFreeSpins(piece);
        foreach (var piece in Pieces_powerup) PowerUpManager.instance.GetPowerUp(piece.id)?.AddStock(piece.quantity, save: true, piece.tracking_tag);
    }

    /// <summary>Hands out all that one popup would show: there is none.</summary>
    void GiveUnseen()
    {
        Pay();
        var refunds = Pieces_outfit.Select(OutfitManager.instance.Win).Concat(Pieces_dance.Select(DanceManager.instance.Win)).OfType<CurrencySTO>().ToList();
        foreach (var piece in Pieces_currency.Concat(refunds)) BalanceManager.instance.UpdateCurrency(piece.currency_id);
    }

    /// <summary>Later popups only show as well.</summary>
    void TakeWhatComesLater()
    {
        var machine = GachaManager.instance;
        keychains.AddRange(Pieces_keychain.Select(piece => machine.GetItem(piece.keychain_id)?.GetSelection(piece.selection_id)).OfType<GachaLevelDTO>().Select(machine.Win));
        OpenBag();
    }

    /// <summary>The first lucky bag counts for all.</summary>
    void OpenBag()
    {
        if (bag is not null || Pieces_fukus.FindIndex(static id => id.Length > 0) is not (>= 0 and var i)) return;
        var offer = PurchaseManager.instance.FindOffer2(Pieces_fukus[i]);
        var budget = Pieces_fukus_budgets.ElementAtOrDefault(i);
        bag = new()
        {
            loc_title = loc_title, GeneralPopupId = PopupId.ClaimPrizePack, EmitShoudPay = false,
            ChestType = PopupClaimPrizePack.DideruType.DideruFromIconId(offer?.icon_id ?? ""),
        };
        var contents = offer is null ? new Fukubukuro(1, Fukubukuro.ads_preset, BagTag) : new Fukubukuro(budget == 0 ? offer.value_offer_budget : budget, Fukubukuro.iap_preset, BagTag);
        contents.GetPurchasePrizes(bag, BagTag, "");
    }

    const string BagTag = "source_subfuku";
}
