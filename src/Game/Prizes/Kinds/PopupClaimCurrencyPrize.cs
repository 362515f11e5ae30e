namespace Kettlorum.Game.Prizes;

/// <summary>Coins, gems, tickets, tokens and all else that the wallet holds.</summary>
public class PopupClaimCurrencyPrize : Prize
{
    readonly CurrencySTO piece;
    readonly string subTag;

    /// <summary>How much more it brings than it says. Kept, so that the player reads what he got: the season's doubling may begin or end before he does.</summary>
    float? times;

    /// <param name="piece">Its tag tells the books where it comes from.</param>
    /// <param name="subTag">Where exactly.</param>
    public PopupClaimCurrencyPrize(CurrencySTO piece, string subTag = "")
    {
        Flying = piece;
        this.piece = piece;
        this.subTag = subTag;
    }

    internal override bool FliesAlone => true;
    internal override bool IsBigDeal => piece.isBigDeal;

    private protected override bool IsLike(Prize other) =>
        GetType() == typeof(PopupClaimCurrencyPrize)
        && other.GetType() == GetType()
        && other is PopupClaimCurrencyPrize { piece: var sum }
        && sum with { value = piece.value, tag = piece.tag } == piece;

    private protected override Prize? WithMoreFromThere(Prize more) =>
        more is PopupClaimCurrencyPrize other && other.piece.tag == piece.tag
            ? new PopupClaimCurrencyPrize(
                piece with
                {
                    value = piece.value + other.piece.value,
                },
                Both(subTag, other.subTag)
            )
            : null;

    private protected override float Amount =>
        piece.value * (times ??= ParticleRewardManager.Multiplier(piece.currency_id));

    private protected override void Credit() =>
        BalanceManager.instance.AddCurrency(piece.currency_id, Amount, piece.tag, update: false, subTag);

    internal override void Draw(PrizeCard card) => card.Paint(CurrencyIcons.Of(piece.currency_id), Plus(Total));
}
