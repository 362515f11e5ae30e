using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Day;

/// <summary>
/// Shows a cook in a window, wearing the player's own outfit or items that the player could get. All such cooks
/// share one outfit pool.
/// </summary>
public sealed class UiPlayerWrapper : Component
{
    /// <summary>The plainest item of each kind, from head to toe.</summary>
    static readonly (OutfitId Slot, string Item)[] plainItems =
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

    /// <summary>What the cook wears, by slot. An item stays until another one for the same slot is shown.</summary>
    readonly OrderedDictionary<OutfitId, string> selectionWear = [];

    SceneObject? player_wrapper;

    /// <summary>The body of the cook, or null while none is shown.</summary>
    public PlayerFaceShop? player_face { get; private set; }

    protected override void Destroyed()
    {
        if (OutfitManager.Exists)
            OutfitManager.instance.FlushPreview();
    }

    /// <summary>Shows the player's own cook.</summary>
    public void SetPlayer() => Show(CreateModel(), onBodyCreated: null);

    /// <summary>Shows one item on an otherwise plain cook: on a boy or a girl, depending on whom it fits.</summary>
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

    /// <summary>Shows a dance, in the suit that belongs to it or else in the player's own outfit.</summary>
    public void SetDance(DanceLevelDTO dance, bool flush = false)
    {
        if (flush)
            OutfitManager.instance.FlushPreview();
        Show(
            dance.ExclusiveSuits is [var suit, ..] ? CreateModel(RentalCategory(), suit) : CreateModel(),
            () => player_face?.SetProp("victoryPose", dance.victory_pose)
        );
    }

    /// <summary>Shows the player's own cook, but wearing the given items.</summary>
    public void SetOutfits(IEnumerable<(OutfitId, string)> pieces) =>
        Show(CreateModel().Concat(pieces), onBodyCreated: null);

    static IEnumerable<(OutfitId, string)> CreateModel(OutfitId item_id, string item_name) =>
        plainItems.Select(piece => piece.Slot == item_id ? (item_id, item_name) : piece);

    /// <summary>Everything that the player's cook wears, except for the suit, which comes with the body.</summary>
    static IEnumerable<(OutfitId, string)> CreateModel() =>
        from gender in new[] { GenderId.Male, GenderId.Female }
        from slot in SlotsOf(gender)[..^1]
        let worn = OutfitManager.instance.GetItem(slot)?.GetSelection()
        where worn is not null
        select (slot, worn.name);

    /// <param name="model">The items to wear, by slot.</param>
    /// <param name="suitKind">
    /// The kind of suit that the cook wears, which decides whether it is a boy or a girl. Null for the player's own
    /// cook.
    /// </param>
    void Show(IEnumerable<(OutfitId, string)> model, Action? onBodyCreated, OutfitId? suitKind = null)
    {
        var suits = suitKind ?? RentalCategory();
        foreach (var (slot, item) in model)
            selectionWear[slot] = item;
        foreach (var (slot, item) in selectionWear)
            PlaceholderManager2.instance.Select(PlayerFaceShop.Pool, slot, item);
        if (selectionWear.TryGetValue(suits, out var suit))
            OutfitManager.instance.Preview(suits, suit, _equip_if_collected: false);
        ClearBody();
        player_wrapper = Object.AddChild("cook");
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
