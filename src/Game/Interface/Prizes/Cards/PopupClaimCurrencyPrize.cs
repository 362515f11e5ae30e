namespace Kettlorum.Game;

/// <summary>Coins, gems and all else that a bar counts.</summary>
public sealed class PopupClaimCurrencyPrize : PrizeCard
{
    CurrencySTO piece;

    protected override bool IsBigDeal => piece.isBigDeal;

    public void SetData(CurrencySTO piece)
    {
        flying = this.piece = piece;
        Paint(CurrencyIcons.Of(piece.currency_id), Plus(piece.value));
    }
}
