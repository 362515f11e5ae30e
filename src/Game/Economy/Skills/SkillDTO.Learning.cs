namespace Kettlorum.Game;

/// <summary>Learning may take time: the price in coins begins it, gems end it at once.</summary>
public sealed partial class SkillDTO
{
    public enum UpgradeStatus { Free, Busy, Ready }

    /// <summary>Nobody waits this long: a level that takes no time, or none at all, cannot become ready.</summary>
    const int Never = 9999;

    /// <summary>The level that is being learned, or was last. 0 for none.</summary>
    int level_in_progress;

    /// <summary>When learning began, in seconds since 1970. -1 while nothing is learned.</summary>
    int last_upgrade_time = -1;

    SkillLevelDTO? Next => GetNextLevelData();

    /// <summary>Between the turning back of a clock and the next look at it, no time has passed.</summary>
    public int ElapsedTime => Math.Max(0, RealTimer.instance.CurrTime - last_upgrade_time);

    public int CooldownTime => Next is { cost_time: not 0 and var seconds } ? seconds : Never;

    /// <summary>In tenths, for the bar.</summary>
    public float ElapsedTimeProgress => MathF.Floor((float)ElapsedTime / CooldownTime * 10) / 10;

    public int GetETA() => Math.Max(0, CooldownTime - ElapsedTime);

    public UpgradeStatus GetStatus() =>
        last_upgrade_time < 0 ? UpgradeStatus.Free : ElapsedTime > CooldownTime ? UpgradeStatus.Ready : UpgradeStatus.Busy;

    /// <summary>Begins to learn the next level. False when there is none.</summary>
    public bool PrepareUpgrade()
    {
        if (IsMaxed(stage_id)) return false;
        KeepLearning(GetLevel() + 1, TimeUtils.GetTimerEpoch());
        RecalculateCostGems();
        return true;
    }

    /// <summary>Whether there is a next level to be paid for with gems. Who paid then upgrades, and resets the timer.</summary>
    public bool SpeedUpUpgrade() => !IsMaxed(stage_id);

    public void ResetTimer() => KeepLearning(level_in_progress, -1);

    public void RecalculateCostGems()
    {
        if (Next is not { } next) return;
        next.cost_gems = GetStatus() == UpgradeStatus.Busy
            ? Math.Max(1, MathF.Ceiling(next.cost_gems_ori * (1 - (float)ElapsedTime / CooldownTime)))
            : next.cost_gems_ori;
    }

    /// <summary>Once a second.</summary>
    public void OnTick()
    {
        // Begun tomorrow, by a clock that has been set back since? Then the cook learns from now on.
        if (last_upgrade_time > RealTimer.instance.CurrTime) KeepLearning(level_in_progress, RealTimer.instance.CurrTime);
        if (GetStatus() == UpgradeStatus.Ready && Next is not null && SkillManager.instance.Upgrade(Id, LevelManager.instance.Stage)) ResetTimer();
    }

    /// <summary>Where learning no longer takes time, what was paid for is known at once.</summary>
    public void ChangeUpgradeSystem(bool new_timed_upgrade)
    {
        if (!new_timed_upgrade && GetLevel() < level_in_progress) Upgrade(LevelManager.instance.Stage, saveOnDisk: true);
        KeepLearning(0, -1);
    }

    void KeepLearning(int level, int since)
    {
        (level_in_progress, last_upgrade_time) = (level, since);
        SaveManager.instance.SetData(LevelInProgressSaveId(), level);
        SaveManager.instance.SetData(LastUpgradeTimeSaveId(), since);
    }
}
