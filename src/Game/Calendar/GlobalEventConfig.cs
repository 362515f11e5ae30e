namespace Kettlorum.Game.Calendar;

/// <summary>How many tokens seasons pay, and which cafes they feature or offer at a lower price.</summary>
public static class GlobalEventConfig
{
    /// <summary>The cafe that the current season's missions refer to, or the diner between seasons.</summary>
    public static StageId LATEST_SEASON => GlobalEventManager.instance.GetEvent()?.Cafe ?? StageId.Usa;

    /// <summary>
    /// The cafe that the most expensive season pass opens for the player. It's the last one in the season's list.
    /// </summary>
    public static StageId LATEST_SEASON_FOR_BP_WARP =>
        GlobalEventManager.instance.GetEvent()?.Season?.Cafes[^1] ?? StageId.Valentine;

    /// <summary>
    /// The cafe that the most expensive season pass improves: the player gets the cafe's latest season, and its best
    /// warranty and wifi. This is the season's own cafe, or if the player has none, the one that the pass unlocks.
    /// </summary>
    public static StageId LATEST_SEASON_FOR_BP_SEASON_WW =>
        GlobalEventManager.instance.GetEvent()?.OwnCafe ?? LATEST_SEASON_FOR_BP_WARP;

    /// <inheritdoc cref="OutfitDTO.InSeasonOnly"/>
    public const string msg_block_outfit_event = OutfitDTO.InSeasonOnly;

    public const int HARVEST_PER_BM_VICTORY = 2;
    public const int HARVEST_PER_RTF = 3;
    public const int HARVEST_PER_ADS = 0;
    public const int TOKENS_PER_ADS = 0;
    public const int TOKENS_PER_COLLECT_SCALE = 0;
    public const int TOKENS_PER_BM_VICTORY = 3;

    /// <summary>Tokens for the first, second and third star of a day.</summary>
    public static IReadOnlyList<int> TOKENS_PER_DAY_COMPLETE { get; } = [1, 1, 1];

    /// <summary>
    /// Extra tokens for the first, second and third star of a day. Only the third star earns any, and it earns most in
    /// the season's own cafe.
    /// </summary>
    public static int[] HARVEST_PER_DAY_COMPLETE(StageId stage_id) => [0, 0, stage_id == LATEST_SEASON ? 3 : 1];

    /// <summary>An empty period in the past, for cafes whose season won't come back.</summary>
    public static readonly (DateTime Start, DateTime End) END_EXPIRE = (Day(2022, 12, 5), Day(2022, 12, 5));

    /// <summary>The dates of the last Valentine's season, in UTC.</summary>
    public static readonly (DateTime Start, DateTime End) VAL_EXPIRE = (Day(2024, 2, 1), Day(2024, 3, 1));

    static DateTime Day(int year, int month, int day) => new(year, month, day, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Returns the start and end of a season that content files refer to by name.</summary>
    public static (DateTime Start, DateTime End) FindWindow(string name) =>
        name switch
        {
            nameof(END_EXPIRE) => END_EXPIRE,
            nameof(VAL_EXPIRE) => VAL_EXPIRE,
            _ => throw new InvalidDataException($"There are no dates for a season named '{name}'."),
        };

    /// <summary>
    /// Returns true while a side event lets the player open this cafe with a voucher or at a lower price.
    /// </summary>
    public static bool IS_STAGE_IN_SALE(StageId stage_id) =>
        GlobalEventManager.instance.Find(GlobalEventManager.GlobalEventId.Heritance2022) is { } sideEvent
        && sideEvent.IsAvailable()
        && sideEvent.Vouchers.Contains(stage_id);

    /// <summary>
    /// Returns the season's help text. As long as none of the player's days can pay tokens, a note says from which day
    /// on they do.
    /// </summary>
    internal static Words ForNewcomers(Words help) =>
        RewardModLevels.IsPossibleAnywhere
            ? help
            : $"{help} {new Words("season_help_early", ("[0]", $"{RewardModLevels.FirstDay}"))}";

    /// <summary>Returns the number of tokens after active modifiers have halved or doubled it.</summary>
    public static int TOKENS_SCALE(float og_value)
    {
        if (ModifiersManager.instance.GetActiveModifier("HALF_REWARD", out _))
            og_value *= .5f;
        if (ModifiersManager.instance.GetActiveModifier("DOUBLE_TOKEN", out _))
            og_value *= 2;
        return (int)MathF.Ceiling(og_value);
    }

    /// <summary>Tokens for winning a day with this many stars.</summary>
    internal static int TokensForDay(StageId stage_id, int stars) =>
        GetModifiedTokens(
            TOKENS_PER_DAY_COMPLETE.Take(stars).Sum() + HARVEST_PER_DAY_COMPLETE(stage_id).Take(stars).Sum()
        );

    internal static int TokensForDuel => GetModifiedTokens(TOKENS_PER_BM_VICTORY + HARVEST_PER_BM_VICTORY);

    /// <summary>Tokens for winning a day on the fame road.</summary>
    internal static int TokensForFameDay => GetModifiedTokens(HARVEST_PER_RTF);

    internal static int TokensForAdvert => GetModifiedTokens(TOKENS_PER_ADS + HARVEST_PER_ADS);

    /// <summary>
    /// The number of tokens that the player really gets, which is also the one to show: twice as many while tokens
    /// count double.
    /// </summary>
    internal static int Doubled(int tokens) =>
        tokens * (int)ParticleRewardManager.Multiplier(TokenEventManager.EVENT_CURRENCY);

    /// <summary>Applies the active modifiers to a reward. Returns 0 between seasons.</summary>
    static int GetModifiedTokens(int count) => TokenEventManager.instance.IsAvailable() ? TOKENS_SCALE(count) : 0;
}
