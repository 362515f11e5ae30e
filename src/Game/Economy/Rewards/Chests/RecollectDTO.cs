namespace Kettlorum.Game.Economy;

public sealed partial class RecollectManager
{
    /// <summary>
    /// The chest of one cafe. It earns a fixed sum for every whole <see cref="RecollectLevelDTO.cooldown"/> since it was emptied, until it is
    /// full.
    /// </summary>
    public sealed class RecollectDTO(RecollectId recollect_id, params RecollectLevelDTO[] levels)
    {
        /// <summary>When the chest was last emptied.</summary>
        readonly Moment last_time = new($"_last_recollect_{recollect_id}", Moment.LongAgo);

        readonly Saved<int> level = new($"Chest_Level_{recollect_id}", 0);
        public string chest_save_id => level.Id;

        /// <summary>Whether it fills up, which it does when its cafe is open.</summary>
        public bool enabled;

        public RecollectId recollect_id { get; } = recollect_id;
        public CurrencyId recollect_curr_id { get; init; } = CurrencyId.Coins;
        public IReadOnlyList<RecollectLevelDTO> levels { get; } = levels;

        /// <summary>Counted from 0.</summary>
        public int Level => Math.Clamp(level.Value, 0, levels.Count - 1);

        public RecollectLevelDTO LevelData => levels[Level];
        public bool IsMaxed => Level >= levels.Count - 1;

        public int ElapsedTime => last_time.Elapsed;

        public float CurrValue => Math.Min(LevelData.recollect_max_value, Earned(ElapsedTime));
        public bool CanCollect => enabled && CurrValue >= LevelData.recollect_min_value;

        /// <summary>Somebody empties it again and again until their time is over, so that it is never full.</summary>
        public float CurrValueUncapped => Math.Max(LevelData.recollect_max_value, Earned(ElapsedTimeUncapped));
        public int ElapsedTimeUncapped => Math.Max(0, ElapsedTime - instance.SinceAutoCollect);

        float Earned(int seconds) => LevelData.recollect_value * (seconds / LevelData.cooldown);

        /// <summary>Seconds until it is full.</summary>
        public int GetFullETA() =>
            last_time.Left(
                LevelData.cooldown * (int)MathF.Ceiling(LevelData.recollect_max_value / LevelData.recollect_value)
            );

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
        public void ResetTime() => last_time.Begin();

        /// <summary>Raises the chest by a level, which was paid for.</summary>
        public void UpgradeLevel()
        {
            level.Value = Math.Clamp(Level + 1, 1, levels.Count - 1);
            Save();
        }

        /// <summary>Makes it as good as it was in an older version of the game.</summary>
        internal void RaiseTo(int old) => level.Value = Math.Clamp(Math.Max(Level, old), 0, levels.Count - 1);

        public void Save()
        {
            SaveManager.instance.Save(saveCloud: false, chest_save_id);
        }

        /// <summary>In a new game it has never been emptied, and fills from now on.</summary>
        internal void OnLoadData()
        {
            if (last_time.Start == Moment.LongAgo)
                ResetTime();
        }
    }

    /// <param name="recollect_value">What it earns in every cooldown.</param>
    /// <param name="recollect_min_value">Below this its lid stays shut.</param>
    /// <param name="recollect_max_value">More does not go in.</param>
    /// <param name="cooldown">In seconds.</param>
    /// <param name="cost_to_upgrade">Gems for reaching this level.</param>
    public sealed record RecollectLevelDTO(
        float recollect_value,
        float recollect_min_value,
        float recollect_max_value,
        int cooldown,
        int cost_to_upgrade = 0
    );
}
