/*
 * Answers the game's questions about a player on the bot's behalf. The getters read the
 * collections that BuildDatax fills, and several of them take an empty collection as the sign to
 * ask the base class instead. Where the screen or the room is concerned, IsAlone decides: a bot
 * that plays alone mostly acts through the base class like an ordinary player, while in a duel it
 * uses the second seat or leaves the display alone.
 */
namespace Kettlorum.Game.Bot;

/// <summary>
/// Defines what the bot owns. Until <see cref="BuildDatax"/> has chosen that, the bot uses what the player owns.
/// </summary>
public partial class OmniPlayerAI
{
    /// <summary>
    /// These keep the order in which items were added. Improve draws by position, so that order
    /// must be stable for a seed to give the same upgrades again.
    /// </summary>
    readonly OrderedDictionary<string, SpotDTO> clonedSpots = [];
    readonly OrderedDictionary<string, ProductDTO> clonedProducts = [];
    readonly OrderedDictionary<string, SkillDTO> clonedSkills = [];
    readonly Dictionary<SkillId, int> clonedOutfitSkills = [];
    Dictionary<OutfitManager.OutfitId, string> outfitSelection = [];
    string[] powerup_selection = ["none", "none", "none"];
    GenderId gender;

    /// <summary>
    /// In a duel, a machine that ChooseSpots skipped is null once the others are chosen. A bot that
    /// plays alone still gets it from the base class.
    /// </summary>
    public override SpotDTO? GetSpot(string id) =>
        clonedSpots.GetValueOrDefault(id) ?? (clonedSpots.Count == 0 || IsAlone ? base.GetSpot(id) : null);

    public override List<SpotDTO> GetSpots(StageId stage_id) =>
        clonedSpots.Count > 0 ? [.. clonedSpots.Values] : base.GetSpots(stage_id);

    public override ProductDTO? GetProduct(string id) =>
        clonedProducts.Count > 0 ? clonedProducts.GetValueOrDefault(id) : base.GetProduct(id);

    public override List<ProductDTO> GetProducts(StageId stage_id) =>
        clonedProducts.Count > 0 ? [.. clonedProducts.Values] : base.GetProducts(stage_id);

    /// <summary>
    /// Has no fallback to the base class: before the dishes are chosen, or for a dish without
    /// spices, the result is 0.
    /// </summary>
    public override int ConsumeEmpower(string product) =>
        clonedProducts.GetValueOrDefault(product)?.empower?.Consume() ?? 0;

    public override int GetSkillLevel(StageId stageId, SkillDTO skill, out int fashion_bonus)
    {
        // After this check, a skill without a clone counts as level 0.
        if (clonedSkills.Count == 0)
            return base.GetSkillLevel(stageId, skill, out fashion_bonus);
        fashion_bonus = 0;
        return clonedSkills.GetValueOrDefault(skill.Id)?.GetLevel(stageId) ?? 0;
    }

    /// <summary>
    /// Hands out the dictionary itself, so a caller that changed it would change the bot's skills.
    /// It's empty until ChooseOutfitSkills has run.
    /// </summary>
    public override Dictionary<SkillId, int> GetOutfitSkillValues() => clonedOutfitSkills;

    /// <summary>
    /// One chosen garment is enough to stop the fallback, even for kinds of clothing that have no
    /// entry.
    /// </summary>
    public override string GetOutfitSelection(OutfitManager.OutfitId outfitId) =>
        outfitSelection.Count > 0 ? outfitSelection.GetValueOrDefault(outfitId, "") : base.GetOutfitSelection(outfitId);

    public override string[] GetPowerUpSelection() => powerup_selection;

    public override GenderId GetGender() => gender;

    /// <summary>
    /// Callers must wait until the cook exists. Code that can run earlier should check Cook for
    /// null, as AiSortingMachine does.
    /// </summary>
    public override Player GetPlayer() => Cook ?? throw new InvalidOperationException("The bot has no cook.");

    /// <summary>
    /// In a duel, guests and combos get ids of their own, to keep them apart from the player's.
    /// </summary>
    public override ObjectSpawnerId GetSpawnerId() => IsAlone ? ObjectSpawnerId.Consumer : ObjectSpawnerId.Consumer_P2;

    public override ComboId GetComboId() => IsAlone ? ComboId.AttendCustomer : ComboId.AttendCustomer_P2;

    public override CustomerPoint[] GetCustomerPoints() =>
        PointsOf($"desk-slot0{spot_suffix}", $"desk-slot1{spot_suffix}", $"desk-slot2{spot_suffix}");

    /// <summary>
    /// Mirrors something on the bot's half of the floor, draws it behind the player's half, and makes it ignore the
    /// player's taps.
    /// </summary>
    public override void FlipSpot(SceneObject o, bool flip_docks)
    {
        if (!IsAlone)
            SecondSeat.Flip(o, flip_docks);
    }

    public override void CoinCollect(SceneObject coin, Sprite coin_sr)
    {
        if (IsAlone)
            base.CoinCollect(coin, coin_sr);
        else
            SecondSeat.CoinCollect(this, coin, coin_sr);
    }

    public override void UpdateMoney(int money_game)
    {
        // The kind of HUD is checked before IsAlone, so a duel's HUD gets the score in either
        // case. With another HUD, a bot that isn't alone shows nothing.
        if (HudManager.Current is HudManagerVS hud)
            hud.SetLeadScore(money_game, this);
        else if (IsAlone)
            base.UpdateMoney(money_game);
    }

    public override void SetMoney(int money_game)
    {
        if (IsAlone)
            base.SetMoney(money_game);
    }

    public override void UpdateCustomers()
    {
        if (IsAlone)
            base.UpdateCustomers();
    }

    public override void UpdateCombo(int combo, Vector2 poke_position)
    {
        if (IsAlone)
            HudManager.instance.UpdateCombo(combo, poke_position);
    }

    public override void UpdateComboTime(float ntime)
    {
        if (IsAlone)
            base.UpdateComboTime(ntime);
    }

    // These overrides do nothing or return false, because the bot's actions don't count for the player's missions,
    // achievements and lessons.
    public override void OnPokeClick(string name, Parameters? papapa) { }

    public override void OnSlotCollect(string name) { }

    public override void OnPowerUpClick(int slot) { }

    protected override bool CountsForMissions => false;

    public override bool HasModifier(string id) => false;

    public override bool CanShowTip() => false;

    public override bool CanMainSounds() => false;

    public override bool CanChivos() => false;

    /// <summary>
    /// The exception in this group: a bot that plays alone does show the coins.
    /// </summary>
    public override bool CanShowDeskCoin() => IsAlone;
}
