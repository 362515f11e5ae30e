namespace Kettlorum.Game.Appearance;

/// <summary>How the cook celebrates a day that was won: the dances that the player has, and the one that he likes best.</summary>
public sealed class DanceManager : ItemCollectManager<DanceManager.DanceId, DanceLevelDTO, DanceDTO>
{
    public enum DanceId
    {
        Dance,
        None,
    }

    public enum RarityId
    {
        White,
        Green,
        Blue,
        Purple,
        Orange,
    }

    /// <summary>A dance, as a prize or part of an offer.</summary>
    public sealed record DanceOfferPieceDTO(DanceId outfit_id, string selection_id);

    public static new DanceManager instance =>
        (DanceManager)ItemCollectManager<DanceId, DanceLevelDTO, DanceDTO>.instance;

    /// <summary>Comes with the suit of that summer, also to those who had the suit before there was the dance.</summary>
    const string SummerDance = "dnc_4july";

    static readonly string[] summerSuits = ["suit_boy_4july", "suit_girl_4july"];

    /// <param name="Pose">Which of the cook's motions it is, from 1 on.</param>
    /// <param name="Gems">What it is worth. Everybody's costs nothing.</param>
    /// <param name="Type">"NORMAL" or "EVENT": where it comes from.</param>
    /// <param name="Owned">Everybody can dance it.</param>
    /// <param name="Suits">It is danced in these, and in no others.</param>
    sealed record Row(
        string Name,
        int Pose,
        RarityId Rarity = default,
        int Gems = 0,
        string Type = "NORMAL",
        bool Owned = false,
        string[]? Suits = null
    )
    {
        internal IReadOnlyList<string> SuitsOf(string who) =>
            [.. (Suits ?? []).Where(suit => suit.StartsWith($"suit_{who}_", StringComparison.Ordinal))];
    }

    public DanceManager()
    {
        var rows = Content.Table<Row[]>("dances.json");
        var first =
            Array.Find(rows, static row => row.Owned)
            ?? throw new InvalidDataException("dances.json: nobody can dance.");
        items =
        [
            new(first.Name)
            {
                banned_version_name = first.Name,
                victory_pose_unique = rows.DistinctBy(static row => row.Pose).Count(),
                collection = [.. rows.Select(Make)],
            },
        ];
    }

    static DanceLevelDTO Make(Row row) =>
        new()
        {
            name = row.Name,
            victory_pose = row.Pose,
            key_pose = Puppets.Motion($"cheer-{row.Pose}") is { Seconds: > 0 } motion
                ? motion.Still / motion.Seconds
                : 0,
            rarity = row.Rarity,
            price = new(CurrencyId.Gems, row.Gems),
            type = row.Type,
            IsCollected = row.Owned,
            exclusive_suits_boys = row.SuitsOf("boy"),
            exclusive_suits_girls = row.SuitsOf("girl"),
        };

    /// <summary>The player has been told what dances are for.</summary>
    internal readonly Saved<bool> info_dance_visto = new("info_dance_visto", false);

    public DanceDTO Dances => items[0];

    /// <summary>The one that he dances now.</summary>
    public DanceLevelDTO Favourite => Dances.GetSelection() ?? Dances.collection[0];

    /// <summary>The dance that belongs to a suit, his or hers. False when it has none.</summary>
    public bool HasDanceBlockedByExclusive(string outfit_name, out string dance)
    {
        dance =
            Dances
                .collection.Find(dance =>
                    dance.exclusive_suits_boys.Contains(outfit_name)
                    || dance.exclusive_suits_girls.Contains(outfit_name)
                )
                ?.name
            ?? "";
        return dance.Length > 0;
    }

    public override void OnLoadData()
    {
        base.OnLoadData();
        if (Dances.GetSelection(SummerDance) is not { IsCollected: false })
            return;
        if (
            Array.Exists(summerSuits, static suit => OutfitManager.instance.GetItemSelection(suit)?.IsCollected == true)
        )
            Collect(DanceId.Dance, SummerDance, save: true);
    }
}
