namespace Kettlorum.Game.Economy;

/// <summary>What a level costs in one cafe.</summary>
public readonly record struct SpotLevelPriceDTO(
    StageId stage_id,
    float cost_coins,
    float cost_gems,
    float cost_decoTickets
);

public sealed class SpotLevelDTO : ItemUpgradeLevelDTO<SpotId>
{
    /// <summary>The price of a level that isn't for sale. No player will ever have that much.</summary>
    const float NotForSale = 99999;

    public string name_identifier = "";
    public string desc_identifier = "";
    public List<SpotLevelPriceDTO> prices = [];

    public string Title => name_identifier;
    public string Desc => desc_identifier;

    bool IsComfort => SpotDTO.IsWifiOrWarranty(id);

    /// <summary>
    /// Returns 0 for attractions, wifi and warranty, which only cost gems. The food truck is an exception, because it
    /// doesn't accept gems.
    /// </summary>
    public float GetCostCoins(StageId stage_id)
    {
        var costsGemsOnly = stage_id != StageId.FTR && (IsComfort || SpotDTO.IsArcade(id));
        return costsGemsOnly ? 0 : PriceIn(stage_id)?.cost_coins ?? NotForSale;
    }

    public float GetCostDecoTickets(StageId stage_id) =>
        IsComfort || SpotDTO.IsArcade(id) ? 0 : PriceIn(stage_id)?.cost_decoTickets ?? NotForSale;

    public float GetCostGems(StageId stage_id)
    {
        var gems = PriceIn(stage_id)?.cost_gems ?? NotForSale;
        return IsComfort && ModifiersManager.instance.GetActiveModifier("DISCOUNT_DECO", out _)
            ? MathF.Ceiling(gems * .5f)
            : gems;
    }

    public override SpotLevelDTO Clone()
    {
        var copy = (SpotLevelDTO)base.Clone();
        copy.prices = [.. prices];
        return copy;
    }

    /// <summary>Copies the prices of another level.</summary>
    public void TransferData(SpotLevelDTO other) => prices = [.. other.prices];

    SpotLevelPriceDTO? PriceIn(StageId stage_id)
    {
        foreach (var price in prices)
            if (price.stage_id == stage_id)
                return price;
        return null;
    }
}
