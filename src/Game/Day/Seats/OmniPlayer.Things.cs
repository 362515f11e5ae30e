namespace Kettlorum.Game.Day;

/// <summary>Gives access to what the player owns and uses: machines, dishes, skills, clothes and power-ups.</summary>
public partial class OmniPlayer
{
    public virtual SpotDTO? GetSpot(string id) => SpotManager.instance.GetItem(id);

    public virtual List<SpotDTO> GetSpots(StageId stage_id) => SpotManager.instance.GetItems(stage_id);

    public virtual ProductDTO? GetProduct(string id) => ProductManager.instance.GetItem(id);

    public virtual List<ProductDTO> GetProducts(StageId stage_id) => ProductManager.instance.GetItems(stage_id);

    /// <summary>Uses up a portion that was prepared with spices. Returns the coins that it adds to the price.</summary>
    public virtual int ConsumeEmpower(string product)
    {
        var coins = GetProduct(product)?.empower?.Consume() ?? 0;
        if (coins > 0)
            TrackUseSuperDish();
        return coins;
    }

    public virtual int GetSkillLevel(StageId stageId, SkillDTO skill) => GetSkillLevel(stageId, skill, out _);

    public virtual int GetSkillLevel(StageId stageId, SkillDTO skill, out int fashion_bonus) =>
        skill.GetLevelBoostedPlusFashion(stageId, out fashion_bonus);

    /// <summary>The levels that the cook's clothes add to skills.</summary>
    public virtual Dictionary<SkillId, int> GetOutfitSkillValues() =>
        OutfitManager.instance.GetSkillValues(forPreview: false);

    /// <summary>Returns which item of a kind the cook wears. Empty if there is none.</summary>
    public virtual string GetOutfitSelection(OutfitManager.OutfitId outfitId) =>
        OutfitManager.instance.GetItem(outfitId)?.GetSelection()?.name ?? "";

    public virtual string[] GetPowerUpSelection() => PowerUpManager.instance.GetSelectionValues();

    /// <summary>The day that is being played, or null if there is none.</summary>
    public virtual LevelData.LevelDTO? GetLevel() => LevelManager.instance.GetStage()?.GetLevel(-1);

    public virtual Player GetPlayer() =>
        PlayerManager.instance.Player1 ?? throw new InvalidOperationException("The human player has no cook.");

    public virtual GenderId GetGender() => GenderManager.instance.GenderId;

    public virtual ObjectSpawnerId GetSpawnerId() => ObjectSpawnerId.Consumer;

    public virtual ComboId GetComboId() => ComboId.AttendCustomer;

    /// <summary>The places where the guests wait, one row for each desk.</summary>
    public virtual CustomerPoint[] GetCustomerPoints() => PointsOf("desk-slot0", "desk-slot1", "desk-slot2");

    protected static CustomerPoint[] PointsOf(params string[] desks) =>
        Array.ConvertAll(
            desks,
            static desk =>
                (
                    WorldIso.instance.GetObject(desk)
                    ?? throw new InvalidOperationException($"The map has no desk '{desk}'.")
                ).GetRequired<CustomerPoint>()
        );

    /// <summary>
    /// Adapts an object to the half of the floor where this player works. The human player's objects don't need this.
    /// </summary>
    public virtual void FlipSpot(SceneObject o, bool flip_docks) { }

    public virtual void FlipTakeOrder(TakeOrder o)
    {
        foreach (var collider in o.Object.All<Collider>())
            collider.IsOn = true;
    }

    public virtual void FlipCustomerPanel(CustomerPanel p) { }

    // The methods below return true for the human player. Other players override them, because their tips, sounds and
    // coins don't concern the player at the screen.
    public virtual bool CanShowTip() => true;

    public virtual bool CanMainSounds() => true;

    /// <summary>
    /// Plays a sound from the player's kitchen. The rival's kitchen is silent. Otherwise, half of the bells would be
    /// for dishes that aren't the player's.
    /// </summary>
    internal SoundSource? PlayFx(string id, bool loop = false) =>
        CanMainSounds() ? SoundManager.instance.PlayFx(id, loop) : null;

    /// <summary>Returns true if achievements count. "Chivo" is what players in Spain call an achievement.</summary>
    public virtual bool CanChivos() => true;

    public virtual bool CanShowDeskCoin() => true;
}
