namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Shows a reward for the food truck beside the result of a day or duel that the player won outside the truck. Such
/// rewards exist only while a tour is on, and have already been given to the player when they are shown.
/// </summary>
/// <param name="id">What the reward is for.</param>
public sealed class RewardFoodtruck(RewardMinigameCD id, CurrencyId currencyId) : RewardModLevels
{
    const float FadeSeconds = .2f;

    /// <summary>The reward, or null if there is none.</summary>
    Prize? prize;

    protected override void Created()
    {
        container = Object.AddChild("truck");
        var tag = container.Nine("row", 128, 54).Object;
        tag.Read($"+{GameConfigFoodtruck.GetRewardCompleteLevelMerge(id)}", 24, -28, 3);
        tag.Picture(CurrencyIcons.Of(currencyId), 38, 24, 3);
        container.Active = false;
    }

    protected override void CheckActive(bool aditionalCondition)
    {
        container.Active = isActive =
            aditionalCondition
            && GameConfigFoodtruck.ThresholdPlayFTR()
            && FoodtruckEventController.instance.HasRemoteEventConfig();
        if (!isActive || prize is not null)
            return;
        prize = new PopupClaimCurrencyPrize(
            new(currencyId, GameConfigFoodtruck.GetRewardCompleteLevelMerge(id), TrackingAnalManager.SOURCE_PLAY_TARGET)
        );
        prize.Give();
        SaveManager.instance.Save(saveCloud: false, "truck-reward");
    }

    public override void ClaimReward(string tag)
    {
        if (!isActive)
            return;
        isActive = false;
        prize?.Fly(container.WorldPosition);
        container.ScaleTo(0, FadeSeconds).WithEase(Ease.InBack).InRealTime().Then(() => container.Active = false);
    }

    protected override void Destroyed() => prize?.UpdateBarAtOnce();
}
