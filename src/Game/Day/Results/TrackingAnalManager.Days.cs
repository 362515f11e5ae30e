namespace Kettlorum.Game.Accounts;

/// <remarks>The analytics events about a day.</remarks>
public sealed partial class TrackingAnalManager
{
    /// <summary>How many times each power-up was used during the day.</summary>
    readonly Dictionary<string, int> power_counts = PowerUpTable.Ids.ToDictionary(static id => id, static _ => 0);

    /// <summary>
    /// The coins that came from tips. The day sets this and the fields below before it reports its result.
    /// </summary>
    public int moneyTip;
    public int moneyCombo;
    public int moneyWifi;
    public int moneyArcade;
    public int moneyTake;
    public int moneySale;
    public int moneySuperRecipe;

    public int bestCombo;

    /// <summary>Seconds that were played.</summary>
    public float timeNeeded;

    /// <summary>Seconds that were available, or 0 if the day has no clock.</summary>
    public float timeSet;

    /// <summary>
    /// The number of guests who were still to be served at the end, or -1 if the day doesn't count them.
    /// </summary>
    public float remainCustomers;

    /// <summary>True if the player got more time for this day.</summary>
    public bool POST_SCORE_FLAG_CONTINUE;

    static int Stars => LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true);
    static int Skills => SkillManager.instance.GetSkillPoints();

    public void RegisterPowerCount(string id)
    {
        if (power_counts.TryGetValue(id, out var count))
            power_counts[id] = count + 1;
    }

    public void RegisterPostLevelStart(int level, StageId stage_id, bool is_rtf) =>
        ReportDayStart(
            new Parameters()
                .AddString("stage_id", $"{stage_id}")
                .AddString("level", $"{level}")
                .AddString("game_mode", Mode(is_rtf))
                .AddInt("total_stars", Stars)
        );

    /// <param name="score">The money earned on the day.</param>
    /// <param name="level">The number of the day.</param>
    /// <param name="stars">The stars that were won. 0 if the day was lost, and negative if the player gave up.</param>
    /// <param name="is_rtf">If true, the day was on the fame road.</param>
    public void RegisterPostScore(int score, int level, int stars, StageId stage_id, bool is_rtf)
    {
        var stage = LevelManager.instance.GetStage();
        var result = DayStatistics()
            .AddString("stars", $"{stars}")
            .AddString("variant_version", $"{stage?.variant_version}")
            .AddString("calib_version", stage?.GetCalibrationVersion() ?? "")
            .AddInt("score", score)
            .AddInt("moneyWifi", moneyWifi)
            .AddInt("moneyArcade", moneyArcade)
            .AddString("stage_id", $"{stage_id}")
            .AddString("level", $"{level}")
            .AddInt("level_progress", (int)stage_id * 1000 + level)
            .AddString("game_mode", Mode(is_rtf));
        ReportDayResult(
            stars switch
            {
                >= 1 => "level_complete",
                0 => "level_failed",
                _ => "level_surrender",
            },
            result
        );
    }

    static string Mode(bool is_rtf) => is_rtf ? "rtf" : "normal";

    /// <summary>The parameters that every kind of day reports.</summary>
    Parameters DayStatistics() =>
        new Parameters()
            .AddString("isContinue", POST_SCORE_FLAG_CONTINUE ? "1" : "0")
            .AddFloat("timeNeeded", timeNeeded)
            .AddFloat("timeSet", timeSet)
            .AddFloat("unattendedCust", remainCustomers)
            .AddInt("moneyTip", moneyTip)
            .AddInt("moneyCombo", moneyCombo)
            .AddInt("moneyTake", moneyTake)
            .AddInt("moneySale", moneySale)
            .AddInt("moneySuperRecipe", moneySuperRecipe)
            .AddInt("bestCombo", bestCombo)
            .AddInt("total_stars", Stars)
            .AddInt("total_skills", Skills);

    void ReportDayStart(Parameters start)
    {
        RegisterEvent("level_start", PLEVEL_LEVEL_PROGRESS, start.AddInt("total_skills", Skills));
        RegisterBalanceUpdateVC();
    }

    void ReportDayResult(string id, Parameters result)
    {
        RegisterEvent(id, PLEVEL_LEVEL_PROGRESS, result);
        RegisterBalanceUpdateVC();
        POST_SCORE_FLAG_CONTINUE = false;
        ReportUsedPowerUps(SINK_SINGLE);
    }

    /// <summary>Reports the power-ups that were used during the day as spent, like money.</summary>
    void ReportUsedPowerUps(string tag)
    {
        var count = power_counts.Values.Sum();
        foreach (var id in PowerUpTable.Ids)
            power_counts[id] = 0;
        if (count > 0)
            RegisterSpendVC("powerups", [new(CurrencyId.Powerups, count)], tag);
    }
}
