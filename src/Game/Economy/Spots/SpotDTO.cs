namespace Kettlorum.Game.Economy;

/// <summary>
/// Something that the player owns in a cafe: a machine, a worker, an attraction, the decoration, the wifi corner or the
/// warranty.
/// </summary>
public sealed class SpotDTO : ItemUpgradeDTO<SpotId, SpotLevelDTO>
{
    public string name_identifier = "";

    /// <summary>
    /// An object whose data component, such as <see cref="MachineSpotData"/>, contains the figures for each level. The
    /// object is only read, and never placed in a cafe.
    /// </summary>
    public SceneObject? fab_data;

    /// <summary>True if the spot isn't shown in the shop.</summary>
    public bool hideInShop;

    /// <summary>True if the spot isn't shown in the recipe book, which is called "recetario" in Spanish.</summary>
    public bool hideInRecetario;

    /// <summary>The ids of spots that gain a level together with this one.</summary>
    public string[] upgradeDualityId = [];

    /// <summary>
    /// True if the spot is a worker. Lessons then ask the player to tap a person instead of a machine.
    /// </summary>
    public bool isHuman;

    /// <summary>
    /// True if the spot has been bought or upgraded since the last day. An animation then presents it when the next day
    /// begins.
    /// </summary>
    public bool IsEnter { get; set; }

    public string Title => name_identifier;

    internal static bool IsMachine(string id) => id.StartsWith("mac", StringComparison.OrdinalIgnoreCase);

    internal static bool IsArcade(string id) => IsOfKind("Arcade", id);

    internal static bool IsBeauty(string id) => IsOfKind("Beauty", id);

    /// <summary>
    /// Returns true for a worker who can't be bought, because he comes along with the gingerbread baker.
    /// </summary>
    public static bool ComesWithAnother(string id) => id == "MacBakerPanettone_XXmas";

    /// <summary>
    /// Returns true for the wifi corner and the warranty. All cafes have them, and neither is a machine.
    /// </summary>
    internal static bool IsWifiOrWarranty(string id) => id is "Wifi" or "Warranty";

    /// <summary>Returns true if the id starts with the kind. The kind alone isn't an id.</summary>
    static bool IsOfKind(string kind, string id) =>
        id.Length > kind.Length && id.StartsWith(kind, StringComparison.Ordinal);

    public override SpotDTO Clone()
    {
        var copy = (SpotDTO)base.Clone();
        copy.IsEnter = false;
        return copy;
    }

    /// <summary>Returns true if the player has the spot, and there is data for it.</summary>
    public bool IsValid(StageId stage_id) =>
        GetLevel(stage_id) > 0 && GetLevelData(stage_id) is not null && fab_data is not null;

    /// <summary>
    /// Returns the level in a cafe, including the effect of the VIP pass: it raises some spots to their last level,
    /// whatever the player has bought.
    /// </summary>
    public override int GetLevel(StageId stage_id)
    {
        var level = base.GetLevel(stage_id);
        return
            GameConfigVipPass.HasVipPass()
            && GameConfigVipPass.ModifierLevelMachine(Id, level, levels.Count - 1, out var raised)
            ? raised
            : level;
    }

    public override bool Upgrade(StageId stage_id, bool saveOnDisk)
    {
        if (!base.Upgrade(stage_id, saveOnDisk))
            return false;
        if (saveOnDisk)
            EnterWithPartners(stage_id, [this]);
        return true;
    }

    /// <summary>
    /// Upgrades the linked spots, and those that are linked to them in turn. A spot that has already been upgraded is
    /// left out. Otherwise two spots that are linked to each other would rise to their last level.
    /// </summary>
    void EnterWithPartners(StageId stage_id, HashSet<SpotDTO> upgraded)
    {
        IsEnter = true;
        foreach (var id in Partners)
        {
            if (SpotManager.instance.GetItem(id) is not { } partner || !upgraded.Add(partner))
                continue;
            if (partner.UpgradeAlone(stage_id))
                partner.EnterWithPartners(stage_id, upgraded);
            partner.IsEnter = true;
        }
    }

    bool UpgradeAlone(StageId stage_id) => base.Upgrade(stage_id, saveOnDisk: true);

    /// <summary>
    /// The linked spots. The gingerbread baker is always linked to the panettone baker, because she never works without
    /// him.
    /// </summary>
    IEnumerable<string> Partners =>
        Id == "MacBakerGinger_XXmas" ? upgradeDualityId.Append("MacBakerPanettone_XXmas") : upgradeDualityId;

    /// <summary>
    /// If this is an attraction, gives it the same three levels as all others. They cost gems, and raise the price of
    /// each play.
    /// </summary>
    internal override void Init()
    {
        if (!IsArcade(name))
            return;
        while (levels.Count < 4)
            levels.Add(levels[^1].Clone());
        for (var level = 1; level < 4; level++)
        {
            levels[level].prices[0] = levels[level].prices[0] with { cost_coins = 0, cost_gems = 5 + 5 * level };
            levels[level].desc_identifier = $"mac_gen_arcade_desc{level}";
        }
        if (fab_data?.Get<ServicerSpotData>() is { } data)
            data.prices = [0, 2, 4, 6];
    }
}
