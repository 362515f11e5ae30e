namespace Kettlorum.Game.Shop;

/// <summary>
/// A button with the price of the selected clothes or dance. It's only visible if the player doesn't own them yet.
/// </summary>
/// <param name="buy">Called when the player presses the button.</param>
sealed class PriceButton(Action buy) : Component
{
    const float Height = 46;

    /// <summary>The label with the price. Null while there is nothing to buy.</summary>
    internal Label? Text { get; private set; }

    internal void Show(CurrencySTO price)
    {
        Hide();
        Object
            .Box()
            .Button($"{price.value:N0}", buy, icon: CurrencyIcons.Of(price.currency_id), height: Height)
            .Named("buy")
            .Get(out Label text);
        Text = text;
    }

    internal void Hide()
    {
        Object.DestroyChildren();
        Text = null;
    }
}
