namespace Kettlorum.Game.Prizes;

/// <remarks>
/// All of it is given before anything is shown. Then one popup follows the other: a chest with all cards, a capsule for each keychain, a crate of
/// spices, a lucky bag.
/// </remarks>
public sealed partial class PopupClaimPrizeDTO
{
    const float BesideEachOther = 86;

    const string BagTag = "source_subfuku";

    /// <summary>What was in the lucky bag. Null when there is none.</summary>
    PopupClaimPrizeDTO? bag;

    /// <summary>One card for what is alike, however many cups it comes from. Only before any of it is given.</summary>
    internal void AddUp()
    {
        List<Prize> sums = [];
        foreach (var prize in Prizes)
        {
            var sum = sums.ConvertAll(other => other.With(prize));
            if (sum.FindIndex(static both => both is not null) is >= 0 and var i)
                sums[i] = sum[i]!;
            else
                sums.Add(prize);
        }
        Prizes.Clear();
        Prizes.AddRange(sums);
    }

    /// <summary>Makes all of it the player's, and safe. Whoever shows it later calls this first.</summary>
    internal void Give()
    {
        SortIn();
        foreach (var prize in Prizes)
            prize.Give();
        OpenBag();
        SaveManager.instance.Save(saveCloud: false, "prize-won");
    }

    /// <summary>The first lucky bag is opened, and holds the others.</summary>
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

    bool FliesAlone => bag is null && (Prizes is [{ FliesAlone: true }] || IsInGame && IsAllSpices);
    bool IsAllSpices => Prizes.Count > 0 && Prizes.TrueForAll(static prize => prize is PopupClaimSpeciesPrize);

    /// <summary>Gives everything and shows it.</summary>
    /// <param name="onPopupShowing">Gets the first popup, to add to its <see cref="IPopupClaimCallback.onClaim"/>; null when none opens, and all is over.</param>
    /// <param name="save_on_cloud">The claim also writes the cloud copy.</param>
    internal void Show(Action<IPopupClaimCallback?> onPopupShowing, bool save_on_cloud)
    {
        Give();
        if (FliesAlone && GetSingleEmitPos() is { } start)
        {
            foreach (var (i, prize) in Prizes.Index())
                prize.Fly(start + new Vector2((i - (Prizes.Count - 1) / 2f) * BesideEachOther, 0));
            onPopupShowing(null);
        }
        else if (Prizes.Count > 0)
            Open(onPopupShowing, save_on_cloud);
        else if (bag is not null)
            bag.Show(onPopupShowing, save_on_cloud);
        else
            onPopupShowing(null);
    }

    /// <summary>Goes on with the chain: who waits for the popup before now waits for this one.</summary>
    internal void ShowAfter(IPopupClaimCallback before, bool save_on_cloud) =>
        Show(
            next =>
            {
                if (next is null)
                    before.onClaim?.Invoke();
                else
                    next.onClaim += before.onClaim;
            },
            save_on_cloud
        );

    /// <summary>Opens the next popup and goes on with the rest when it closes; at once where there is no such popup.</summary>
    void Open(Action<IPopupClaimCallback?> onPopupShowing, bool save_on_cloud)
    {
        // The capsule machine puts everything into one capsule.
        var isOneCapsule = GeneralPopupId == PopupId.ClaimGacha;
        var vessel = isOneCapsule ? PrizeVessel.Chest : Prizes.Min(static prize => prize.Vessel);
        var shown = Prizes.FindAll(prize => isOneCapsule || prize.Vessel == vessel);
        if (vessel == PrizeVessel.Capsule)
            shown = shown[..1];
        var rest = Rest(Prizes.FindAll(prize => !shown.Contains(prize)));
        PopupManager.instance.ShowPopup(
            PopupOf(vessel),
            root =>
            {
                if (root?.Get<PopupClaimPrize>() is not { } popup)
                {
                    foreach (var prize in shown)
                        prize.Settle();
                    (rest ?? new()).Show(onPopupShowing, save_on_cloud);
                    return;
                }
                popup.SetData(shown, this, save_on_cloud);
                popup.SetNext(rest);
                onPopupShowing(popup);
            }
        );
    }

    /// <summary>Nobody will see any of it: the bars count it at once.</summary>
    internal void Settle()
    {
        foreach (var prize in Prizes)
            prize.Settle();
        bag?.Settle();
    }

    PopupId PopupOf(PrizeVessel vessel) =>
        vessel switch
        {
            PrizeVessel.Capsule => PopupId.ClaimGacha,
            PrizeVessel.Crate => PopupId.ClaimSpecies,
            _ => GeneralPopupId,
        };

    /// <summary>What is left for the popups to come; null when that is nothing.</summary>
    PopupClaimPrizeDTO? Rest(List<Prize> prizes) =>
        prizes.Count == 0 && bag is null
            ? null
            : new()
            {
                loc_title = loc_title,
                GeneralPopupId = GeneralPopupId,
                ChestType = ChestType,
                has_minigame_chest = has_minigame_chest,
                MinigameChestType = MinigameChestType,
                ComesIn = ComesIn,
                Prizes = prizes,
                bag = bag,
            };
}
