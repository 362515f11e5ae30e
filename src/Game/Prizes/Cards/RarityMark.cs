namespace Kettlorum.Game.Prizes;

/// <summary>
/// Marks things with a capsule whose colour shows how rare they are. The player knows these colours from the capsule
/// machine.
/// </summary>
static class RarityMark
{
    internal static string Of(OutfitManager.RarityId rarity) => $"interface/prize/capsule-{ColourOf(rarity)}-closed";

    /// <summary>The text that says what the colour means.</summary>
    internal static Words NameOf(OutfitManager.RarityId rarity) => new($"rarity_{ColourOf(rarity)}");

    static string ColourOf(OutfitManager.RarityId rarity) =>
        rarity == OutfitManager.RarityId.Purple ? "violet" : $"{rarity}".ToLowerInvariant();
}
