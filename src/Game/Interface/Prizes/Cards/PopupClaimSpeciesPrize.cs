namespace Kettlorum.Game;

/// <summary>Some of one spice.</summary>
public sealed class PopupClaimSpeciesPrize : PrizeCard
{
    protected override string Sound => "collect-particle-ing";

    public void SetData(string ingredient_id, int quantity) => Paint($"interface/icons/spice/{ingredient_id}", Plus(quantity));
}
