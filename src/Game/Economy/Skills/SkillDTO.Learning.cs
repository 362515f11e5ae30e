namespace Kettlorum.Game.Economy;

/// <summary>
/// Remote configuration decides whether it takes time to learn a skill. If it does, the player pays coins to start
/// learning, and can pay gems to finish immediately.
/// </summary>
public sealed partial class SkillDTO
{
    public enum UpgradeStatus
    {
        Free,
        Busy,
        Ready,
    }

    /// <summary>
    /// The learning time in seconds if the next level has none, or if there is no next level. It's meant to be endless,
    /// but is over after almost three hours.
    /// </summary>
    const int EndlessSeconds = 9999;

    /// <summary>The level that is being learned, or was learned last. 0 if there is none.</summary>
    readonly Saved<int> level_in_progress;

    /// <summary>When the learning began. It's <see cref="Moment.Never"/> while nothing is being learned.</summary>
    readonly Moment last_upgrade_time;

    SkillLevelDTO? Next => GetNextLevelData();

    public int ElapsedTime => last_upgrade_time.Elapsed;

    public int CooldownTime => Next is { cost_time: not 0 and var seconds } ? seconds : EndlessSeconds;

    /// <summary>
    /// The fraction of the learning time that has passed, rounded down to tenths, for the progress bar.
    /// </summary>
    public float ElapsedTimeProgress => MathF.Floor((float)ElapsedTime / CooldownTime * 10) / 10;

    public int GetETA() => last_upgrade_time.SecondsLeft(CooldownTime);

    public UpgradeStatus GetStatus() =>
        last_upgrade_time.Start < 0 ? UpgradeStatus.Free
        : ElapsedTime > CooldownTime ? UpgradeStatus.Ready
        : UpgradeStatus.Busy;

    /// <summary>Starts to learn the next level. Returns false if there is none.</summary>
    public bool PrepareUpgrade()
    {
        if (IsMaxed(stage_id))
            return false;
        level_in_progress.Value = GetLevel() + 1;
        last_upgrade_time.SetToNow();
        RecalculateCostGems();
        return true;
    }

    /// <summary>
    /// Returns true if there is a next level that the player can pay for with gems. The caller then has to upgrade the
    /// skill and reset the timer.
    /// </summary>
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

    /// <summary>Called once a second. If the learning time is over, it raises the skill to the next level.</summary>
    public void OnTick()
    {
        if (
            GetStatus() == UpgradeStatus.Ready
            && Next is not null
            && SkillManager.instance.Upgrade(Id, LevelManager.instance.Stage)
        )
            ResetTimer();
    }

    /// <summary>
    /// Called when remote configuration has changed whether learning takes time. If it no longer does, the level that
    /// is being learned is added to the skill immediately, because the player has already paid for it.
    /// </summary>
    public void ChangeUpgradeSystem(bool new_timed_upgrade)
    {
        if (!new_timed_upgrade && GetLevel() < level_in_progress.Value)
            Upgrade(LevelManager.instance.Stage, saveOnDisk: true);
        level_in_progress.Value = 0;
        ResetTimer();
    }
}
