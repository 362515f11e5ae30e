namespace Kettlorum.Game;

/// <summary>Spices out of a crate, quickly one after the other. They are in the cupboard already.</summary>
public sealed class PopupClaimSpecies : PopupClaimPrize
{
    protected override float NextCardSeconds => .1f;

    public void SetData(IReadOnlyList<IngredientManager.IngredientPrizeDTO> species, string loc_title, bool _save_on_cloud)
    {
        SavesOnCloud = _save_on_cloud;
        foreach (var piece in species) Deal<PopupClaimSpeciesPrize>().SetData(piece.ingredient_id, piece.quantity);
        Set(loc_title, PrizeChest.Crate);
    }

    private protected override IEnumerable<(Vector2 At, float Size)> Places() => PrizeSlots.Grid(prizes.Count);
}
