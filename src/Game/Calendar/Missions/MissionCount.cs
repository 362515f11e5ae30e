namespace Kettlorum.Game.Calendar;

/// <summary>
/// Something that missions can count. The code where it happens reports it, for example with
/// <c>MissionCount.UpgradeBeauty.Add(1, cafe)</c>. The first constructor argument is its name in content/missions.json,
/// and the others are the parameters that are reported with it. The game refuses to load if a mission uses other
/// parameters.
/// </summary>
public sealed class MissionCount
{
    static readonly Dictionary<string, MissionCount> counts = [];

    // Days in a cafe.
    public static readonly MissionCount PlayStage = new("PlayStage", "stage");
    public static readonly MissionCount CompleteLevels = new("CompleteLevels", "stage");
    public static readonly MissionCount GetStars = new("GetStars", "stage");
    public static readonly MissionCount CompleteLevelPerfectCustomer = new(
        "CompleteLevelPerfectCustomer",
        "stage",
        "level"
    );
    public static readonly MissionCount CompleteLevelPerfectTrash = new("CompleteLevelPerfectTrash", "stage", "level");
    public static readonly MissionCount CompleteLevel1Hand = new("CompleteLevel1Hand", "stage", "level");
    public static readonly MissionCount CompleteLevelSurplusTime = new(
        "CompleteLevelSurplusTime",
        "stage",
        "level",
        "time"
    );
    public static readonly MissionCount CompleteLevelWithDishesLv = new(
        "CompleteLevelWithDishesLv>",
        "stage",
        "level",
        "ndishes"
    );
    public static readonly MissionCount CompleteLevelExtraTimeAnySt = new("CompleteLevelExtraTimeAnySt");
    public static readonly MissionCount ThreeStarsDefaultOutfit = new("3StarsDefaultOutfit", "stage", "level");
    public static readonly MissionCount ThreeStarsStreakAnyStLv = new("3StarsStreakAnyStLv>", "level");
    public static readonly MissionCount NoLoseStreakAnySt = new("NoLoseStreakAnySt");
    public static readonly MissionCount BeatYourScore = new("BeatYourScore", "stage", "level");
    public static readonly MissionCount BeatYourScore3Star = new("BeatYourScore3Star", "stage", "level", "attempt");
    public static readonly MissionCount BeatYourScoreExceptSt = new(
        "BeatYourScoreExceptSt",
        "level",
        "stage0",
        "stage1"
    );
    public static readonly MissionCount DoCombo = new("DoCombo", "stage", "ncombo");
    public static readonly MissionCount ServeProduct = new("ServeProduct", "recipe");
    public static readonly MissionCount ServeAngryCustomerHalfAnySt = new("ServeAngryCustomer1/2AnySt");

    // Duels.
    public static readonly MissionCount WinPVP = new("WinPVP", "stage");
    public static readonly MissionCount WinPVPAnySt = new("WinPVPAnySt");
    public static readonly MissionCount WinPVPExceptSt = new("WinPVPExceptSt", "stage0", "stage1");
    public static readonly MissionCount WinPVPWithPwup = new("WinPVPWithPwup", "npowerups");
    public static readonly MissionCount WinPVPWithTicket = new("WinPVPWithTicket");
    public static readonly MissionCount WinPVPWithDishes = new("WinPVPWithDishes", "ndishes");
    public static readonly MissionCount WinPVPWithOutfit = new("WinPVPWithOutfit", "suit_name");
    public static readonly MissionCount WinPVPWithAdvantage = new("WinPVPWithAdvantage", "ndiff");
    public static readonly MissionCount WinPvpWithDance = new("WinPvpWithDance", "dance_name");
    public static readonly MissionCount WinPvpStreakAnySt = new("WinPvpStreakAnySt");
    public static readonly MissionCount PVPTop20 = new("PVPTop20");

    // Upgrades and purchases, dishes cooked in advance, and the capsule machine.
    public static readonly MissionCount UpgradeMachineAnySt = new("UpgradeMachineAnySt");
    public static readonly MissionCount UpgradeFullMachine = new("UpgradeFullMachine", "stage");
    public static readonly MissionCount UpgradeBeauty = new("UpgradeBeauty", "stage");
    public static readonly MissionCount UpgradeOutfitOrChar = new("UpgradeOutfitOrChar");
    public static readonly MissionCount BuyArcade = new("BuyArcade", "stage", "machine");
    public static readonly MissionCount PrepareDishExceptSt = new("PrepareDishExceptSt", "stage");
    public static readonly MissionCount AccelCupboard = new("AccelCupboard", "stage");
    public static readonly MissionCount SpinGacha = new("SpinGacha");
    public static readonly MissionCount SpinGachaKeychain = new("SpinGachaKeychain");

    // Everything else.
    public static readonly MissionCount Login = new("Login");
    public static readonly MissionCount CheckRecipeBook = new("CheckRecipeBook");
    public static readonly MissionCount RateApp = new("RateApp");
    public static readonly MissionCount InviteFriend = new("InviteFriend");
    public static readonly MissionCount WatchAds = new("WatchAds");
    public static readonly MissionCount WatchAdsMinigameLife = new("WatchAdsMinigameLife");
    public static readonly MissionCount WatchAdsDoubleChest = new("WatchAdsDoubleChest");
    public static readonly MissionCount WatchAdsFukuFull = new("WatchAdsFukuFull");

    // Missions may use these counts, but nothing reports them yet, because the game has no way to share results.
    public static readonly MissionCount ShareLevelScore = new("ShareLevelScore");
    public static readonly MissionCount ShareStageComplete = new("ShareStageComplete");
    public static readonly MissionCount ShareStageAllStars = new("ShareStageAllStars");
    public static readonly MissionCount ShareNewRecipe = new("ShareNewRecipe");
    public static readonly MissionCount SharePVPWin = new("SharePVPWin");
    public static readonly MissionCount SharePVPWinners = new("SharePVPWinners");

    /// <summary>Counts of purchases. They can't rise any more once the player has bought everything.</summary>
    static readonly MissionCount[] purchases = [UpgradeFullMachine, UpgradeBeauty, BuyArcade];

    readonly string name;

    /// <summary>Names of the parameters that are reported with the count.</summary>
    readonly string[] parameterNames;

    MissionCount(string name, params string[] parameterNames)
    {
        this.name = name;
        this.parameterNames = parameterNames;
        counts.Add(name, this);
    }

    internal bool IsPurchase => purchases.Contains(this);

    /// <summary>
    /// The parameter values in the missions that use this count, such as a cafe or the minimum length of a combo.
    /// </summary>
    internal IEnumerable<Parameters> Asked =>
        LocalTracking.instance.GetTrackersById(name).Select(static tracker => tracker.parameters);

    /// <summary>
    /// Finds the count that an entry in content/missions.json refers to. Throws if it doesn't exist or has other
    /// parameters.
    /// </summary>
    internal static MissionCount Of(string track_id, IEnumerable<string> parameters)
    {
        if (!counts.TryGetValue(track_id, out var count))
            throw new InvalidDataException($"missions.json counts '{track_id}', which nothing in the game reports.");
        return count.parameterNames.ToHashSet().SetEquals(parameters)
            ? count
            : throw new InvalidDataException(
                $"missions.json: the count '{track_id}' has the parameters [{string.Join(", ", count.parameterNames)}], not [{string.Join(", ", parameters)}]."
            );
    }

    // RS0030 forbids these two calls everywhere else, so that all counts are reported through this class.
#pragma warning disable RS0030 // Only this class may call the banned methods.
    /// <summary>Adds to the count.</summary>
    /// <param name="times">How many times it has happened.</param>
    /// <param name="values">Values of the reported parameters, in the order of the count's declaration.</param>
    public void Add(int times, params ReadOnlySpan<object> values) =>
        LocalTracking.Register_AddValue(Key(values), times);

    /// <summary>Sets the count to a new total.</summary>
    /// <inheritdoc cref="Add"/>
    public void Set(int times, params ReadOnlySpan<object> values) =>
        LocalTracking.Register_SetValue(Key(values), times);

    string Key(ReadOnlySpan<object> values)
    {
        if (values.Length != parameterNames.Length)
            throw new ArgumentException(
                $"'{name}' needs a value for each of its parameters [{string.Join(", ", parameterNames)}].",
                nameof(values)
            );
        var parameters = new Parameters();
        for (var i = 0; i < parameterNames.Length; i++)
            if (values[i] is int number)
                parameters.AddInt(parameterNames[i], number);
            else
                parameters.AddString(parameterNames[i], $"{values[i]}");
        return LocalTracking.GetChecksum(name, parameters);
    }
#pragma warning restore RS0030
}
