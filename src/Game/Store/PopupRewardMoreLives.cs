namespace Kettlorum.Game;

/// <summary>Offers more chips in the coffee game for watching an advert. So far there are none.</summary>
public sealed class PopupRewardMoreLives : UiPopup
{
    /// <summary>Tells whether the advert was seen.</summary>
    public event Action<bool>? onClose { add { } remove { } }

    /// <param name="q">How many.</param>
    public void SetData(int q) { }
}
