namespace Kettlorum.Game;

/// <summary>Free turns of the capsule machine.</summary>
public sealed class PopupClaimGachaSpinPrize : PrizeCard
{
    public void SetData(GachaManager.GachaSpinPrizeDTO piece) => Paint("capsule", Plus(piece.freeSpins));
}
