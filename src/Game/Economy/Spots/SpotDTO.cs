namespace Kettlorum.Game.Economy;

/// <summary>
/// What the player owns on the floor of a cafe: a machine, a worker, an attraction, its decoration, the wifi corner, the warranty.
/// </summary>
public sealed class SpotDTO : ItemUpgradeDTO<SpotId, SpotLevelDTO>
{
    public string name_identifier = "";

    /// <summary>What it does, level by level: one of the data parts of this folder. It is only read, never put on the floor.</summary>
    public SceneObject? fab_data;

    /// <summary>Left out of the shop, and of the recipe book: in Spanish a "recetario".</summary>
    public bool hideInShop;
    public bool hideInRecetario;

    /// <summary>Whoever buys a level of this one gets a level of those, too.</summary>
    public string[] upgradeDualityId = [];

    /// <summary>A worker, not a machine: lessons ask the player to tap him, not it.</summary>
    public bool isHuman;

    /// <summary>New since the last day. It makes an entrance when the next begins.</summary>
    public bool IsEnter { get; set; }

    public string Title => name_identifier;

    internal static bool IsMachine(string id) => id.StartsWith("mac", StringComparison.OrdinalIgnoreCase);

    internal static bool IsArcade(string id) => IsOfKind("Arcade", id);

    internal static bool IsBeauty(string id) => IsOfKind("Beauty", id);

    /// <summary>Nobody buys him: he comes with the gingerbread baker.</summary>
    public static bool ComesWithAnother(string id) => id == "MacBakerPanettone_XXmas";

    /// <summary>Wifi and warranty: all cafes have them, and neither is a machine.</summary>
    internal static bool IsComfort(string id) => id is "Wifi" or "Warranty";

    /// <summary>The kind alone is no id.</summary>
    static bool IsOfKind(string kind, string id) =>
        id.Length > kind.Length && id.StartsWith(kind, StringComparison.Ordinal);

    public override SpotDTO Clone()
    {
        var copy = (SpotDTO)base.Clone();
        copy.IsEnter = false;
        return copy;
    }

    /// <summary>Built, and there is something to build.</summary>
    public bool IsValid(StageId stage_id) =>
        GetLevel(stage_id) > 0 && GetLevelData(stage_id) is not null && fab_data is not null;

    /// <summary>The level that counts. With a VIP pass some are as good as they get, whatever was bought.</summary>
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

    /// <summary>Each partner brings its own; one that came along already stays where it is, so that a pair rises by one level and not to the top.</summary>
    void EnterWithPartners(StageId stage_id, HashSet<SpotDTO> company)
    {
        IsEnter = true;
        foreach (var id in Partners)
        {
            if (SpotManager.instance.GetItem(id) is not { } partner || !company.Add(partner))
                continue;
            if (partner.UpgradeAlone(stage_id))
                partner.EnterWithPartners(stage_id, company);
            partner.IsEnter = true;
        }
    }

    bool UpgradeAlone(StageId stage_id) => base.Upgrade(stage_id, saveOnDisk: true);

    /// <summary>The gingerbread baker never works without her colleague.</summary>
    IEnumerable<string> Partners =>
        Id == "MacBakerGinger_XXmas" ? upgradeDualityId.Append("MacBakerPanettone_XXmas") : upgradeDualityId;

    /// <summary>All attractions have the same steps: three levels, for gems, that let each play cost more.</summary>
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
