namespace Kettlorum.Game.Minigames;

/// <summary>The album of keychains. The player wins them at the capsule machine.</summary>
public sealed class GachaDTO() : ItemCollectDTO<GachaManager.GachaId, GachaLevelDTO>(GachaManager.GachaId.Keychain, "")
{
    internal const float CoinsForAll = 2000;
    internal const float GemsForAll = 25;
    const int DuplicatesPerMissing = 5;

    readonly Saved<int> doubles = new("gacha_keychain_doubles", 0);

    /// <summary>The probabilities of the rarities, which add up to 1.</summary>
    static readonly (GachaManager.RarityId Rarity, float Weight)[] rarity_weights =
    [
        (GachaManager.RarityId.Green, .6f),
        (GachaManager.RarityId.Blue, .34f),
        (GachaManager.RarityId.Purple, .05f),
        (GachaManager.RarityId.Orange, .01f),
    ];

    readonly WeightedRandomSelector<(GachaManager.RarityId Rarity, float Weight)> weighted_selector = new(
        rarity_weights,
        static rarity => rarity.Weight
    );

    /// <summary>True once the player has got the prize for a complete album.</summary>
    public bool isCollectedReward => rewarded.Value;

    readonly Saved<bool> rewarded = new($"gacha_rewarded_{GachaManager.GachaId.Keychain}", false);

    internal static float ChanceOf(GachaManager.RarityId rarity) =>
        rarity_weights.FirstOrDefault(pair => pair.Rarity == rarity).Weight;

    public GachaManager.RarityId GetRandomRarity() => weighted_selector.Select(1, try_avoid_dupes: false)[0].Rarity;

    /// <summary>
    /// Picks a random keychain for a capsule: first a rarity, then a keychain of that rarity that the player doesn't
    /// have. If they have them all, they get a duplicate. Every fifth duplicate is replaced by a missing keychain of
    /// another rarity, so that the album can be completed.
    /// </summary>
    public GachaLevelDTO GetRandomGift()
    {
        var rarity = GetRandomRarity();
        if (Missing(rarity) is { Count: > 0 } missing)
            return missing[Chance.Shared.Next(missing.Count)];
        var isComplete = Enum.GetValues<GachaManager.RarityId>().All(other => Missing(other).Count == 0);
        if (++doubles.Value < DuplicatesPerMissing || isComplete)
            return Pick(rarity, Chance.Shared);
        doubles.Value = 0;
        return Enum.GetValues<GachaManager.RarityId>().Select(Missing).First(static items => items.Count > 0)[0];
    }

    List<GachaLevelDTO> Missing(GachaManager.RarityId rarity) =>
        Candidates(rarity).FindAll(static item => !item.IsCollected);

    List<GachaLevelDTO> Candidates(GachaManager.RarityId rarity) =>
        collection.FindAll(item =>
            item.rarity == rarity && item is { is_hidden: false, is_deprecated: false, _isBlocked: false }
        );

    /// <summary>
    /// Picks a random keychain with the given probabilities instead of the machine's own. If they add up to less than
    /// 1, the rest is added to green.
    /// </summary>
    /// <param name="seed">The same seed always gives the same keychain.</param>
    public GachaLevelDTO GetRandomGift(
        float pb_green,
        float pb_blue,
        float pb_purple,
        float pb_orange,
        int? seed = null
    ) =>
        Pick(
            RandomDistribution.DrawRarity<GachaManager.RarityId>(pb_green, pb_blue, pb_purple, pb_orange, seed),
            seed is { } value ? new Random(value) : Chance.Shared
        );

    /// <summary>Picks a random keychain of the given rarity.</summary>
    /// <param name="rarity">White counts as green, because there are no white keychains.</param>
    /// <param name="seed">The same seed always gives the same keychain.</param>
    public GachaLevelDTO GetRandomGift(GachaManager.RarityId rarity, int? seed = null) =>
        Pick(
            rarity == GachaManager.RarityId.White ? GachaManager.RarityId.Green : rarity,
            seed is { } value ? new Random(value) : Chance.Shared
        );

    /// <summary>
    /// Picks a random keychain of the given rarity that the player doesn't have, or returns null if there is none left.
    /// </summary>
    /// <param name="others">The names of keychains that the player is about to get. They aren't picked either.</param>
    internal GachaLevelDTO? GetNewGift(
        GachaManager.RarityId rarity,
        IReadOnlyCollection<string> others,
        Random? random = null
    )
    {
        var missing = Missing(rarity).FindAll(item => !others.Contains(item.name));
        return missing.Count == 0 ? null : missing[(random ?? Chance.Shared).Next(missing.Count)];
    }

    GachaLevelDTO Pick(GachaManager.RarityId rarity, Random random)
    {
        var candidates = Candidates(rarity);
        return candidates[random.Next(candidates.Count)];
    }

    /// <summary>Returns true if the player has every keychain that can still be won.</summary>
    public bool IsCollectionComplete() =>
        collection.TrueForAll(static item => item.IsCollected || item.is_hidden || item.is_deprecated);

    /// <summary>Gives the player the prize for a complete album. Returns false if they've already got it.</summary>
    /// <param name="onClaim">Called when the player takes the prize.</param>
    public bool TryGetCompletionReward(Action onClaim)
    {
        if (isCollectedReward)
            return false;
        rewarded.Value = true;
        PopupClaimPrize.CreateSequence(
            new()
            {
                GeneralPopupId = PopupId.ClaimPrizeWithMessage,
                Pieces_currency = [new(CurrencyId.Coins, CoinsForAll), new(CurrencyId.Gems, GemsForAll)],
            },
            popup =>
            {
                if (popup is null)
                    return;
                (popup as PopupClaimPrizeMessage)?.SetMessage(
                    $"{new Words("winners_congrats")}\n{new Words("congrats_daily_collection")}"
                );
                popup.onClaim += onClaim;
            }
        );
        return true;
    }
}

/// <summary>A keychain of the album.</summary>
public sealed class GachaLevelDTO : ItemCollectLevelDTO<GachaManager.GachaId>
{
    public GachaManager.RarityId rarity;

    /// <summary>Picture of the charm that hangs from the keychain's ring, as a path below content/art.</summary>
    public string charm = "";
}
