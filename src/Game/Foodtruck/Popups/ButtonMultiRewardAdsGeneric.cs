namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// A button for an advert that pays several rewards, used after a day on the road. Fuel that the player earns with it
/// also counts for the ranking.
/// </summary>
public sealed class ButtonMultiRewardAdsGeneric : ButtonRewardAdsGeneric
{
    public ButtonMultiRewardAdsGeneric() => AD_ZONE = "multi_rewards_ads_generic";

    private protected override float Width => 190;

    public void SetData(IEnumerable<CurrencySTO> new_prizes) => Currencies = [.. new_prizes];

    protected override void OnRewardClaimed()
    {
        var fuel = (int)
            Currencies.Where(static sum => sum.currency_id == CurrencyId.FuelFTR).Sum(static sum => sum.value);
        if (fuel <= 0)
            return;
        FoodtruckProgressController.instance.AddFuelCollection(fuel);
        FTR_SaveSystem.instance.SaveScoreAds(fuel);
    }
}
