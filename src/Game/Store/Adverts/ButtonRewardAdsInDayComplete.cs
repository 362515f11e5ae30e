namespace Kettlorum.Game;

/// <summary>Pays the reward of a day's first star once more, for an advert. So far there are no such adverts, and it is not seen.</summary>
public sealed class ButtonRewardAdsInDayComplete : Component
{
    /// <summary>The goal that was reached.</summary>
    public void Present(BriefTargetItem item) { }
}
