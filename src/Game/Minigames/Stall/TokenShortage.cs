namespace Kettlorum.Game.Minigames;

/// <summary>
/// Helps a player who has too few tokens for a game. Newcomers are told where tokens come from, and all others can buy
/// some with gems.
/// </summary>
static class TokenShortage
{
    /// <param name="explain">Tells the player where tokens come from.</param>
    /// <param name="newcomerPlays">
    /// A player who has played the game fewer times than this is treated as a newcomer.
    /// </param>
    /// <param name="price">The price that the player can't pay, and the label that shows it.</param>
    /// <param name="gems">The value of a token in gems.</param>
    /// <param name="item">What the player wants to buy, for analytics.</param>
    /// <param name="onConfirm">Called when the player has bought the missing tokens.</param>
    internal static void ExplainOrSell(
        Action explain,
        int newcomerPlays,
        MallerManager.AffordDTO price,
        float gems,
        string item,
        Action onConfirm
    )
    {
        if (IsNewcomer(newcomerPlays))
            explain();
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

    /// <summary>Like <see cref="ExplainOrSell"/>, but offers a fixed number of tokens for each gem.</summary>
    internal static void ExplainOrSellPackage(
        Action explain,
        int newcomerPlays,
        MallerManager.AffordDTO price,
        int tokens,
        string question,
        string item
    )
    {
        if (IsNewcomer(newcomerPlays))
        {
            explain();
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
