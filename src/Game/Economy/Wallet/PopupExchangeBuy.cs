namespace Kettlorum.Game;

/// <summary>Covers with gems what is missing of another currency. So far nobody changes money.</summary>
public sealed class PopupExchangeBuy : UiPopup
{
    /// <param name="real_cost">The whole price.</param>
    /// <param name="exchange_gems_value">What one of the currency is worth in gems.</param>
    /// <param name="currencyId">What is missing.</param>
    /// <param name="id_title_identifier">Says so.</param>
    /// <param name="track_item_name">For the books.</param>
    /// <param name="onConfirm">When it is paid and the popup has gone.</param>
    /// <param name="forceUpdateBalance">Takes all that there is, in place of adding what is missing.</param>
    /// <param name="tracking_tag">For the books.</param>
    public void SetData(
        float real_cost, float exchange_gems_value, CurrencyId currencyId, string id_title_identifier, string track_item_name, Action onConfirm,
        bool forceUpdateBalance, string tracking_tag) { }
}
