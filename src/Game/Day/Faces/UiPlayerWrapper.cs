using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Day;

/// <summary>A cook to look at: in what the player wears, or in something that could be his. All of them dress from one pool.</summary>
public sealed class UiPlayerWrapper : Component
{
    /// <summary>What everybody has, from top to toe.</summary>
    static readonly (OutfitId Slot, string Item)[] plain =
    [
        (OutfitId.Accesories_Boy, "barba_boy_none"),
        (OutfitId.Hat_Boy, "hat_boy_none"),
        (OutfitId.Eyes_Boy, "eyes_boy_01"),
        (OutfitId.Hair_Boy, "hair_boy_01"),
        (OutfitId.Skin_Boy, "skin_boy_03"),
        (OutfitId.Suits_Boy, "suit_boy_default"),
        (OutfitId.Accesories_Girl, "gafas_girl_none"),
        (OutfitId.Hat_Girl, "hat_girl_none"),
        (OutfitId.Eyes_Girl, "eyes_girl_01"),
        (OutfitId.Hair_Girl, "hair_girl_01"),
        (OutfitId.Skin_Girl, "skin_girl_03"),
        (OutfitId.Suits_Girl, "suit_girl_default"),
    ];

    /// <summary>What he has on, by slot. What is shown next lies over it.</summary>
    readonly OrderedDictionary<OutfitId, string> selectionWear = [];

    SceneObject? player_wrapper;

    /// <summary>Null while nobody is shown.</summary>
    public PlayerFaceShop? player_face { get; private set; }

    protected override void Destroyed()
    {
        if (OutfitManager.Exists)
            OutfitManager.instance.FlushPreview();
    }

    /// <summary>The player's own cook.</summary>
    public void SetPlayer() => Show(CreateModel(), onBodyCreated: null);

    /// <summary>A plain cook with one thing that is special. What belongs to the other cook, that one shows.</summary>
    public void SetOutfit(OutfitId item_id, string item_name, bool flush = false, Action? onBodyCreated = null)
    {
        if (flush)
            OutfitManager.instance.FlushPreview();
        Show(
            CreateModel(item_id, item_name),
            onBodyCreated,
            SlotsOf(GenderId.Male).Contains(item_id) ? OutfitId.Suits_Boy : OutfitId.Suits_Girl
        );
    }

    /// <summary>A dance, in the suit that goes with it or in the player's own clothes.</summary>
    public void SetDance(DanceLevelDTO dance, bool flush = false)
    {
        if (flush)
            OutfitManager.instance.FlushPreview();
        Show(
            dance.ExclusiveSuits is [var suit, ..] ? CreateModel(RentalCategory(), suit) : CreateModel(),
            () => player_face?.SetProp("victoryPose", dance.victory_pose)
        );
    }

    /// <summary>The player's own cook, with some things that are not his.</summary>
    public void SetOutfits(IEnumerable<(OutfitId, string)> pieces) =>
        Show(CreateModel().Concat(pieces), onBodyCreated: null);

    static IEnumerable<(OutfitId, string)> CreateModel(OutfitId item_id, string item_name) =>
        plain.Select(piece => piece.Slot == item_id ? (item_id, item_name) : piece);

    /// <summary>What he wears without the suit, which comes with the body.</summary>
    static IEnumerable<(OutfitId, string)> CreateModel() =>
        from gender in new[] { GenderId.Male, GenderId.Female }
        from slot in SlotsOf(gender)[..^1]
        let worn = OutfitManager.instance.GetItem(slot)?.GetSelection()
        where worn is not null
        select (slot, worn.name);

    /// <param name="model">What he wears.</param>
    /// <param name="onBodyCreated">Told when he stands there.</param>
    /// <param name="whose">The suits of the cook who shows it. Null for the player's own.</param>
    void Show(IEnumerable<(OutfitId, string)> model, Action? onBodyCreated, OutfitId? whose = null)
    {
        var suits = whose ?? RentalCategory();
        foreach (var (slot, item) in model)
            selectionWear[slot] = item;
        foreach (var (slot, item) in selectionWear)
            PlaceholderManager2.instance.Select(PlayerFaceShop.Pool, slot, item);
        if (selectionWear.TryGetValue(suits, out var suit))
            OutfitManager.instance.Preview(suits, suit, _equip_if_collected: false);
        ClearBody();
        player_wrapper = Object.Child("cook");
        player_face = player_wrapper.Add(new PlayerFaceShop { Suits = suits });
        if (onBodyCreated is not null)
            player_face.TriggerOnBodyCreated(onBodyCreated);
    }

    public void ClearBody()
    {
        player_wrapper?.Destroy();
        player_wrapper = null;
        player_face = null;
    }

    public void ResetBody()
    {
        selectionWear.Clear();
        ClearBody();
    }
}
