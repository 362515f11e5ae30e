namespace Kettlorum.Game.Calendar;

/// <summary>
/// What missions count. Whoever sees it happen says so: <c>MissionCount.UpgradeBeauty.Add(1, cafe)</c>. The first word is the count's name in
/// content/missions.json, the others what is told along with it; a mission that asks for anything else is refused when the game loads.
/// </summary>
public sealed class MissionCount
{
    static readonly Dictionary<string, MissionCount> all = [];

    // A cafe's days.
    public static readonly MissionCount
        PlayStage = new("PlayStage", "stage"),
        CompleteLevels = new("CompleteLevels", "stage"),
        GetStars = new("GetStars", "stage"),
        CompleteLevelPerfectCustomer = new("CompleteLevelPerfectCustomer", "stage", "level"),
        CompleteLevelPerfectTrash = new("CompleteLevelPerfectTrash", "stage", "level"),
        CompleteLevel1Hand = new("CompleteLevel1Hand", "stage", "level"),
        CompleteLevelSurplusTime = new("CompleteLevelSurplusTime", "stage", "level", "time"),
        CompleteLevelWithDishesLv = new("CompleteLevelWithDishesLv>", "stage", "level", "ndishes"),
        CompleteLevelExtraTimeAnySt = new("CompleteLevelExtraTimeAnySt"),
        ThreeStarsDefaultOutfit = new("3StarsDefaultOutfit", "stage", "level"),
        ThreeStarsStreakAnyStLv = new("3StarsStreakAnyStLv>", "level"),
        NoLoseStreakAnySt = new("NoLoseStreakAnySt"),
        BeatYourScore = new("BeatYourScore", "stage", "level"),
        BeatYourScore3Star = new("BeatYourScore3Star", "stage", "level", "attempt"),
        BeatYourScoreExceptSt = new("BeatYourScoreExceptSt", "level", "stage0", "stage1"),
        DoCombo = new("DoCombo", "stage", "ncombo"),
        ServeProduct = new("ServeProduct", "recipe"), // Each dish that is put on a guest's tray.
        ServeAngryCustomerHalfAnySt = new("ServeAngryCustomer1/2AnySt");

    // Duels.
    public static readonly MissionCount
        WinPVP = new("WinPVP", "stage"),
        WinPVPAnySt = new("WinPVPAnySt"),
        WinPVPExceptSt = new("WinPVPExceptSt", "stage0", "stage1"),
        WinPVPWithPwup = new("WinPVPWithPwup", "npowerups"),
        WinPVPWithTicket = new("WinPVPWithTicket"),
        WinPVPWithDishes = new("WinPVPWithDishes", "ndishes"),
        WinPVPWithOutfit = new("WinPVPWithOutfit", "suit_name"),
        WinPVPWithAdvantage = new("WinPVPWithAdvantage", "ndiff"),
        WinPvpWithDance = new("WinPvpWithDance", "dance_name"),
        WinPvpStreakAnySt = new("WinPvpStreakAnySt"),
        PVPTop20 = new("PVPTop20");

    // What is bought, cooked ahead and won.
    public static readonly MissionCount
        UpgradeMachineAnySt = new("UpgradeMachineAnySt"),
        UpgradeFullMachine = new("UpgradeFullMachine", "stage"),
        UpgradeBeauty = new("UpgradeBeauty", "stage"),
        UpgradeOutfitOrChar = new("UpgradeOutfitOrChar"),
        BuyArcade = new("BuyArcade", "stage", "machine"),
        PrepareDishExceptSt = new("PrepareDishExceptSt", "stage"),
        AccelCupboard = new("AccelCupboard", "stage"),
        SpinGacha = new("SpinGacha"),
        SpinGachaKeychain = new("SpinGachaKeychain");

    // Everything else.
    public static readonly MissionCount
        Login = new("Login"),
        CheckRecipeBook = new("CheckRecipeBook"),
        RateApp = new("RateApp"),
        InviteFriend = new("InviteFriend"),
        WatchAds = new("WatchAds"),
        WatchAdsMinigameLife = new("WatchAdsMinigameLife"),
        WatchAdsDoubleChest = new("WatchAdsDoubleChest"),
        WatchAdsFukuFull = new("WatchAdsFukuFull");

    // Missions know them, but nothing can be shared yet.
    public static readonly MissionCount
        ShareLevelScore = new("ShareLevelScore"),
        ShareStageComplete = new("ShareStageComplete"),
        ShareStageAllStars = new("ShareStageAllStars"),
        ShareNewRecipe = new("ShareNewRecipe"),
        SharePVPWin = new("SharePVPWin"),
        SharePVPWinners = new("SharePVPWinners");

    /// <summary>They end when all that there is has been bought.</summary>
    static readonly MissionCount[] purchases = [UpgradeFullMachine, UpgradeBeauty, BuyArcade];

    readonly string name;

    /// <summary>Names of what is told along with it.</summary>
    readonly string[] with;

    MissionCount(string name, params string[] with)
    {
        (this.name, this.with) = (name, with);
        all.Add(name, this);
    }

    internal bool IsPurchase => purchases.Contains(this);

    /// <summary>What missions ask for: they know from what on it counts.</summary>
    internal IEnumerable<Parameters> Asked => LocalTracking.instance.GetTrackersById(name).Select(static tracker => tracker.parameters);

    /// <summary>What content/missions.json counts.</summary>
    internal static MissionCount Of(string track_id, IEnumerable<string> parameters)
    {
        if (!all.TryGetValue(track_id, out var count)) throw new InvalidDataException($"missions.json counts '{track_id}', which nothing in the game reports.");
        return count.with.ToHashSet().SetEquals(parameters)
            ? count
            : throw new InvalidDataException($"missions.json: '{track_id}' is counted by [{string.Join(", ", count.with)}], not by [{string.Join(", ", parameters)}].");
    }

#pragma warning disable RS0030 // This is the way there.
    /// <summary>Counts that it has happened so many times more.</summary>
    /// <param name="times">How often.</param>
    /// <param name="where">What is told along with it, in the order of its declaration.</param>
    public void Add(int times, params ReadOnlySpan<object> where) => LocalTracking.Register_AddValue(Key(where), times);

    /// <summary>Sets the count, where it is known from elsewhere how many there are by now.</summary>
    /// <inheritdoc cref="Add"/>
    public void Set(int times, params ReadOnlySpan<object> where) => LocalTracking.Register_SetValue(Key(where), times);

    string Key(ReadOnlySpan<object> where)
    {
        if (where.Length != with.Length) throw new ArgumentException($"'{name}' is counted by [{string.Join(", ", with)}].", nameof(where));
        var parameters = new Parameters();
        for (var i = 0; i < with.Length; i++)
            if (where[i] is int number) parameters.AddInt(with[i], number);
            else parameters.AddString(with[i], $"{where[i]}");
        return LocalTracking.GetChecksum(name, parameters);
    }
#pragma warning restore RS0030
}
