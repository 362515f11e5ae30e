namespace Kettlorum.Game;

/// <summary>Somebody wants to play and has too few tokens. Newcomers are told where these come from; who knows the game may change gems.</summary>
static class TokenShortage
{
    /// <param name="tell">Says where tokens come from.</param>
    /// <param name="newcomerPlays">For so many plays the player is one.</param>
    /// <param name="price">What he cannot pay, and where he reads it.</param>
    /// <param name="gems">What one of the tokens is worth in gems.</param>
    /// <param name="item">What he wants, for the books.</param>
    /// <param name="onConfirm">He has paid with gems what was missing, and has no tokens left.</param>
    internal static void Explain(Action tell, int newcomerPlays, MallerManager.AffordDTO price, float gems, string item, Action onConfirm)
    {
        if (MiniGameManager.instance.GetMiniGamePlays() < newcomerPlays)
        {
            tell();
            return;
        }
        MallerManager.instance.ShowMallerMenu(item, "", [price]);
        PopupManager.instance.ShowPopup(PopupId.PopupExchangeGems, popup => popup?.Get<PopupExchangeBuy>()?.SetData(
            price.curr.value, gems, price.curr.currency_id, "desc_popup_gems", item, onConfirm, forceUpdateBalance: true, TrackingAnalManager.SINK_EVENT));
    }
}
