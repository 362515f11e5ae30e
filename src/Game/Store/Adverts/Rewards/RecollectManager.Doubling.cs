namespace Kettlorum.Game.Economy;

/// <remarks>This file lets the player double the contents of the chests by watching an advert.</remarks>
public sealed partial class RecollectManager
{
    const string DoubleRewardAd = "RewardAdsDoubleChest";

    /// <summary>
    /// True once the player has been offered the advert when they opened a chest. That happens only once after each
    /// start of the game.
    /// </summary>
    public bool show_double_reward;

    const int Week = 604_800;

    readonly Moment lastAutomaticOffer = new("double_chest_offered", Moment.LongAgo);

    /// <summary>
    /// True for a week after the advert was offered without the player opening a chest. Otherwise, they might have to
    /// decline it every day.
    /// </summary>
    public bool auto_show_double_reward
    {
        get => lastAutomaticOffer.SecondsLeft(Week) > 0;
        set => lastAutomaticOffer.Start = value ? TimeUtils.GetTimerEpoch() : Moment.LongAgo;
    }

    readonly Moment lastRefusal = new("double_chest_refused", Moment.LongAgo);

    /// <summary>
    /// Records that the player has declined the advert. For a week, they aren't asked again when they open a chest.
    /// </summary>
    internal void NoteRefusal() => lastRefusal.SetToNow();

    public bool CanShowDoubleReward() => !show_double_reward && lastRefusal.SecondsLeft(Week) == 0 && CanDouble();

    public bool CanAutoShowDoubleReward() => !auto_show_double_reward && CanDouble();

    /// <summary>
    /// Returns true if there is an advert, the player may still watch one today, and there is something in the chests.
    /// </summary>
    bool CanDouble() =>
        PrizeManager.instance.GetPrize(PrizeId.RewardAdsDoubleChest) is { CanClaim: true }
        && AdsManager.instance.CanReward(DoubleRewardAd, track: true)
        && CanCollectAny();
}
