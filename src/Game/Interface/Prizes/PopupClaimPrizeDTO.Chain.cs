namespace Kettlorum.Game;

/// <remarks>One popup after the other: first all cards together, then each keychain, then the spices, then a lucky bag.</remarks>
public sealed partial class PopupClaimPrizeDTO
{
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
        if (IsSingleCurrency && GetSingleEmitPos() is { } start) FlyFrom(start);
        else if (CardCount > 0)
        {
            ShowCards(onPopupShowing, save_on_cloud);
            return;
        }
        onPopupShowing(null);
    }

    void ShowCards(Action<IPopupClaimCallback?> onPopupShowing, bool save_on_cloud) => PopupManager.instance.ShowPopup(GeneralPopupId, root =>
    {
        if (root?.Get<PopupClaimPrize>() is { } popup)
        {
            popup.SetData(this, save_on_cloud);
            onPopupShowing(popup);
            return;
        }
        GiveUnseen();
        onPopupShowing(null);
    });

    void FlyFrom(Vector2 start)
    {
        foreach (var piece in Pieces_currency) ParticleRewardManager.instance.Emit(piece.currency_id, piece.value, start, piece.tag, EmitShoudPay);
        foreach (var piece in Pieces_event) TokenEventManager.instance.Emit((int)piece.value, start, EventTag);
        foreach (var piece in Pieces_event_harvest) HarvestEventManager.instance.Harvest(piece.value, start, delay: 0, canMulti: true, EventTag, isPay: true);
    }

    const string EventTag = "chest/ad";
}
