namespace Kettlorum.Game.Prizes;

/// <summary>Some time in which a day costs nothing.</summary>
/// <param name="piece">For how long.</param>
/// <param name="tagg">Where it comes from, for the books.</param>
public sealed class PopupClaimUnlimitedPrize(
    BalanceManager.UnlimitedRefillId piece,
    string tagg = TrackingAnalManager.SOURCE_FREE
) : Prize
{
    BalanceManager.UnlimitedRefillDTO? Refill => BalanceManager.instance.GetUnlimitedRefill(piece);

    CurrencyId Currency => Refill?.currencyId ?? CurrencyId.Ingredients;

    internal override bool FliesAlone => true;

    private protected override void Credit() => BalanceManager.instance.ApplyUnlimited(piece, tagg);

    internal override void Draw(PrizeCard card) =>
        card.Paint(Currency == CurrencyId.EnergyFTR ? "truck-energy" : "ingredients-endless", Refill?.titleUnit ?? "");

    public override void Fly(Vector2 from)
    {
        base.Fly(from);
        ParticleRewardManager.instance.EmitFake(Currency, from);
    }
}
