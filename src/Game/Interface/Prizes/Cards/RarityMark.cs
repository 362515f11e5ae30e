namespace Kettlorum.Game;

/// <summary>Studs of a colour that tell how rare a thing is.</summary>
static class RarityMark
{
    internal static string Of(OutfitManager.RarityId rarity) => rarity == OutfitManager.RarityId.Purple ? "rarity-violet" : $"rarity-{rarity}".ToLowerInvariant();

    /// <summary>What the colour means.</summary>
    internal static Words Say(OutfitManager.RarityId rarity) => new(Of(rarity).Replace('-', '_'));
}
