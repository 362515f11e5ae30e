namespace Kettlorum.Game.Online;

/// <summary>The advert beside the prize of a duel. The ranking hears of it.</summary>
public sealed class ButtonRewardAdsGenericBM : ButtonRewardAdsGeneric
{
    protected override void OnRewardClaimed() => VS_SaveSystem.instance.SaveScoreAds($"{LevelManager.instance.Stage}");
}
