namespace Kettlorum.Game.Prizes;

/// <summary>A period in which it costs nothing to play a day.</summary>
/// <param name="piece">The length of the period.</param>
/// <param name="tagg">The source of the prize, for analytics.</param>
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
