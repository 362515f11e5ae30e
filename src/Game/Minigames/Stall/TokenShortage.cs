namespace Kettlorum.Game.Minigames;

/// <summary>Somebody wants to play and has too few tokens. Newcomers are told where these come from; who knows the game may change gems.</summary>
static class TokenShortage
{
    /// <param name="tell">Says where tokens come from.</param>
    /// <param name="newcomerPlays">For so many plays the player is one.</param>
    /// <param name="price">What he cannot pay, and where he reads it.</param>
    /// <param name="gems">What one of the tokens is worth in gems.</param>
    /// <param name="item">What he wants, for the books.</param>
    /// <param name="onConfirm">He has what was missing.</param>
    internal static void Explain(
        Action tell,
        int newcomerPlays,
        MallerManager.AffordDTO price,
        float gems,
        string item,
        Action onConfirm
    )
    {
        if (IsNewcomer(newcomerPlays))
            tell();
        else
            Offer(
                item,
                price,
                exchange =>
                    exchange.SetData(
                        price.curr.value,
                        gems,
                        price.curr.currency_id,
                        "desc_popup_gems",
                        item,
                        onConfirm,
                        forceUpdateBalance: false,
                        TrackingAnalManager.SINK_EVENT
                    )
            );
    }

    /// <summary>Offers whoever knows the game some tokens for each gem.</summary>
    internal static void ExplainPackage(
        Action tell,
        int newcomerPlays,
        MallerManager.AffordDTO price,
        int tokens,
        string question,
        string item
    )
    {
        if (IsNewcomer(newcomerPlays))
        {
            tell();
            return;
        }
        var currency = price.curr.currency_id;
        Offer(
            item,
            price,
            exchange =>
                exchange.SetDataPackage(
                    new(currency, tokens),
                    Pictures.Get(Pieces.ArtOf(CurrencyIcons.Of(currency))),
                    1,
                    "exchange_have_tokens",
                    question,
                    item,
                    static () => { },
                    TrackingAnalManager.SINK_EVENT
                )
        );
    }

    static bool IsNewcomer(int plays) => MiniGameManager.instance.GetMiniGamePlays() < plays;

    static void Offer(string item, MallerManager.AffordDTO price, Action<PopupExchangeBuy> fill)
    {
        MallerManager.instance.ShowMallerMenu(item, "", [price]);
        PopupManager.instance.ShowPopup(
            PopupId.PopupExchangeGems,
            popup =>
            {
                if (popup?.Get<PopupExchangeBuy>() is { } exchange)
                    fill(exchange);
            }
        );
    }
}
