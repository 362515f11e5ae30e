namespace Kettlorum.Game.Appearance;

/// <summary>
/// All dances, and methods that pick one at random. The same seed always picks the same dance. If no dance fits, the
/// result is null.
/// </summary>
public sealed class DanceDTO(string first)
    : ItemCollectDTO<DanceManager.DanceId, DanceLevelDTO>(DanceManager.DanceId.Dance, first)
{
    /// <summary>
    /// How many different animations the dances have. That many dances at the start of the list each have an animation
    /// of their own, and the parameterless <see cref="GetRandomBot()"/> only picks from these.
    /// </summary>
    public int victory_pose_unique;

    /// <summary>Picks a seasonal dance. The player may already know it.</summary>
    public DanceLevelDTO? GetRandomGacha(int? seed = null) => Pick(seed, IsSeasonal);

    /// <summary>The probability that <see cref="GetRandomGacha"/> picks a dance of the given rarity.</summary>
    internal float GachaChanceOf(DanceManager.RarityId rarity)
    {
        var candidates = collection.FindAll(IsSeasonal);
        return (float)candidates.Count(dance => dance.rarity == rarity) / Math.Max(candidates.Count, 1);
    }

    static bool IsSeasonal(DanceLevelDTO dance) =>
        dance is { type: "EVENT", IsForSale: true, GoesWithEverything: true };

    /// <summary>Picks a dance of the given rarity. The player may already know it.</summary>
    /// <param name="rarity">
    /// If this is white, the lowest rarity, a green dance is picked instead. White dances can't be gifts, because
    /// everyone has them from the start.
    /// </param>
    public DanceLevelDTO? GetRandomGift(DanceManager.RarityId rarity, int? seed = null)
    {
        float ChanceOf(DanceManager.RarityId other) => rarity == other ? 1 : 0;
        return GetRandomGift(
            ChanceOf(DanceManager.RarityId.Green),
            ChanceOf(DanceManager.RarityId.Blue),
            ChanceOf(DanceManager.RarityId.Purple),
            ChanceOf(DanceManager.RarityId.Orange),
            seed
        );
    }

    /// <summary>
    /// First picks a rarity by the given probabilities, then a dance of that rarity. If the probabilities add up to
    /// less than 1, the rest counts as green.
    /// </summary>
    public DanceLevelDTO? GetRandomGift(
        float pb_green,
        float pb_blue,
        float pb_purple,
        float pb_orange,
        int? seed = null
    )
    {
        var rarity = RandomDistribution.DrawRarity<DanceManager.RarityId>(
            pb_green,
            pb_blue,
            pb_purple,
            pb_orange,
            seed
        );
        return Pick(seed, dance => IsGift(dance, rarity));
    }

    /// <summary>Picks a dance of the given rarity that the player doesn't know yet, or null if there's none.</summary>
    /// <param name="others">The names of dances that the player is about to get. They're left out.</param>
    internal DanceLevelDTO? GetNewGift(DanceManager.RarityId rarity, IReadOnlyCollection<string> others) =>
        Pick(null, dance => IsGift(dance, rarity) && !dance.IsCollected && !others.Contains(dance.name));

    /// <summary>
    /// Returns true if a dance has this rarity and can be a gift. Dances that belong to one suit can't, because the
    /// player only gets them with that suit.
    /// </summary>
    static bool IsGift(DanceLevelDTO dance, DanceManager.RarityId rarity) =>
        dance.rarity == rarity
        && dance
            is {
                IsForSale: true,
                _isBlocked: false,
                GoesWithEverything: true,
                price.currency_id: CurrencyId.Coins or CurrencyId.Gems
            };

    /// <summary>Picks a dance with an animation of its own.</summary>
    public DanceLevelDTO GetRandomBot() =>
        collection[Chance.Shared.Next(Math.Clamp(victory_pose_unique, 1, collection.Count))];

    /// <summary>Picks any dance, because bots know them all.</summary>
    public DanceLevelDTO GetRandomBot(Random rng) => collection[rng.Next(collection.Count)];

    /// <summary>Picks any dance that can be danced in the bot's suit.</summary>
    public DanceLevelDTO? GetRandomBot(string suit, Random rng)
    {
        var candidates = collection.FindAll(dance =>
            dance.GoesWithEverything
            || dance.exclusive_suits_boys.Contains(suit)
            || dance.exclusive_suits_girls.Contains(suit)
        );
        return candidates.Count == 0 ? null : candidates[rng.Next(candidates.Count)];
    }

    DanceLevelDTO? Pick(int? seed, Predicate<DanceLevelDTO> fits)
    {
        var candidates = collection.FindAll(fits);
        return candidates.Count == 0
            ? null
            : candidates[(seed is { } value ? new Random(value) : Chance.Shared).Next(candidates.Count)];
    }
}
