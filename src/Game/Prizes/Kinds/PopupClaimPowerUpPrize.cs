namespace Kettlorum.Game.Prizes;

/// <summary>Power-ups, which help on a busy day.</summary>
public sealed class PopupClaimPowerUpPrize(PowerUpManager.PowerUpPrizeDTO piece) : Prize
{
    readonly PowerUpManager.PowerUpPrizeDTO piece = piece;

    private protected override float Amount => piece.quantity;

    private protected override bool IsLike(Prize other) =>
        other is PopupClaimPowerUpPrize { piece: var otherPiece } && otherPiece.id == piece.id;

    private protected override Prize? CombineWithSameSource(Prize prize) =>
        prize is PopupClaimPowerUpPrize other && other.piece.tracking_tag == piece.tracking_tag
            ? new PopupClaimPowerUpPrize(piece with { quantity = piece.quantity + other.piece.quantity })
            : null;

    private protected override void Credit() =>
        PowerUpManager.instance.GetPowerUp(piece.id)?.AddStock(piece.quantity, piece.tracking_tag);

    internal override void Draw(PrizeCard card)
    {
        card.Paint(PowerUpTable.IconOf(piece.id), Plus(Total));
        if (PowerUpManager.instance.GetPowerUp(piece.id) is { } powerUp)
            card.Name(new(powerUp.name_identifier));
    }
}
