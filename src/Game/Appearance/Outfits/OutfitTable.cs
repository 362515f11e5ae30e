namespace Kettlorum.Game.Appearance;

/// <summary>All clothes, which are defined in content/outfits.json.</summary>
static class OutfitTable
{
    /// <param name="Id">The kind of clothing.</param>
    /// <param name="Worn">The item that every player owns and wears from the start.</param>
    /// <param name="Plain">
    /// The item that is shown instead of one that can't be combined with the cook's other clothes.
    /// </param>
    sealed record Slot(OutfitManager.OutfitId Id, string Worn, string Plain, Item[] Items);

    /// <param name="Name">The item's name. It can't be changed, because saves contain it.</param>
    /// <param name="Wear">The item's name in art/people/wardrobe.xml.</param>
    /// <param name="Rarity">
    /// The rarity, which decides the price. White items have no price: either every player owns them from the start, or
    /// nobody can get them.
    /// </param>
    /// <param name="Type">Where the item comes from: "NORMAL", "EVENT" or "PVP".</param>
    /// <param name="Skills">The skills that the item improves, and by how many levels.</param>
    /// <param name="Owned">If true, every player owns the item from the start.</param>
    /// <param name="Hidden">If true, the item can be neither bought nor won.</param>
    /// <param name="Bans">Kinds of clothing that can't be shown together with the item.</param>
    sealed record Item(
        string Name,
        string Wear,
        OutfitManager.RarityId Rarity = default,
        string Type = "NORMAL",
        Dictionary<SkillId, int>? Skills = null,
        bool Owned = false,
        bool Hidden = false,
        OutfitManager.OutfitId[]? Bans = null,
        string Since = "1.0.0"
    );

    static readonly PerGame<Slot[]> slots = new(static () => Content.Table<Slot[]>("outfits.json"));

    /// <summary>The look of an item, for code that doesn't need to know who owns it.</summary>
    /// <param name="Slot">The kind of clothing.</param>
    /// <param name="Name">The name used in saves.</param>
    /// <param name="Wear">The name in the puppets' wardrobe.</param>
    internal readonly record struct Look(OutfitManager.OutfitId Slot, string Name, string Wear);

    internal static ILookup<OutfitManager.OutfitId, Look> Looks =>
        slots
            .Value.SelectMany(static slot => slot.Items.Select(item => new Look(slot.Id, item.Name, item.Wear)))
            .ToLookup(static look => look.Slot);

    /// <summary>Returns the kind of the item with this name.</summary>
    internal static OutfitManager.OutfitId SlotOf(string name) =>
        Array.Find(slots.Value, slot => Array.Exists(slot.Items, item => item.Name == name))?.Id
        ?? throw new InvalidDataException($"outfits.json has no item '{name}', but a look contains it.");

    /// <summary>Creates new objects for each game, because they also store what the player owns.</summary>
    internal static OutfitDTO[] Read() =>
        Array.ConvertAll(
            slots.Value,
            static slot => new OutfitDTO(slot.Id, slot.Worn)
            {
                banned_version_name = slot.Plain,
                collection = [.. slot.Items.Select(Make)],
            }
        );

    static OutfitLevelDTO Make(Item item) =>
        new()
        {
            name = item.Name,
            wear = item.Wear,
            rarity = item.Rarity,
            Type = item.Type,
            // Only marks whether the item costs anything. OutfitManager.OnRemoteUpdate sets the real price.
            price = new(CurrencyId.Gems, item.Rarity == default ? 0 : 1),
            skill_values =
            [
                .. (item.Skills ?? []).Select(static skill => new OutfitLevelDTO.SkillValue(skill.Key, skill.Value)),
            ],
            IsCollected = item.Owned,
            is_hidden = item.Hidden,
            ban_categories = [.. item.Bans ?? []],
            included_in_version = item.Since,
        };
}
