namespace Kettlorum.Game.Appearance;

/// <summary>What a designer writes about clothes: content/outfits.json.</summary>
static class OutfitTable
{
    /// <param name="Id">The kind.</param>
    /// <param name="Worn">What a new player has on. It is his.</param>
    /// <param name="Plain">Worn in place of what does not go with the rest.</param>
    sealed record Slot(OutfitManager.OutfitId Id, string Worn, string Plain, Item[] Items);

    /// <param name="Name">Fixed, for saves know it.</param>
    /// <param name="Wear">Its name in art/people/wardrobe.xml.</param>
    /// <param name="Rarity">Decides the price. White things have none: they are everybody's or nobody's.</param>
    /// <param name="Type">"NORMAL", "EVENT" or "PVP": where it comes from.</param>
    /// <param name="Skills">What it helps with, by how many levels.</param>
    /// <param name="Owned">Everybody has it.</param>
    /// <param name="Hidden">Never sold, never won.</param>
    /// <param name="Bans">Kinds that cannot be seen together with it.</param>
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

    /// <summary>How each thing looks, for whoever does not ask who owns it.</summary>
    /// <param name="Slot">The kind.</param>
    /// <param name="Name">As in the saves.</param>
    /// <param name="Wear">In the puppets' wardrobe.</param>
    internal readonly record struct Look(OutfitManager.OutfitId Slot, string Name, string Wear);

    internal static ILookup<OutfitManager.OutfitId, Look> Looks =>
        slots
            .Value.SelectMany(static slot => slot.Items.Select(item => new Look(slot.Id, item.Name, item.Wear)))
            .ToLookup(static look => look.Slot);

    /// <summary>Which kind of thing has this name.</summary>
    internal static OutfitManager.OutfitId SlotOf(string name) =>
        Array.Find(slots.Value, slot => Array.Exists(slot.Items, item => item.Name == name))?.Id
        ?? throw new InvalidDataException($"outfits.json: there is no '{name}'.");

    /// <summary>Everybody gets his own: what the player owns is noted in it.</summary>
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
            // How much it is, the registry knows.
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
