namespace Kettlorum.Game.Appearance;

/// <summary>
/// The cook's wardrobe, with six kinds of clothing for boys and six for girls. Some clothes improve skills.
/// </summary>
public sealed partial class OutfitManager : ItemCollectManager<OutfitManager.OutfitId, OutfitLevelDTO, OutfitDTO>
{
    /// <summary>The names are part of saves and recorded matches, so even misspelt ones can't be changed.</summary>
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

    /// <summary>
    /// Returns the kinds of clothing for a gender. Where two items overlap, the one whose kind comes first is visible.
    /// The skin and the suit always come last.
    /// </summary>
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

    /// <summary>Returns all items of a kind, such as "Hat", that the player's cook could wear.</summary>
    public OutfitDTO Closet(string kind) => Closet(kind, GenderManager.instance.GenderId);

    public OutfitDTO Closet(string kind, GenderId gender) =>
        GetItem(Enum.Parse<OutfitId>($"{kind}_{(gender == GenderId.Male ? "Boy" : "Girl")}"))!;

    public static OutfitId GetOutfitId(string s_id)
    {
        var id = Parser.StringToEnum<OutfitId>(s_id, out var success);
        if (!success)
            Log.Warn($"OutfitId {s_id} not found");
        return id;
    }

    /// <summary>Returns the kind that contains the suits of the player's cook. Only suits can be lent.</summary>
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

    protected override void InstanceDestroyed()
    {
        base.InstanceDestroyed();
        ModifiersManager.onModifierExpired -= OnRentExpired;
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }

    /// <summary>Returns how many items of a kind the player hasn't looked at yet.</summary>
    public int GetOutfitsVistos(OutfitId id) => GetItem(id)?.NewsOutfits ?? 0;

    /// <summary>Marks all items of a kind as looked at.</summary>
    public void SetOutfitsVistos(OutfitId id) => GetItem(id)?.SetOutfitsVistos();

    /// <summary>Returns by how many levels the cook's clothes improve each skill.</summary>
    /// <param name="forPreview">
    /// If true, clothes that the player is only trying on count as well. Lent clothes always count, because the game
    /// tells the player so.
    /// </param>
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

    /// <summary>
    /// Returns how many gems the player is owed for upgrades of clothes. Clothes can't be upgraded, so it's always 0.
    /// </summary>
    public int AssessUpgrades() => 0;
}
