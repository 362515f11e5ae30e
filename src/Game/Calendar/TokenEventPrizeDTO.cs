namespace Kettlorum.Game.Calendar;

/// <summary>The prize in a slot of the carousel.</summary>
public sealed class TokenEventPrizeDTO : SeasonGift
{
    /// <summary>
    /// Determines which item the prize is, even if content only names its kind. The same seed always gives the same
    /// item, except for clothes below the highest rarity. At most one of the out parameters is set.
    /// </summary>
    /// <returns>
    /// The item's name. Empty for a dance or keychain that content doesn't name, and for all other prizes.
    /// </returns>
    public string GetSpoiler(
        int seed,
        out OutfitCatalogManager.OutfitOfferPieceDTO? outfit,
        out DanceManager.DanceOfferPieceDTO? dance,
        out GachaLevelDTO? keychain
    )
    {
        outfit = null;
        dance = null;
        keychain = null;
        var random = new Random(seed);
        if (outfits.Count > 0)
        {
            var prize = Pick(outfits, random);
            if (prize.rarity != OutfitManager.RarityId.Orange)
                seed = Chance.Shared.Next(100_000);
            var (kind, name) = prize.Choose();
            outfit = new(kind, name.Length > 0 ? name : GetRandomOutfit(kind, prize.rarity, seed));
            return outfit.selection_id;
        }
        if (dances.Count > 0)
        {
            var prize = Pick(dances, random);
            dance = new(
                prize.catId,
                prize.danceId.Length > 0 ? prize.danceId : GetRandomDance(prize.catId, prize.rarity, seed)
            );
            return prize.danceId;
        }
        if (keychains.Count > 0)
        {
            var prize = Pick(keychains, random);
            keychain = GachaManager.instance.Album.GetSelection(NewKeychain(prize, [], seed));
            return prize.keychainId;
        }
        return "";
    }

    public OutfitCatalogManager.OutfitOfferPieceDTO? GetOutfitPiece(int seed)
    {
        GetSpoiler(seed, out var piece, out _, out _);
        return piece;
    }

    public DanceManager.DanceOfferPieceDTO? GetDancePiece(int seed)
    {
        GetSpoiler(seed, out _, out var piece, out _);
        return piece;
    }

    public GachaLevelDTO? GetKeychainPiece(int seed)
    {
        GetSpoiler(seed, out _, out _, out var piece);
        return piece;
    }

    static T Pick<T>(List<T> prizes, Random random) =>
        prizes.Count == 1 ? prizes[0] : prizes[random.Next(prizes.Count)];
}
