namespace Kettlorum.Game.Prizes;

/// <summary>A quantity of one spice.</summary>
/// <param name="piece">Which spice, and how much of it.</param>
/// <param name="tag">The source of the spice, for analytics.</param>
public sealed class PopupClaimSpeciesPrize(
    IngredientManager.IngredientPrizeDTO piece,
    string tag = TrackingAnalManager.SOURCE_FREE
) : Prize
{
    readonly IngredientManager.IngredientPrizeDTO piece = piece;
    readonly string tag = tag;

    internal override PrizeVessel Vessel => PrizeVessel.Crate;

    private protected override float Amount => piece.quantity;

    private protected override bool IsLike(Prize other) =>
        other is PopupClaimSpeciesPrize { piece: var otherPiece } && otherPiece.ingredient_id == piece.ingredient_id;

    private protected override Prize? CombineWithSameSource(Prize prize) =>
        prize is PopupClaimSpeciesPrize other && other.tag == tag
            ? new PopupClaimSpeciesPrize(new(piece.ingredient_id, piece.quantity + other.piece.quantity), tag)
            : null;

    internal override string Sound => "collect-particle-ing";

    private protected override void Credit() => IngredientManager.instance.ClaimPrizes([piece], tag);

    string Icon => $"interface/icons/spice/{piece.ingredient_id}";

    internal override void Draw(PrizeCard card) => card.Paint(Icon, Plus(Total));

    /// <summary>
    /// Spices have no bar, so they fly past the edge of the window, as if to the cupboard. First, they stay where they
    /// are for a moment, so that the player can read what they are.
    /// </summary>
    public override void Fly(Vector2 from)
    {
        const int TurnsToRead = 20;
        base.Fly(from);
        var spice = SceneObject.Build(
            "spice",
            root =>
            {
                root.Add(new SortGroup { SortOrder = InterfaceOrder.Flying });
                root.Picture(Icon, 64);
                root.Display($"{Plus(Total)}", 24, y: -40);
            },
            at: from
        );
        spice.Bump();
        spice.FlyTo(View.Size / 2 + new Vector2(-60, 80), TurnsToRead);
    }
}
