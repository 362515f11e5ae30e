namespace Kettlorum.Game.Stages;

public sealed partial class LevelData
{
    /// <summary>One day of a cafe.</summary>
    public sealed partial class LevelDTO
    {
        /// <summary>Number of guests.</summary>
        public int qc;

        /// <summary>
        /// How long the cafe is open, in seconds, before calibration. See <see cref="time_finale"/> for
        /// the value in effect.
        /// </summary>
        public float time;

        /// <summary>The fraction of guests who order one dish, then the fraction of guests who order two.</summary>
        public float[] ppc = [];

        /// <summary>Seconds from one group of guests to the next.</summary>
        public float tpc;

        /// <summary>The probability of each group size: one guest, two guests, and so on.</summary>
        public float[] burst = [];

        /// <summary>The probability of each level of patience, starting with level 1.</summary>
        public float[] patience_levels = [];

        /// <summary>
        /// The kind of day. A fast day, or rush hour, is a harder version of the day before it: guests come faster, but
        /// are as patient as usual.
        /// </summary>
        public GameModeId game_mode;

        /// <summary>The machine that the player gets at the start of the day, or "MacNone".</summary>
        public string gift_spot = "MacNone";

        /// <summary>The dish that the player learns on this day, or "None".</summary>
        public string gift_product = "None";

        /// <summary>The seed of all random numbers on this day.</summary>
        public int seed;

        /// <summary>
        /// The board of the coffee game, a bonus game that comes before some days. -1 if there's no game before this
        /// day.
        /// </summary>
        public int BonusId = -1;

        /// <summary>
        /// The position of this game among the cafe's coffee games, counted from 1. Despite the name, the rewards don't
        /// depend on it.
        /// </summary>
        public int BonusMultiplier = 1;

        // Designers' notes, which the game doesn't use.
        public int consume;
        public float combo_coins;
        public float combo_max;
        public float combo_avg;

        internal float fy_time = 1;
        internal float _time_finale;

        /// <summary>How long the cafe is open, in seconds.</summary>
        public float time_finale => _time_finale != 0 ? _time_finale : time * fy_time;

        public bool IsBonus => BonusId >= 0;

        /// <summary>
        /// Returns a copy of the day. Only call this on a day that hasn't been calibrated, because a calibrated day
        /// would share its targets with the copy.
        /// </summary>
        internal LevelDTO Copy() => (LevelDTO)MemberwiseClone();

        public LevelGameplayConfigDTO GetLevelGameplayConfigDTO() => new(qc, qc, ppc, tpc, burst, patience_levels);

        /// <summary>Changes the length of the day, in seconds. 0 restores the original length.</summary>
        public void RefreshTime2(float tt) => _time_finale = tt;
    }
}
