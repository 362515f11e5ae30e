namespace Kettlorum.Game.Accounts;

public sealed partial class TrackingAnalManager
{
    /// <summary>Reports a decided duel. Equal scores count as won.</summary>
    public void RegisterBmMatch(int level, int recipes, string stage_id, int me_score, int op_score, int faults)
    {
        var result =
            VS_SaveSystem.MatchEndedBySurrender ? "surrender"
            : me_score < op_score ? "lose"
            : "win";
        RegisterEvent(
            $"bm_match_{result}",
            PLEVEL_LEVEL_PROGRESS,
            new Parameters()
                .AddString("platform", PLATFORM)
                .AddInt("recipes", recipes)
                .AddInt("me_score", me_score)
                .AddInt("op_score", op_score)
                .AddInt("faults", faults)
                .AddString("stage_id", stage_id)
                .AddString("level", $"{level}")
                .AddInt("total_stars", Stars)
                .AddInt("total_skills", Skills)
        );
        RegisterBalanceUpdateVC();
        ReportUsedPowerUps(SINK_BM);
    }
}
