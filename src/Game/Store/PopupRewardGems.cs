namespace Kettlorum.Game;

/// <summary>Offers gems for watching an advert. So far there are none.</summary>
public sealed class PopupRewardGems : UiPopup
{
    /// <param name="prize">What is given.</param>
    /// <param name="isDemand">The player was short of them just now.</param>
    public void Init(PrizeManager.PrizeDTO prize, bool isDemand) { }
}
