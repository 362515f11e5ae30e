/*
 * Fills the serialised fields of a recording, which the getters later read back. Ids and levels
 * are kept in parallel lists, so entry i of one belongs to entry i of the other, and both must be
 * written in the same order. A repeated call replaces the earlier values, except in
 * StoreOutfitSkillValues, which appends.
 */
namespace Kettlorum.Game.Day;

/// <summary>Stores what the player owned and wore, and how the day ended.</summary>
public sealed partial class GameplayStorage
{
    /// <summary>
    /// Saved as the enum's name, which GetGender parses back and GetOutfitSuit compares to pick the
    /// kind of suit.
    /// </summary>
    public void StoreGender(GenderId gender) => this.gender = $"{gender}";

    public void StoreSpots(List<SpotDTO> spots)
    {
        spot_ids = spots.ConvertAll(static spot => spot.Id);
        spot_levels = spots.ConvertAll(static spot => spot.GetLevel());
    }

    public void StoreProducts(List<ProductDTO> products)
    {
        product_ids = products.ConvertAll(static dish => dish.Id);
        product_levels = products.ConvertAll(static dish => dish.GetLevel());
        // A dish without empower data gets 0, so that the stocks stay aligned with product_ids.
        product_empower_stock = products.ConvertAll(static dish => dish.empower?.status.stock ?? 0);
    }

    public void StoreSkillsBoostedPlusFashion(List<SkillDTO> skills, StageId stage_id)
    {
        skill_ids = skills.ConvertAll(static skill => skill.Id);
        skill_levels = skills.ConvertAll(skill => skill.GetLevelBoostedPlusFashion(stage_id));
    }

    /// <summary>
    /// Stores the skills of a bot. Unlike a human player's skills, they aren't raised by boosts or a VIP pass.
    /// </summary>
    public void StoreSkills(List<SkillDTO> skills)
    {
        skill_ids = skills.ConvertAll(static skill => skill.Id);
        skill_levels = skills.ConvertAll(static skill => skill.GetLevel());
    }

    /// <summary>Stores the levels that clothes add to skills.</summary>
    public void StoreOutfitSkillValues(Dictionary<SkillId, int> values)
    {
        foreach (var (skill, value) in values)
        {
            // Storing CookSpeed 2 twice would leave two entries, and GetOutfitSkills would return
            // both.
            outfitSkillValues_ids.Add($"{skill}");
            outfitSkillValues_levels.Add(value);
        }
    }

    public void StoreOutfitSelection(List<(string Kind, string Name)> outfits)
    {
        outfit_ids = outfits.ConvertAll(static worn => worn.Kind);
        outfit_selections = outfits.ConvertAll(static worn => worn.Name);
    }

    public void StoreOutfitSelection(Dictionary<OutfitManager.OutfitId, string> outfits)
    {
        // Keys and Values of an unchanged dictionary have the same order, so kinds and names match
        // by index.
        outfit_ids = [.. outfits.Keys.Select(static kind => $"{kind}")];
        outfit_selections = [.. outfits.Values];
    }

    public void StoreOutfitSelection(OutfitDTO[] outfits) =>
        (outfit_ids, outfit_selections) = OutfitsStorage.Worn(outfits);

    public void StoreDanceSelection(string dance) => dance_selection = dance;

    /// <summary>
    /// Keeps the caller's array itself. If it has three places, GetPowerUpsSelection writes "none"
    /// into its empty ones.
    /// </summary>
    public void StorePowerUpsSelection(string[] powerups) => powerup_selection = powerups;

    public void StoreActiveModifiers(List<string> modifiers) => active_modifiers = modifiers;

    public void StoreFinalStats(int cust_attended, int coin_sale, int coin_combo, int coin_tip)
    {
        // The parameters hide the fields, so "this" is needed to reach them.
        this.cust_attended = cust_attended;
        this.coin_sale = coin_sale;
        this.coin_combo = coin_combo;
        this.coin_tip = coin_tip;
    }
}
