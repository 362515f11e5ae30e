namespace Kettlorum.Game.Economy;

public sealed partial class RecollectManager
{
    /// <summary>
    /// The chest of a cafe. It earns a fixed amount for each whole <see cref="RecollectLevelDTO.cooldown"/> since it
    /// was last emptied, until it's full.
    /// </summary>
    public sealed class RecollectDTO(RecollectId recollect_id, params RecollectLevelDTO[] levels)
    {
        /// <summary>When the chest was last emptied.</summary>
        readonly Moment last_time = new($"_last_recollect_{recollect_id}", Moment.LongAgo);

        readonly Saved<int> level = new($"Chest_Level_{recollect_id}", 0);
        public string chest_save_id => level.Id;

        /// <summary>True once the cafe is open. Its chest only fills up from then on.</summary>
        public bool enabled;

        public RecollectId recollect_id { get; } = recollect_id;
        public CurrencyId recollect_curr_id { get; init; } = CurrencyId.Coins;
        public IReadOnlyList<RecollectLevelDTO> levels { get; } = levels;

        /// <summary>The level of the chest, counted from 0.</summary>
        public int Level => Math.Clamp(level.Value, 0, levels.Count - 1);

        public RecollectLevelDTO LevelData => levels[Level];
        public bool IsMaxed => Level >= levels.Count - 1;

        public int ElapsedTime => last_time.Elapsed;

        public float CurrValue => Math.Min(LevelData.recollect_max_value, Earned(ElapsedTime));
        public bool CanCollect => enabled && CurrValue >= LevelData.recollect_min_value;

        /// <summary>
        /// What the chest has earned while a paid helper kept emptying it. There's no upper limit, but only the time
        /// during which the helper worked counts. The result is never less than the contents of a full chest.
        /// </summary>
        public float CurrValueUncapped => Math.Max(LevelData.recollect_max_value, Earned(ElapsedTimeUncapped));
        public int ElapsedTimeUncapped => Math.Max(0, ElapsedTime - instance.SinceAutoCollect);

        float Earned(int seconds) => LevelData.recollect_value * (seconds / LevelData.cooldown);

        /// <summary>Returns the seconds until the chest is full.</summary>
        public int GetFullETA() =>
            last_time.SecondsLeft(
                LevelData.cooldown * (int)MathF.Ceiling(LevelData.recollect_max_value / LevelData.recollect_value)
            );

        /// <summary>Returns what is in the chest now.</summary>
        public CurrencySTO GetCollectValue() => new(recollect_curr_id, CurrValue);

        /// <summary>
        /// Empties the chest and returns what was in it. The caller has to pay it out. The current cooldown starts
        /// again.
        /// </summary>
        public CurrencySTO Collect() => Empty(CurrValue);

        /// <summary>Does the same as <see cref="Collect"/>, but returns what a helper has earned.</summary>
        internal CurrencySTO AutoCollect() => Empty(CurrValueUncapped);

        CurrencySTO Empty(float value)
        {
            ResetTime();
            return new(recollect_curr_id, value);
        }

        /// <summary>Empties the chest, but doesn't give the contents to the player.</summary>
        public void ResetTime() => last_time.SetToNow();

        /// <summary>Raises the chest by one level. The caller takes the payment for it.</summary>
        public void UpgradeLevel()
        {
            level.Value = Math.Clamp(Level + 1, 1, levels.Count - 1);
            Save();
        }

        /// <summary>Raises the chest to the level that it had in an older version of the game.</summary>
        internal void RaiseTo(int oldLevel) => level.Value = Math.Clamp(Math.Max(Level, oldLevel), 0, levels.Count - 1);

        public void Save()
        {
            SaveManager.instance.Save(saveCloud: false, chest_save_id);
        }

        /// <summary>Starts to fill the chest in a new game, where it has never been emptied.</summary>
        internal void OnLoadData()
        {
            if (last_time.Start == Moment.LongAgo)
                ResetTime();
        }
    }

    /// <param name="recollect_value">What the chest earns in each cooldown.</param>
    /// <param name="recollect_min_value">The chest can't be opened while there is less than this in it.</param>
    /// <param name="recollect_max_value">How much fits into the chest.</param>
    /// <param name="cooldown">The length of a cooldown in seconds.</param>
    /// <param name="cost_to_upgrade">The price of this level in gems.</param>
    public sealed record RecollectLevelDTO(
        float recollect_value,
        float recollect_min_value,
        float recollect_max_value,
        int cooldown,
        int cost_to_upgrade = 0
    );
}
