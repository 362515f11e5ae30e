namespace Kettlorum.Game;

/// <remarks>From the building site to the opening, and again when it is refurbished. Two moments tell it all; everything else follows.</remarks>
public sealed partial class LevelManager
{
    public sealed partial class StageDTO
    {
        public enum StageStatus { Open, Closed, Building, Opening, Refurbising, Refurbished }

        /// <summary>In place of a moment: it has never begun, or it is over for good.</summary>
        const int Never = -1, Unlocked = -2;

        readonly int first_unlock;

        /// <summary>When building began, in seconds since 1970; 0 when the player would not wait.</summary>
        int last_unlock;

        /// <summary>The same for refurbishing.</summary>
        int last_refurbish = Never;

        StageStatus last_status = StageStatus.Closed;

        /// <summary>How far it is decorated.</summary>
        public int beauty_level { get; private set; }

        /// <summary>Seconds that building takes, and refurbishing a cafe without decoration.</summary>
        public int unlock_cooldown { get; }
        public int refurbish_cooldown { get; }

        public StageStatus GetStatus => last_unlock switch
        {
            Never => StageStatus.Closed,
            Unlocked when last_refurbish == Never => StageStatus.Open,
            Unlocked => RefurbishElapsedTime > RefurbishCooldown ? StageStatus.Refurbished : StageStatus.Refurbising,
            _ => ElapsedTime > unlock_cooldown ? StageStatus.Opening : StageStatus.Building,
        };

        public bool IsClosed() => last_unlock == Never;

        public int ElapsedTime => Since(last_unlock);
        public int RefurbishElapsedTime => Since(last_refurbish);

        /// <summary>A clock that was set back makes nobody wait longer than the whole time.</summary>
        static int Since(int moment) => Math.Max(0, RealTimer.instance.CurrTime - moment);

        public int RefurbishCooldown => (int)MathF.Ceiling((beauty_level * .5f + 1) * refurbish_cooldown);

        /// <summary>Seconds left.</summary>
        public int GetETA() => Math.Max(0, unlock_cooldown - ElapsedTime);
        public int GetRefurbishETA() => Math.Max(0, RefurbishCooldown - RefurbishElapsedTime);

        public void Build() => Unlock(TimeUtils.GetTimerEpoch());
        public void Accelerate() => Unlock(0);

        public void Open()
        {
            flag_openning = true;
            Unlock(Unlocked);
        }

        public void Refurbish() => Refurbish(TimeUtils.GetTimerEpoch());
        public void AccelerateRefurbish() => Refurbish(0);
        public void Reopen() => Refurbish(Never);

        /// <summary>Open at once. Whoever gives it away saves the game.</summary>
        public void WarpAcquire() => SetUnlock(Unlocked);

        /// <summary>Open and decorated to the last at once.</summary>
        public void WarpRefurbish()
        {
            SpotManager.instance.UpgradeMax(beauty_id, stage_id);
            (last_unlock, last_refurbish) = (Unlocked, Never);
            UpdateStatus();
            UpdateBeauty();
            SaveManager.instance.SetData(last_unlock_save_id, last_unlock);
            SaveManager.instance.SetData(last_refurbish_save_id, last_refurbish);
        }

        /// <summary>Looks whether time has changed anything. The chest on the map works only while the cafe is open.</summary>
        public void UpdateStatus()
        {
            var status = GetStatus;
            if (status == last_status) return;
            last_status = status;
            if (RecollectManager.instance.GetRecollect(recollect_id) is not { } chest) return;
            if (status is StageStatus.Open or StageStatus.Refurbising or StageStatus.Refurbished) chest.enabled = status == StageStatus.Open;
            if (status == StageStatus.Open) chest.ResetTime();
        }

        public void Tick()
        {
            FollowClock();
            UpdateStatus();
        }

        /// <summary>Begun tomorrow, by a clock that has been set back since? Then the builders begin now.</summary>
        void FollowClock()
        {
            var now = RealTimer.instance.CurrTime;
            if (last_unlock > now) SaveManager.instance.SetData(last_unlock_save_id, last_unlock = now);
            if (last_refurbish > now) SaveManager.instance.SetData(last_refurbish_save_id, last_refurbish = now);
        }

        /// <summary>Looks how far it is decorated.</summary>
        public void UpdateBeauty()
        {
            if (SpotManager.instance.GetItem(beauty_id) is { } beauty) beauty_level = beauty.GetLevel(stage_id);
            // Where there is no kitchen yet, nobody misses it.
            else if (DLCManager.instance.GetDLC2(stage_id) is not null) MyLogger.Log("Beauty no existe");
        }

        void Unlock(int moment)
        {
            SetUnlock(moment);
            SaveManager.instance.Save(saveCloud: false, $"{stage_id} {GetStatus}");
        }

        void SetUnlock(int moment)
        {
            last_unlock = moment;
            UpdateStatus();
            SaveManager.instance.SetData(last_unlock_save_id, moment);
        }

        void Refurbish(int moment)
        {
            last_refurbish = moment;
            UpdateStatus();
            SaveManager.instance.SetData(last_refurbish_save_id, moment);
            SaveManager.instance.Save(saveCloud: false, $"{stage_id} {GetStatus}");
        }
    }
}
