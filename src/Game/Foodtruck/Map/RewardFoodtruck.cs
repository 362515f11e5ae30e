namespace Kettlorum.Game.Foodtruck;

/// <summary>Whoever wins a day elsewhere while a tour is on finds something for his truck beside the result. It is his when he sees it.</summary>
/// <param name="id">What for.</param>
/// <param name="currencyId">What it is paid in.</param>
public sealed class RewardFoodtruck(RewardMinigameCD id, CurrencyId currencyId) : RewardModLevels
{
    const float FadeSeconds = .2f;

    /// <summary>Null when there is none.</summary>
    Prize? won;

    protected override void Created()
    {
        container = Object.Child("truck");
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
        if (!isActive || won is not null)
            return;
        won = new PopupClaimCurrencyPrize(
            new(currencyId, GameConfigFoodtruck.GetRewardCompleteLevelMerge(id), TrackingAnalManager.SOURCE_PLAY_TARGET)
        );
        won.Give();
        SaveManager.instance.Save(saveCloud: false, "truck-reward");
    }

    public override void ClaimReward(string tag)
    {
        if (!isActive)
            return;
        isActive = false;
        won?.Fly(container.WorldPosition);
        container.ScaleTo(0, FadeSeconds).By(Ease.InBack).Real().Then(() => container.Active = false);
    }

    protected override void Destroyed() => won?.Settle();
}
