namespace Kettlorum.Game;

/// <summary>Some time in which a day costs nothing.</summary>
public sealed class PopupClaimUnlimitedPrize : PrizeCard
{
    public void SetData(BalanceManager.UnlimitedRefillId piece)
    {
        var refill = BalanceManager.instance.GetUnlimitedRefill(piece);
        Paint(refill?.currencyId == CurrencyId.EnergyFTR ? "truck-energy" : "ingredients-endless", refill?.titleUnit ?? "");
    }
}
