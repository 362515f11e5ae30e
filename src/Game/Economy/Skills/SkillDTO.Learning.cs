namespace Kettlorum.Game.Economy;

/// <summary>Learning may take time: the price in coins begins it, gems end it at once.</summary>
public sealed partial class SkillDTO
{
    public enum UpgradeStatus
    {
        Free,
        Busy,
        Ready,
    }

    /// <summary>Nobody waits this long: a level that takes no time, or none at all, cannot become ready.</summary>
    const int Never = 9999;

    /// <summary>The level that is being learned, or was last. 0 for none.</summary>
    readonly Saved<int> level_in_progress;

    /// <summary>When learning began. <see cref="Moment.Never"/> while nothing is learned.</summary>
    readonly Moment last_upgrade_time;

    SkillLevelDTO? Next => GetNextLevelData();

    public int ElapsedTime => last_upgrade_time.Elapsed;

    public int CooldownTime => Next is { cost_time: not 0 and var seconds } ? seconds : Never;

    /// <summary>How much is learned, in tenths, for the bar.</summary>
    public float ElapsedTimeProgress => MathF.Floor((float)ElapsedTime / CooldownTime * 10) / 10;

    public int GetETA() => last_upgrade_time.Left(CooldownTime);

    public UpgradeStatus GetStatus() =>
        last_upgrade_time.Start < 0 ? UpgradeStatus.Free
        : ElapsedTime > CooldownTime ? UpgradeStatus.Ready
        : UpgradeStatus.Busy;

    /// <summary>Begins to learn the next level. False when there is none.</summary>
    public bool PrepareUpgrade()
    {
        if (IsMaxed(stage_id))
            return false;
        level_in_progress.Value = GetLevel() + 1;
        last_upgrade_time.Begin();
        RecalculateCostGems();
        return true;
    }

    /// <summary>Whether there is a next level to be paid for with gems. Who paid then upgrades, and resets the timer.</summary>
    public bool SpeedUpUpgrade() => !IsMaxed(stage_id);

    public void ResetTimer() => last_upgrade_time.Start = Moment.Never;

    public void RecalculateCostGems()
    {
        if (Next is not { } next)
            return;
        next.cost_gems =
            GetStatus() == UpgradeStatus.Busy
                ? Math.Max(1, MathF.Ceiling(next.cost_gems_ori * (1 - (float)ElapsedTime / CooldownTime)))
                : next.cost_gems_ori;
    }

    /// <summary>Looks once a second whether the skill is learned.</summary>
    public void OnTick()
    {
        if (
            GetStatus() == UpgradeStatus.Ready
            && Next is not null
            && SkillManager.instance.Upgrade(Id, LevelManager.instance.Stage)
        )
            ResetTimer();
    }

    /// <summary>Where learning no longer takes time, what was paid for is known at once.</summary>
    public void ChangeUpgradeSystem(bool new_timed_upgrade)
    {
        if (!new_timed_upgrade && GetLevel() < level_in_progress.Value)
            Upgrade(LevelManager.instance.Stage, saveOnDisk: true);
        level_in_progress.Value = 0;
        ResetTimer();
    }
}
