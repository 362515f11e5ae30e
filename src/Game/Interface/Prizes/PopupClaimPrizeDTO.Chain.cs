namespace Kettlorum.Game;

/// <remarks>One popup after the other: first all cards together, then each keychain, then the spices, then a lucky bag.</remarks>
public sealed partial class PopupClaimPrizeDTO
{
    const string EventTag = "chest/ad";

    /// <summary>They hang in the album already.</summary>
    List<GachaGame.WonKeychain> keychains = [];

    /// <summary>What was in the lucky bag. Null when there is none.</summary>
    PopupClaimPrizeDTO? bag;

    /// <summary>What the first popup shows.</summary>
    int CardCount =>
        Pieces_outfit.Count + Pieces_currency.Count + Pieces_event.Count + Pieces_event_harvest.Count + Pieces_powerup.Count + Pieces_dance.Count +
        Pieces_unlimited.Count + Pieces_gacha_spin.Count + Pieces_boost_skills.Count + Pieces_prankless_spin.Count + Pieces_Generics.Count;

    /// <summary>One currency or event prize and nothing else.</summary>
    bool IsSingleCurrency =>
        Pieces_currency.Count + Pieces_event.Count + Pieces_event_harvest.Count == 1 &&
        CardCount + Pieces_species.Count + Pieces_keychain.Count + Pieces_fukus.Count == 1;

    /// <summary>Shows everything, and makes it the player's.</summary>
    /// <param name="onPopupShowing">Gets the first popup, to add to its <see cref="IPopupClaimCallback.onClaim"/>; null when none opens, and all is over.</param>
    /// <param name="save_on_cloud">The claim also writes the cloud copy.</param>
    internal void Show(Action<IPopupClaimCallback?> onPopupShowing, bool save_on_cloud)
    {
        MergeByCurrency();
        TakeWhatComesLater();
        if (IsSingleCurrency && GetSingleEmitPos() is { } start)
        {
            FlyFrom(start);
            onPopupShowing(null);
        }
        else if (CardCount > 0)
            Open<PopupClaimPrize>(GeneralPopupId, popup => popup.SetData(this, save_on_cloud), Rest(keychains, Pieces_species), onPopupShowing, save_on_cloud, GiveUnseen);
        else if (keychains is [var first, .. var others])
            Open<PopupGachaClaimPrize>(PopupId.ClaimGacha, popup => popup.SetData(first, save_on_cloud), Rest(others, Pieces_species), onPopupShowing, save_on_cloud);
        else if (Pieces_species.Count > 0)
            Open<PopupClaimSpecies>(PopupId.ClaimSpecies, popup => popup.SetData(Pieces_species, loc_title, save_on_cloud), Rest([], []), onPopupShowing, save_on_cloud);
        else if (bag is not null) bag.Show(onPopupShowing, save_on_cloud);
        else onPopupShowing(null);
    }

    /// <summary>Goes on with the chain: who waits for the popup before now waits for this one.</summary>
    internal void ShowAfter(IPopupClaimCallback before, bool save_on_cloud) => Show(next =>
    {
        if (next is null) before.onClaim?.Invoke();
        else next.onClaim += before.onClaim;
    }, save_on_cloud);

    /// <summary>Opens a popup and goes on with the rest when it closes; at once where there is no such popup.</summary>
    static void Open<T>(PopupId id, Action<T> fill, PopupClaimPrizeDTO? rest, Action<IPopupClaimCallback?> onPopupShowing, bool save_on_cloud, Action? giveUnseen = null)
        where T : PopupClaimPrize => PopupManager.instance.ShowPopup(id, root =>
    {
        if (root?.Get<T>() is not { } popup)
        {
            giveUnseen?.Invoke();
            (rest ?? new()).Show(onPopupShowing, save_on_cloud);
            return;
        }
        fill(popup);
        popup.SetNext(rest);
        onPopupShowing(popup);
    });

    /// <summary>What is left for the popups to come; null when that is nothing.</summary>
    PopupClaimPrizeDTO? Rest(List<GachaGame.WonKeychain> keychains, List<IngredientManager.IngredientPrizeDTO> species) => keychains.Count + species.Count == 0 && bag is null ? null : new()
    {
        loc_title = loc_title, GeneralPopupId = GeneralPopupId, ChestType = ChestType,
        has_minigame_chest = has_minigame_chest, MinigameChestType = MinigameChestType, keychains = keychains, Pieces_species = species, bag = bag,
    };

    void FlyFrom(Vector2 start)
    {
        foreach (var piece in Pieces_currency) ParticleRewardManager.instance.Emit(piece.currency_id, piece.value, start, piece.tag, EmitShoudPay);
        foreach (var piece in Pieces_event) TokenEventManager.instance.Emit((int)piece.value, start, EventTag);
        foreach (var piece in Pieces_event_harvest) HarvestEventManager.instance.Harvest(piece.value, start, delay: 0, canMulti: true, EventTag, isPay: true);
    }
}
