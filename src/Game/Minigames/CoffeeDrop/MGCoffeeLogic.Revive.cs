namespace Kettlorum.Game.Minigames;

/// <remarks>Once in a game, whoever has no chips left may have some more for an advert.</remarks>
public sealed partial class MGCoffeeLogic
{
    /// <summary>More chips may still be offered, which happens once in a game.</summary>
    public bool can_revive = true;

    /// <summary>Null while there is no offer.</summary>
    public PopupRewardMoreLives? popup_revive { get; private set; }

    /// <summary>Chips that are offered.</summary>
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
            GameStop(""); // Nobody will ever answer.
            return;
        }
        popup_revive.SetData(revived);
        popup_revive.onClose += OnClosePopupRevive;
    }

    /// <param name="payoff">The advert was seen.</param>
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
