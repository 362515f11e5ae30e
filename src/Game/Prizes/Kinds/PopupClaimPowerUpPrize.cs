namespace Kettlorum.Game;

/// <summary>Helpers for a busy day.</summary>
public sealed class PopupClaimPowerUpPrize(PowerUpManager.PowerUpPrizeDTO piece) : Prize
{
    private protected override void Credit() => PowerUpManager.instance.GetPowerUp(piece.id)?.AddStock(piece.quantity, piece.tracking_tag);

    internal override void Draw(PrizeCard card)
    {
        card.Paint(PowerUpTable.IconOf(piece.id), Plus(piece.quantity));
        if (PowerUpManager.instance.GetPowerUp(piece.id) is { } helper) card.Name(new(helper.name_identifier));
    }
}
