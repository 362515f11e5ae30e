namespace Kettlorum.Game;

/// <summary>Coins, gems, tickets, tokens and all else that the wallet holds.</summary>
public class PopupClaimCurrencyPrize : Prize
{
    readonly CurrencySTO piece;
    readonly string subTag;

    /// <summary>How much more it brings than it says. Kept, so that the player reads what he got: the season's doubling may begin or end before he does.</summary>
    float? times;

    /// <param name="piece">Its tag tells the books where it comes from.</param>
    /// <param name="subTag">Where exactly.</param>
    public PopupClaimCurrencyPrize(CurrencySTO piece, string subTag = "") => (Flying, this.piece, this.subTag) = (piece, piece, subTag);

    internal override bool FliesAlone => true;
    internal override bool IsBigDeal => piece.isBigDeal;

    internal override Prize? With(Prize more) =>
        GetType() == typeof(PopupClaimCurrencyPrize) && more.GetType() == GetType() && more is PopupClaimCurrencyPrize other && other.piece with { value = piece.value } == piece
            ? new PopupClaimCurrencyPrize(piece with { value = piece.value + other.piece.value }, Both(subTag, other.subTag))
            : null;

    float Value => piece.value * (times ??= ParticleRewardManager.Multiplier(piece.currency_id));

    private protected override void Credit() => BalanceManager.instance.AddCurrency(piece.currency_id, Value, piece.tag, update: false, subTag);

    internal override void Draw(PrizeCard card) => card.Paint(CurrencyIcons.Of(piece.currency_id), Plus(Value));
}
