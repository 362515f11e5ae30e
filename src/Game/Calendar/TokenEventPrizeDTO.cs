namespace Kettlorum.Game.Calendar;

/// <summary>What a place on the wheel gives.</summary>
public sealed class TokenEventPrizeDTO : SeasonGift
{
    /// <summary>
    /// Which thing it is, where content names only a kind: the same seed brings the same, but for clothes that are not of the rarest. Sets the piece of
    /// the one kind that it is of.
    /// </summary>
    /// <returns>The thing's name. Empty for a prize that is neither clothes nor dance nor keychain.</returns>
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
        var luck = new Random(seed);
        if (outfits.Count > 0)
        {
            var prize = One(outfits, luck);
            if (prize.rarity != OutfitManager.RarityId.Orange)
                seed = Chance.Shared.Next(100_000);
            var (kind, name) = prize.Choose();
            outfit = new(kind, name.Length > 0 ? name : GetRandomOutfit(kind, prize.rarity, seed));
            return outfit.selection_id;
        }
        if (dances.Count > 0)
        {
            var prize = One(dances, luck);
            dance = new(
                prize.catId,
                prize.danceId.Length > 0 ? prize.danceId : GetRandomDance(prize.catId, prize.rarity, seed)
            );
            return prize.danceId;
        }
        if (keychains.Count > 0)
        {
            var prize = One(keychains, luck);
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

    static T One<T>(List<T> prizes, Random luck) => prizes.Count == 1 ? prizes[0] : prizes[luck.Next(prizes.Count)];
}
