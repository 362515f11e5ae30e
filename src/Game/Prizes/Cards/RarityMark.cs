namespace Kettlorum.Game.Prizes;

/// <summary>How rare a thing is, as the player has met it: by the colour of the capsule that it falls out of.</summary>
static class RarityMark
{
    internal static string Of(OutfitManager.RarityId rarity) => $"interface/prize/capsule-{ColourOf(rarity)}-closed";

    /// <summary>What the colour means.</summary>
    internal static Words Say(OutfitManager.RarityId rarity) => new($"rarity_{ColourOf(rarity)}");

    static string ColourOf(OutfitManager.RarityId rarity) =>
        rarity == OutfitManager.RarityId.Purple ? "violet" : $"{rarity}".ToLowerInvariant();
}
