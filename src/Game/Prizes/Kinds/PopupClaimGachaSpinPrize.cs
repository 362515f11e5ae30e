namespace Kettlorum.Game.Prizes;

/// <summary>Free turns of the capsule machine.</summary>
public sealed class PopupClaimGachaSpinPrize(GachaManager.GachaSpinPrizeDTO piece, string subTag = "") : Prize
{
    readonly GachaManager.GachaSpinPrizeDTO piece = piece;
    readonly string subTag = subTag;

    internal override bool FliesAlone => true;

    private protected override float Amount => piece.freeSpins;

    private protected override bool IsLike(Prize other) => other is PopupClaimGachaSpinPrize;

    private protected override Prize? CombineWithSameSource(Prize prize) =>
        prize is PopupClaimGachaSpinPrize other && other.piece.tag == piece.tag
            ? new PopupClaimGachaSpinPrize(
                new(piece.freeSpins + other.piece.freeSpins, piece.tag),
                JoinSubTags(subTag, other.subTag)
            )
            : null;

    private protected override void Credit() => GachaManager.instance.AddFreeSpins(piece.freeSpins, piece.tag, subTag);

    internal override void Draw(PrizeCard card) => card.Paint("capsule", Plus(Total));

    public override void Fly(Vector2 from)
    {
        base.Fly(from);
        ParticleRewardManager.instance.EmitFake(CurrencyId.GachaSpin, from);
    }
}
