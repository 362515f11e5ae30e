namespace Kettlorum.Game.Stages;

/// <remarks>
/// Adds the cafe's status, such as open or being refurbished. It's calculated from two saved times: when building
/// began, and when refurbishing began.
/// </remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        public enum StageStatus
        {
            Open,
            Closed,
            Building,
            Opening,
            Refurbising,
            Refurbished,
        }

        /// <summary>
        /// Stored in <see cref="last_unlock"/> once the cafe is open, instead of the time at which building began.
        /// </summary>
        const int Unlocked = -2;

        /// <summary>
        /// When building began. <see cref="Moment.LongAgo"/> if the waiting time was skipped, and <see
        /// cref="Unlocked"/> once the cafe is open.
        /// </summary>
        readonly Moment last_unlock = new($"last_unlock{row.Stage}", row.IsOpen ? Unlocked : Moment.Never);

        /// <summary>When refurbishing began.</summary>
        readonly Moment last_refurbish = new($"last_refurbish{row.Stage}");

        StageStatus last_status = StageStatus.Closed;

        /// <summary>The cafe's decoration level.</summary>
        public int beauty_level { get; private set; }

        /// <summary>Seconds that building takes.</summary>
        public int unlock_cooldown { get; } = row.BuildingSeconds;

        /// <summary>Seconds that the first refurbishment takes. Each later one takes longer.</summary>
        public int refurbish_cooldown { get; } = 7200;

        public StageStatus GetStatus =>
            last_unlock.Start switch
            {
                Moment.Never => StageStatus.Closed,
                Unlocked when last_refurbish.Start == Moment.Never => StageStatus.Open,
                Unlocked => RefurbishElapsedTime > RefurbishCooldown
                    ? StageStatus.Refurbished
                    : StageStatus.Refurbising,
                _ => ElapsedTime > unlock_cooldown ? StageStatus.Opening : StageStatus.Building,
            };

        public bool IsClosed() => last_unlock.Start == Moment.Never;

        public int ElapsedTime => last_unlock.Elapsed;
        public int RefurbishElapsedTime => last_refurbish.Elapsed;

        public int RefurbishCooldown => (int)MathF.Ceiling((beauty_level * .5f + 1) * refurbish_cooldown);

        /// <summary>Seconds until building is finished.</summary>
        public int GetETA() => last_unlock.SecondsLeft(unlock_cooldown);

        public int GetRefurbishETA() => last_refurbish.SecondsLeft(RefurbishCooldown);

        public void Build() => Unlock(TimeUtils.GetTimerEpoch());

        public void Accelerate() => Unlock(Moment.LongAgo);

        public void Open()
        {
            flag_openning = true;
            Unlock(Unlocked);
        }

        public void Refurbish() => Refurbish(TimeUtils.GetTimerEpoch());

        public void AccelerateRefurbish() => Refurbish(Moment.LongAgo);

        public void Reopen() => Refurbish(Moment.Never);

        /// <summary>Opens the cafe without any waiting time. The caller must save the game.</summary>
        public void WarpAcquire() => SetUnlock(Unlocked);

        /// <summary>Opens the cafe without any waiting time, and gives it its highest decoration level.</summary>
        public void WarpRefurbish()
        {
            SpotManager.instance.UpgradeMax(beauty_id, stage_id);
            last_unlock.Start = Unlocked;
            last_refurbish.Start = Moment.Never;
            UpdateStatus();
            UpdateBeauty();
        }

        /// <summary>
        /// Updates the cafe's status, which changes by itself when a waiting time ends. The cafe's tip chest only works
        /// while the cafe is open.
        /// </summary>
        public void UpdateStatus()
        {
            var status = GetStatus;
            if (status == last_status)
                return;
            last_status = status;
            if (RecollectManager.instance.GetRecollect(recollect_id) is not { } chest)
                return;
            if (status is StageStatus.Open or StageStatus.Refurbising or StageStatus.Refurbished)
                chest.enabled = status == StageStatus.Open;
            if (status == StageStatus.Open)
                chest.ResetTime();
        }

        public void UpdateBeauty()
        {
            if (SpotManager.instance.GetItem(beauty_id) is { } beauty)
                beauty_level = beauty.GetLevel(stage_id);
            // A missing decoration is only logged for cafes that can be played. The others don't have any yet.
            else if (DLCManager.instance.GetDLC2(stage_id) is not null)
                MyLogger.Log("Beauty no existe");
        }

        void Unlock(int moment)
        {
            SetUnlock(moment);
            SaveManager.instance.Save(saveCloud: false, $"{stage_id} {GetStatus}");
        }

        void SetUnlock(int moment)
        {
            last_unlock.Start = moment;
            UpdateStatus();
        }

        void Refurbish(int moment)
        {
            last_refurbish.Start = moment;
            UpdateStatus();
            SaveManager.instance.Save(saveCloud: false, $"{stage_id} {GetStatus}");
        }
    }
}
