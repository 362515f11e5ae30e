namespace Kettlorum.Game.Prizes;

/// <summary>Coins, gems, tickets, tokens and everything else that is kept in the wallet.</summary>
public class PopupClaimCurrencyPrize : Prize
{
    readonly CurrencySTO piece;
    readonly string subTag;

    /// <summary>
    /// The factor by which the amount is multiplied, for example while a season doubles its tokens. It's stored when
    /// it's first needed. Otherwise, the card could show a wrong amount if the doubling begins or ends in the meantime.
    /// </summary>
    float? multiplier;

    /// <param name="piece">The amount. Its tag is the source for analytics.</param>
    /// <param name="subTag">A more precise source for analytics.</param>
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
        && other is PopupClaimCurrencyPrize { piece: var otherPiece }
        && otherPiece with { value = piece.value, tag = piece.tag } == piece;

    private protected override Prize? CombineWithSameSource(Prize prize) =>
        prize is PopupClaimCurrencyPrize other && other.piece.tag == piece.tag
            ? new PopupClaimCurrencyPrize(
                piece with
                {
                    value = piece.value + other.piece.value,
                },
                JoinSubTags(subTag, other.subTag)
            )
            : null;

    private protected override float Amount =>
        piece.value * (multiplier ??= ParticleRewardManager.Multiplier(piece.currency_id));

    private protected override void Credit() =>
        BalanceManager.instance.AddCurrency(piece.currency_id, Amount, piece.tag, update: false, subTag);

    internal override void Draw(PrizeCard card) => card.Paint(CurrencyIcons.Of(piece.currency_id), Plus(Total));
}
