namespace Kettlorum.Game;

/// <summary>The advert beside the prize of a duel. The ranking hears of it.</summary>
public sealed class ButtonRewardAdsGenericBM : ButtonRewardAdsGeneric
{
    protected override void OnRewardClaimed()
    {
        var cafe = $"{LevelManager.instance.Stage}";
        SaveManager.instance.SaveAndTell("duel advert", () => VS_SaveSystem.instance.SaveScoreAds(cafe));
    }
}
