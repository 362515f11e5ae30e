namespace Kettlorum.Game;

/// <summary>Helpers for a busy day.</summary>
public sealed class PopupClaimPowerUpPrize : PrizeCard
{
    public void SetData(PowerUpManager.PowerUpPrizeDTO piece) => Paint(PowerUpTable.IconOf(piece.id), Plus(piece.quantity));
}
