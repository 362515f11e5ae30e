namespace Kettlorum.Game.Appearance;

/// <summary>Adds rentals: for as long as an event lasts, it can lend the player a suit.</summary>
public sealed partial class OutfitManager
{
    /// <summary>The id of the carousel prize that lends a suit. When the prize expires, the suit is returned.</summary>
    internal const string RentalPrizeId = "RELEASE_SKIN";

    /// <summary>The kind and name of the lent suit. The list is empty or has one entry.</summary>
    readonly List<(OutfitId id, string name)> rented_outfits = [];

    public event Action? onSuitReturned;

    /// <summary>
    /// The kind and name of the lent suit, followed by the name of the player's own suit that the cook wore last. Empty
    /// if no suit is lent.
    /// </summary>
    readonly Saved<List<string>> saved_rent = new("rented_outfits", []);

    public List<(OutfitId id, string name)> RentedOutfits => rented_outfits;

    protected override void Started()
    {
        base.Started();
        ModifiersManager.onModifierExpired += OnRentExpired;
        onItemChange += (_, _) => SaveOwnSuit();
    }

    /// <summary>
    /// Saves which of the player's own suits the cook wore last, so that it can be put on again when the lent suit is
    /// returned. Suits that are only tried on don't count.
    /// </summary>
    void SaveOwnSuit()
    {
        if (saved_rent.Value is [var slot, var lent, ..] && GetItem(slot)?.selection is { } worn && worn != lent)
            saved_rent.Value = [slot, lent, worn];
    }

    public override void OnResetAllData(bool success, OperationStatus status)
    {
        base.OnResetAllData(success, status);
        if (success)
            ReadRent();
    }

    /// <summary>Replaces the current rental with the one in the loaded save.</summary>
    void ReadRent()
    {
        foreach (var (id, name) in rented_outfits)
            GetItem(id)?.GetSelection(name)?.IsRented = false;
        rented_outfits.Clear();
        if (saved_rent.Value is not [var slot, var item, ..])
            return;
        rented_outfits.Add((GetOutfitId(slot), item));
        GetItem(GetOutfitId(slot))?.GetSelection(item)?.IsRented = true;
        SaveOwnSuit();
    }

    /// <summary>Lends a suit, unless one is already lent. Returns false if there's none to lend.</summary>
    public bool TryRent(
        out OutfitId id,
        out string name,
        float pb_green,
        float pb_blue,
        float pb_purple,
        float pb_orange,
        int? seed
    )
    {
        // A suit that was lent to a cook of the other gender is returned, because the current cook can't wear it.
        if (rented_outfits is [(var kind, _)] && kind != RentalCategory())
            ReturnRent();
        if (rented_outfits.Count == 0)
            RentRandomOutfit(pb_green, pb_blue, pb_purple, pb_orange, seed);
        (id, name) = rented_outfits.FirstOrDefault((OutfitId.None, ""));
        return rented_outfits.Count > 0;
    }

    public void RentRandomOutfit(float pb_green, float pb_blue, float pb_purple, float pb_orange, int? seed)
    {
        var slot = RentalCategory();
        if (
            GetItem(slot)?.GetRandomGift(pb_green, pb_blue, pb_purple, pb_orange, seed, exclude_collected: false)
            is not { } item
        )
            return;
        item.IsRented = true;
        rented_outfits.Add((slot, item.name));
        MyLogger.Log($"Successfully rented {item.name} from {slot} category!");
        saved_rent.Value = [$"{slot}", item.name];
        SaveOwnSuit();
    }

    public void OnRentExpired(string id)
    {
        if (id == RentalPrizeId)
            ReturnRent();
    }

    /// <summary>Returns the lent suit. If the cook still wears it, their previous suit is put on again.</summary>
    public void ReturnRent()
    {
        if (rented_outfits.Count == 0)
            return;
        foreach (var (id, name) in rented_outfits)
            TakeBack(id, name);
        rented_outfits.Clear();
        saved_rent.Value = [];
        onSuitReturned.Raise();
    }

    void TakeBack(OutfitId id, string name)
    {
        if (GetItem(id) is not { } category || category.GetSelection(name) is not { } item)
        {
            Tracking.Log($"{id} - {name} is null");
            return;
        }
        item.IsRented = false;
        MyLogger.Log($"Successfully returned ({id}, {name})");
        if (item.IsCollected || category.selection != name)
            return;
        var triedOn = category.GetSelectionIgnoreBan();
        var replacement =
            saved_rent.Value is [_, _, var previous] && category.GetSelection(previous) is { IsCollected: true }
                ? previous
                : DefaultSuitName(id == OutfitId.Suits_Boy ? GenderId.Male : GenderId.Female);
        Preview(id, replacement, _equip_if_collected: true);
        if (triedOn is not null && triedOn != item)
            Preview(id, triedOn.name, _equip_if_collected: false);
    }
}
