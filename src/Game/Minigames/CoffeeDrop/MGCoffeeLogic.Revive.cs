namespace Kettlorum.Game.Minigames;

/// <remarks>
/// This part offers the player more chips for watching an advert when they have none left, once per game.
/// </remarks>
public sealed partial class MGCoffeeLogic
{
    /// <summary>True until the player has run out of chips once. More chips are only offered at that moment.</summary>
    public bool can_revive = true;

    /// <summary>The popup that offers more chips, or null while there is none.</summary>
    public PopupRewardMoreLives? popup_revive { get; private set; }

    /// <summary>The number of chips in the offer.</summary>
    int revived;

    bool TryOfferRevive()
    {
        if (!can_revive)
            return false;
        can_revive = false;
        if (!AdsManager.instance.CanReward($"{PrizeId.RewardMinigameMoreLives}"))
            return false;
        revived = PrizeManager.instance.GetPrize(PrizeId.RewardMinigameMoreLives)?.reward_parameters is [var more, ..]
            ? more
            : 0;
        PopupManager.instance.ShowPopup(PopupId.RewardLife, OnOffered);
        return true;
    }

    void OnOffered(SceneObject? popup)
    {
        popup_revive = popup?.Get<PopupRewardMoreLives>();
        if (popup_revive is null)
        {
            GameStop(""); // Without the popup, no chips can be offered.
            return;
        }
        popup_revive.SetData(revived);
        popup_revive.onClose += OnClosePopupRevive;
    }

    /// <param name="payoff">If true, the player has watched the advert.</param>
    public void OnClosePopupRevive(bool payoff)
    {
        popup_revive?.onClose -= OnClosePopupRevive;
        popup_revive = null;
        if (!payoff)
        {
            GameStop("");
            return;
        }
        SubstractTrackCurrent(Lives, revived);
        UpdateLives();
        After(1, Reload);
        MissionCount.WatchAdsMinigameLife.Add(1);
        SoundManager.instance.PlayFx("coin-cash");
    }
}
