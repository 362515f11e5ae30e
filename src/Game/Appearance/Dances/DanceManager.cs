namespace Kettlorum.Game.Appearance;

/// <summary>
/// The dances with which the cook celebrates a won day: which of them the player has, and which is selected.
/// </summary>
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

    /// <summary>A dance as a prize or as a part of an offer.</summary>
    public sealed record DanceOfferPieceDTO(DanceId outfit_id, string selection_id);

    public static new DanceManager instance =>
        (DanceManager)ItemCollectManager<DanceId, DanceLevelDTO, DanceDTO>.instance;

    /// <summary>
    /// The dance that comes with <see cref="summerSuits"/>. Players who got such a suit before the dance existed
    /// receive the dance as soon as their save is loaded.
    /// </summary>
    const string SummerDance = "dnc_4july";

    static readonly string[] summerSuits = ["suit_boy_4july", "suit_girl_4july"];

    /// <param name="Pose">The number of the cook's animation, counted from 1.</param>
    /// <param name="Gems">The price in gems, or 0 for a dance that everyone has.</param>
    /// <param name="Type">Where the dance comes from: "NORMAL" or "EVENT".</param>
    /// <param name="Owned">If true, every player has the dance from the start.</param>
    /// <param name="Suits">The only suits that go with the dance, or null if all do.</param>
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
        internal IReadOnlyList<string> SuitsOf(string gender) =>
            [.. (Suits ?? []).Where(suit => suit.StartsWith($"suit_{gender}_", StringComparison.Ordinal))];
    }

    public DanceManager()
    {
        var rows = Content.Table<Row[]>("dances.json");
        var first =
            Array.Find(rows, static row => row.Owned)
            ?? throw new InvalidDataException(
                "dances.json: at least one dance must be marked as owned, because every player needs one."
            );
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

    /// <summary>True once the player has been shown what dances are for.</summary>
    internal readonly Saved<bool> info_dance_visto = new("info_dance_visto", false);

    public DanceDTO Dances => items[0];

    /// <summary>The selected dance.</summary>
    public DanceLevelDTO Favourite => Dances.GetSelection() ?? Dances.collection[0];

    /// <summary>Finds the dance that belongs to a suit. Returns false if the suit has none.</summary>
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
