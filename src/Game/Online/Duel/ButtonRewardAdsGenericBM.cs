namespace Kettlorum.Game.Online;

/// <summary>
/// The advert button beside the prize of a duel. Watching the advert also earns points for the ranking.
/// </summary>
public sealed class ButtonRewardAdsGenericBM : ButtonRewardAdsGeneric
{
    protected override void OnRewardClaimed() => VS_SaveSystem.instance.SaveScoreAds($"{LevelManager.instance.Stage}");
}
