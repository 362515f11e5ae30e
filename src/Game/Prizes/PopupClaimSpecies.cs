namespace Kettlorum.Game.Prizes;

/// <summary>Shows spices, which fly out of a crate in quick succession.</summary>
public sealed class PopupClaimSpecies : PopupClaimPrize
{
    protected override float NextCardSeconds => .1f;

    private protected override PrizeChest.Look ChestOf(PopupClaimPrizeDTO package) => PrizeChest.Crate;

    private protected override IEnumerable<(Vector2 At, float Size)> Places() => PrizeSlots.Grid(prizes.Count);
}
