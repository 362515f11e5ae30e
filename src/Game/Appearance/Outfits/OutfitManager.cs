namespace Kettlorum.Game.Appearance;

/// <summary>The cook's wardrobe: six kinds of things to wear, for a boy and for a girl. What is worn helps with some skills.</summary>
public sealed partial class OutfitManager : ItemCollectManager<OutfitManager.OutfitId, OutfitLevelDTO, OutfitDTO>
{
    /// <summary>Saves and recorded matches know these by name, accesories and all.</summary>
    public enum OutfitId
    {
        Skin_Boy,
        Eyes_Boy,
        Hair_Boy,
        Accesories_Boy,
        Suits_Boy,
        Hat_Boy,
        Skin_Girl,
        Eyes_Girl,
        Hair_Girl,
        Accesories_Girl,
        Suits_Girl,
        Hat_Girl,
        None,
    }

    public enum RarityId
    {
        White,
        Green,
        Blue,
        Purple,
        Orange,
    }

    public static new OutfitManager instance =>
        (OutfitManager)ItemCollectManager<OutfitId, OutfitLevelDTO, OutfitDTO>.instance;

    public OutfitManager() => items = OutfitTable.Read();

    /// <summary>What a cook of this gender can wear: first what is seen where two things meet, last the skin and the suit.</summary>
    public static OutfitId[] SlotsOf(GenderId gender) =>
        gender == GenderId.Male
            ?
            [
                OutfitId.Accesories_Boy,
                OutfitId.Hat_Boy,
                OutfitId.Eyes_Boy,
                OutfitId.Hair_Boy,
                OutfitId.Skin_Boy,
                OutfitId.Suits_Boy,
            ]
            :
            [
                OutfitId.Accesories_Girl,
                OutfitId.Hat_Girl,
                OutfitId.Eyes_Girl,
                OutfitId.Hair_Girl,
                OutfitId.Skin_Girl,
                OutfitId.Suits_Girl,
            ];

    /// <summary>All that the player's cook could wear of a kind: "Hat".</summary>
    public OutfitDTO Closet(string kind) => Closet(kind, GenderManager.instance.GenderId);

    public OutfitDTO Closet(string kind, GenderId gender) =>
        GetItem(Enum.Parse<OutfitId>($"{kind}_{(gender == GenderId.Male ? "Boy" : "Girl")}"))!;

    public static OutfitId GetOutfitId(string s_id)
    {
        var id = Parser.StringToEnum<OutfitId>(s_id, out var success);
        if (!success)
            MyLogger.LogError($"OutfitId {s_id} not found");
        return id;
    }

    /// <summary>The kind under which the player's cook keeps his or her suits.</summary>
    public static OutfitId RentalCategory() => GenderManager.instance.IsBoy ? OutfitId.Suits_Boy : OutfitId.Suits_Girl;

    public static string DefaultSuitName() => DefaultSuitName(GenderManager.instance.GenderId);

    public static string DefaultSuitName(GenderId gender) =>
        gender == GenderId.Male ? "suit_boy_default" : "suit_girl_default";

    public override void OnLoadData()
    {
        base.OnLoadData();
        ReadRent();
        if (SaveManager.FIRST_LOAD)
            Tracking.instance.onRemoteUpdate += OnRemoteUpdate;
        OnRemoteUpdate();
    }

    protected override void Gone()
    {
        base.Gone();
        ModifiersManager.onModifierExpired -= OnRentExpired;
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }

    /// <summary>How many things of a kind are new to the player.</summary>
    public int GetOutfitsVistos(OutfitId id) => GetItem(id)?.NewsOutfits ?? 0;

    /// <summary>The player has looked at them.</summary>
    public void SetOutfitsVistos(OutfitId id) => GetItem(id)?.SetOutfitsVistos();

    /// <summary>What the cook's clothes add to each skill.</summary>
    /// <param name="forPreview">Counts also what is only tried on. What is lent helps like his own, as its card says.</param>
    public Dictionary<SkillId, int> GetSkillValues(bool forPreview)
    {
        var sum = new Dictionary<SkillId, int>();
        var worn = SlotsOf(GenderManager.instance.GenderId);
        foreach (var category in items)
        {
            if (
                !worn.Contains(category.id)
                || category.GetSelection() is not { } item
                || !item.IsCollected && !item.IsRented && !forPreview
            )
                continue;
            foreach (var (skill, value) in item.skill_values)
                sum[skill] = sum.GetValueOrDefault(skill) + value;
        }
        return sum;
    }

    public int GetSkillPoints() => GetSkillValues(forPreview: false).Values.Sum();

    /// <summary>Clothes cannot be improved.</summary>
    public int AssessUpgrades() => 0;
}
