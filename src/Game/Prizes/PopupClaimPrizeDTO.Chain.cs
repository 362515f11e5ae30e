namespace Kettlorum.Game.Prizes;

/// <remarks>
/// This file first gives the player all prizes, and then opens one popup after another: a chest with most of the cards,
/// a capsule for each keychain, a crate of spices, and a lucky bag.
/// </remarks>
public sealed partial class PopupClaimPrizeDTO
{
    const float PrizeSpacing = 86;

    const string BagTag = "source_subfuku";

    /// <summary>
    /// The contents of the first lucky bag, which also holds any further bags. Null if there is none.
    /// </summary>
    PopupClaimPrizeDTO? bag;

    /// <summary>
    /// Combines prizes of the same kind into one card, even if the player has won them separately. Must be called
    /// before any of them is given, because a combined prize can only be given as a whole.
    /// </summary>
    internal void CombineSimilar()
    {
        List<Prize> combined = [];
        foreach (var prize in Prizes)
        {
            var combinations = combined.ConvertAll(other => other.CombineWith(prize));
            if (combinations.FindIndex(static combination => combination is not null) is >= 0 and var i)
                combined[i] = combinations[i]!;
            else
                combined.Add(prize);
        }
        Prizes.Clear();
        Prizes.AddRange(combined);
    }

    /// <summary>
    /// Gives the player all prizes and saves the game. If you want to show the prizes later, call this now.
    /// </summary>
    internal void Give()
    {
        MergeLists();
        Prizes.RemoveAll(static prize => !prize.TryGive());
        OpenBag();
        SaveManager.instance.Save(saveCloud: false, "prize-won");
    }

    /// <summary>Opens the first lucky bag, and puts the other bags into it.</summary>
    void OpenBag()
    {
        if (bag is not null || Pieces_fukus.FindIndex(static id => id.Length > 0) is not (>= 0 and var i))
            return;
        var offer = PurchaseManager.instance.FindOffer2(Pieces_fukus[i]);
        var budget = Pieces_fukus_budgets.ElementAtOrDefault(i);
        bag = new()
        {
            loc_title = loc_title,
            GeneralPopupId = PopupId.ClaimPrizePack,
            ChestType = PopupClaimPrizePack.DideruType.DideruFromIconId(offer?.icon_id ?? ""),
            Pieces_fukus = Pieces_fukus[(i + 1)..],
            Pieces_fukus_budgets = [.. Pieces_fukus_budgets.Skip(i + 1)],
        };
        var contents = offer is null
            ? new Fukubukuro(budget == 0 ? 1 : budget, Fukubukuro.ads_preset, BagTag)
            : new Fukubukuro(budget == 0 ? offer.value_offer_budget : budget, Fukubukuro.iap_preset, BagTag);
        contents.GetPurchasePrizes(bag, BagTag, "");
        bag.Give();
    }

    bool NeedsNoPopup => bag is null && (Prizes is [{ FliesAlone: true }] || IsInGame && IsAllSpices);
    bool IsAllSpices => Prizes.Count > 0 && Prizes.TrueForAll(static prize => prize is PopupClaimSpeciesPrize);

    /// <summary>Gives the player all prizes, and then shows them.</summary>
    /// <param name="onPopupShowing">
    /// Receives the first popup, so that the caller can add to its <see cref="IPopupClaimCallback.onClaim"/>. Receives
    /// null if no popup opens, because there is nothing left to wait for.
    /// </param>
    /// <param name="save_on_cloud">If true, taking the prizes also saves to the cloud.</param>
    internal void Show(Action<IPopupClaimCallback?> onPopupShowing, bool save_on_cloud)
    {
        Give();
        if (NeedsNoPopup && GetSingleEmitPos() is { } start)
        {
            // The row moves and shrinks so that none of its prizes is outside the window.
            var room = View.Size.X - PrizeSpacing;
            var spacing = Math.Min(PrizeSpacing, room / Prizes.Count);
            var reach = (Prizes.Count - 1) * spacing / 2;
            var left = Math.Clamp(start.X, reach - room / 2, room / 2 - reach) - reach;
            foreach (var (i, prize) in Prizes.Index())
                prize.Fly(start with { X = left + i * spacing });
            onPopupShowing(null);
        }
        else if (Prizes.Count > 0)
            Open(onPopupShowing, save_on_cloud);
        else if (bag is not null)
            bag.Show(onPopupShowing, save_on_cloud);
        else
            onPopupShowing(null);
    }

    /// <summary>
    /// Continues the chain: the next popup takes over the callback of the previous one. If there is no next popup, the
    /// callback is called immediately.
    /// </summary>
    internal void ShowAfter(IPopupClaimCallback previous, bool save_on_cloud) =>
        Show(
            next =>
            {
                if (next is null)
                    previous.onClaim?.Invoke();
                else
                    next.onClaim += previous.onClaim;
            },
            save_on_cloud
        );

    /// <summary>
    /// Opens a popup for the prizes that come out of the same container, such as a chest or a crate. The others are
    /// left for the next popup. If this popup can't be opened, the next one opens immediately.
    /// </summary>
    void Open(Action<IPopupClaimCallback?> onPopupShowing, bool save_on_cloud)
    {
        // The capsule machine puts all prizes into a single capsule.
        var isOneCapsule = GeneralPopupId == PopupId.ClaimGacha;
        var vessel = isOneCapsule ? PrizeVessel.Chest : Prizes.Min(static prize => prize.Vessel);
        var shown = Prizes.FindAll(prize => isOneCapsule || prize.Vessel == vessel);
        if (vessel == PrizeVessel.Capsule)
            shown = shown[..1];
        var remaining = RemainingPrizes(Prizes.FindAll(prize => !shown.Contains(prize)));
        PopupManager.instance.ShowPopup(
            PopupOf(vessel),
            root =>
            {
                if (root?.Get<PopupClaimPrize>() is not { } popup)
                {
                    foreach (var prize in shown)
                        prize.UpdateBarAtOnce();
                    (remaining ?? new()).Show(onPopupShowing, save_on_cloud);
                    return;
                }
                popup.SetData(shown, this, save_on_cloud);
                popup.SetNext(remaining);
                onPopupShowing(popup);
            }
        );
    }

    /// <summary>Updates the bars without an animation, for prizes that will never be shown.</summary>
    internal void UpdateBarsAtOnce()
    {
        foreach (var prize in Prizes)
            prize.UpdateBarAtOnce();
        bag?.UpdateBarsAtOnce();
    }

    PopupId PopupOf(PrizeVessel vessel) =>
        vessel switch
        {
            PrizeVessel.Capsule => PopupId.ClaimGacha,
            PrizeVessel.Crate => PopupId.ClaimSpecies,
            _ => GeneralPopupId,
        };

    /// <summary>The prizes for the popups that follow, or null if there are none.</summary>
    PopupClaimPrizeDTO? RemainingPrizes(List<Prize> prizes) =>
        prizes.Count == 0 && bag is null
            ? null
            : new()
            {
                loc_title = loc_title,
                GeneralPopupId = GeneralPopupId,
                ChestType = ChestType,
                has_minigame_chest = has_minigame_chest,
                MinigameChestType = MinigameChestType,
                Container = Container,
                Prizes = prizes,
                bag = bag,
            };
}
