namespace Kettlorum.Game;

/// <summary>How the cook celebrates a day that was won: the dances that the player has, and the one that he likes best.</summary>
public sealed class DanceManager : ItemCollectManager<DanceManager.DanceId, DanceLevelDTO, DanceDTO>
{
    public enum DanceId { Dance, None }

    public enum RarityId { White, Green, Blue, Purple, Orange }

    /// <summary>A dance, as a prize or part of an offer.</summary>
    public sealed record DanceOfferPieceDTO(DanceId outfit_id, string selection_id);

    public static new DanceManager instance => (DanceManager)ItemCollectManager<DanceId, DanceLevelDTO, DanceDTO>.instance;

    /// <param name="Pose">Which of the cook's motions it is, from 1 on.</param>
    /// <param name="Owned">Everybody can dance it.</param>
    sealed record Row(string Name, int Pose, RarityId Rarity = default, bool Owned = false);

    public DanceManager()
    {
        var rows = Content.Read<Row[]>("dances.json");
        var first = Array.Find(rows, static row => row.Owned) ?? throw new InvalidDataException("dances.json: nobody can dance.");
        items =
        [
            new(first.Name)
            {
                banned_version_name = first.Name,
                collection = [.. rows.Select(static row => new DanceLevelDTO { name = row.Name, victory_pose = row.Pose, rarity = row.Rarity, IsCollected = row.Owned })],
            },
        ];
    }

    public DanceDTO Dances => items[0];

    /// <summary>The one that he dances now.</summary>
    public DanceLevelDTO Favourite => Dances.GetSelection() ?? Dances.collection[0];
}

public sealed class DanceDTO(string first) : ItemCollectDTO<DanceManager.DanceId, DanceLevelDTO>(DanceManager.DanceId.Dance, first)
{
    /// <summary>One that is as rare, which the player may know already. The same seed draws the same. Null when there is none.</summary>
    public DanceLevelDTO? GetRandomGift(DanceManager.RarityId rarity, int? seed = null)
    {
        var candidates = collection.FindAll(dance => dance.rarity == rarity && dance is { is_hidden: false, is_deprecated: false, _isBlocked: false });
        return candidates.Count == 0 ? null : candidates[(seed is { } own ? new Random(own) : Chance.Shared).Next(candidates.Count)];
    }

    /// <summary>A bot may dance all that goes with its suit.</summary>
    public DanceLevelDTO? GetRandomBot(string suit, Random rng)
    {
        var candidates = collection.FindAll(dance => dance.exclusive_suits_boys.Count + dance.exclusive_suits_girls.Count == 0 || dance.exclusive_suits_boys.Contains(suit) || dance.exclusive_suits_girls.Contains(suit));
        return candidates.Count == 0 ? null : candidates[rng.Next(candidates.Count)];
    }
}

public sealed class DanceLevelDTO : ItemCollectLevelDTO<DanceManager.DanceId>
{
    public DanceManager.RarityId rarity;

    /// <summary>Which of the cook's motions it is, from 1 on.</summary>
    public int victory_pose = 1;

    /// <summary>Suits that it is danced in. Empty for a dance that goes with everything.</summary>
    public IReadOnlyList<string> exclusive_suits_boys = [], exclusive_suits_girls = [];

    /// <summary>Those that the present cook could wear.</summary>
    internal IReadOnlyList<string> ExclusiveSuits => GenderManager.instance.IsBoy ? exclusive_suits_boys : exclusive_suits_girls;

    public override bool IsBlockedByExclusive() =>
        ExclusiveSuits.Count > 0 && !ExclusiveSuits.Contains(OutfitManager.instance.GetItem(OutfitManager.RentalCategory())?.GetSelection()?.name);
}
