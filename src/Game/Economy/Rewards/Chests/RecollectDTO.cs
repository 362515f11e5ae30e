namespace Kettlorum.Game;

public sealed partial class RecollectManager
{
    /// <summary>
    /// The chest of one cafe. It earns a fixed sum for every whole <see cref="RecollectLevelDTO.cooldown"/> since it was emptied, until it is
    /// full.
    /// </summary>
    public sealed class RecollectDTO(RecollectId recollect_id, params RecollectLevelDTO[] levels)
    {
        string LastTimeSaveId => field ??= $"_last_recollect_{recollect_id}";
        public string chest_save_id => field ??= $"Chest_Level_{recollect_id}";

        /// <summary>When it was emptied, in seconds since 1970.</summary>
        int last_time;

        /// <summary>It fills up: its cafe is open.</summary>
        public bool enabled;

        public RecollectId recollect_id { get; } = recollect_id;
        public CurrencyId recollect_curr_id { get; init; } = CurrencyId.Coins;
        public IReadOnlyList<RecollectLevelDTO> levels { get; } = levels;

        /// <summary>Counted from 0.</summary>
        public int Level { get; private set; }

        public RecollectLevelDTO LevelData => levels[Level];
        public bool IsMaxed => Level >= levels.Count - 1;

        static int Now => RealTimer.instance.CurrTime;

        /// <summary>Between the turning back of a clock and the next look at it, no time has passed.</summary>
        public int ElapsedTime => Math.Max(0, Now - last_time);

        public float CurrValue => Math.Min(LevelData.recollect_max_value, Earned(ElapsedTime));
        public bool CanCollect => enabled && CurrValue >= LevelData.recollect_min_value;

        /// <summary>Somebody empties it again and again until their time is over, so that it is never full.</summary>
        public float CurrValueUncapped => Math.Max(LevelData.recollect_max_value, Earned(ElapsedTimeUncapped));
        public int ElapsedTimeUncapped => Math.Max(0, Math.Min(Now, instance.AutoCollectEnd) - last_time);

        float Earned(int seconds) => LevelData.recollect_value * (seconds / LevelData.cooldown);

        /// <summary>Seconds until it is full.</summary>
        public int GetFullETA() => Math.Max(0, LevelData.cooldown * (int)MathF.Ceiling(LevelData.recollect_max_value / LevelData.recollect_value) - ElapsedTime);

        /// <summary>What is in it now.</summary>
        public CurrencySTO GetCollectValue() => new(recollect_curr_id, CurrValue);

        /// <summary>Empties it, along with the part of a sum that it was just earning. Whoever calls pays it out.</summary>
        public CurrencySTO Collect() => Empty(CurrValue);

        /// <inheritdoc cref="Collect"/>
        internal CurrencySTO AutoCollect() => Empty(CurrValueUncapped);

        CurrencySTO Empty(float value)
        {
            ResetTime();
            return new(recollect_curr_id, value);
        }

        /// <summary>Empties it, without paying anything.</summary>
        public void ResetTime() => SetTime(0);

        /// <param name="new_last_time">When it was emptied. 0, or a moment that is yet to come, is now.</param>
        public void SetTime(int new_last_time)
        {
            last_time = new_last_time == 0 || new_last_time > Now ? Now : new_last_time;
            SaveManager.instance.SetData(LastTimeSaveId, last_time);
        }

        /// <summary>Emptied tomorrow, by a clock that has been set back since? Then it fills from now on, not from tomorrow.</summary>
        internal void FollowClock()
        {
            if (last_time > Now) ResetTime();
        }

        /// <summary>It was paid for.</summary>
        public void UpgradeLevel()
        {
            Level = Math.Clamp(Level + 1, 1, levels.Count - 1);
            Save();
        }

        public void Save()
        {
            SaveManager.instance.SetData(chest_save_id, Level);
            SaveManager.instance.Save(saveCloud: false, chest_save_id);
        }

        internal void RegisterData()
        {
            SaveManager.instance.RegisterData(LastTimeSaveId, 0);
            SaveManager.instance.RegisterData(chest_save_id, 0);
        }

        internal void LoadData()
        {
            SetTime(SaveManager.instance.GetDataInt(LastTimeSaveId));
            Level = Math.Clamp(SaveManager.instance.GetDataInt(chest_save_id), 0, levels.Count - 1);
        }
    }

    /// <param name="recollect_value">What it earns in every cooldown.</param>
    /// <param name="recollect_min_value">Below this its lid stays shut.</param>
    /// <param name="recollect_max_value">More does not go in.</param>
    /// <param name="cooldown">In seconds.</param>
    /// <param name="cost_to_upgrade">Gems for reaching this level.</param>
    public sealed record RecollectLevelDTO(float recollect_value, float recollect_min_value, float recollect_max_value, int cooldown, int cost_to_upgrade = 0);
}
