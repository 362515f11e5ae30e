namespace Kettlorum.Game;

/// <summary>Some of one spice.</summary>
/// <param name="piece">Which, and how much.</param>
/// <param name="tag">Where it comes from, for the books.</param>
public sealed class PopupClaimSpeciesPrize(IngredientManager.IngredientPrizeDTO piece, string tag = TrackingAnalManager.SOURCE_FREE) : Prize
{
    internal IngredientManager.IngredientPrizeDTO Piece => piece;
    internal string Tag => tag;

    internal override PrizeVessel Vessel => PrizeVessel.Crate;

    internal override string Sound => "collect-particle-ing";

    private protected override void Credit() => IngredientManager.instance.ClaimPrizes([piece], tag);

    internal override void Draw(PrizeCard card) => card.Paint($"interface/icons/spice/{piece.ingredient_id}", Plus(piece.quantity));
}
