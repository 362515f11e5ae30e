namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Shows hearts for the food truck beside the result of a day or duel that the player won outside the truck.
/// </summary>
/// <param name="id">What the hearts are for.</param>
/// <param name="hearts">The hearts, which the player already has, or null if there are none.</param>
public sealed class RewardFoodtruck(RewardMinigameCD id, Prize? hearts) : RewardModLevels
{
    const float FadeSeconds = .2f;

    /// <summary>
    /// The hearts as a prize, or null if the truck is locked or no tour is on. The caller has to give them, together
    /// with everything else that was won.
    /// </summary>
    internal static Prize? Of(RewardMinigameCD id) =>
        GameConfigFoodtruck.ThresholdPlayFTR() && FoodtruckEventController.instance.HasRemoteEventConfig()
            ? new PopupClaimCurrencyPrize(
                new(
                    CurrencyId.EnergyFTR,
                    GameConfigFoodtruck.GetRewardCompleteLevelMerge(id),
                    TrackingAnalManager.SOURCE_PLAY_TARGET
                )
            )
            : null;

    protected override void Created()
    {
        container = Object.AddChild("truck");
        var tag = container.Nine("row", 128, 54).Object;
        tag.Read($"+{GameConfigFoodtruck.GetRewardCompleteLevelMerge(id)}", 24, -28, 3);
        tag.Picture(CurrencyIcons.Of(CurrencyId.EnergyFTR), 38, 24, 3);
        container.Active = false;
    }

    protected override void CheckActive(bool aditionalCondition) =>
        container.Active = isActive = aditionalCondition && hearts is not null;

    public override void ClaimReward(string tag)
    {
        if (!isActive)
            return;
        isActive = false;
        hearts?.Fly(container.WorldPosition);
        container.ScaleTo(0, FadeSeconds).WithEase(Ease.InBack).InRealTime().Then(() => container.Active = false);
    }
}
