namespace Kettlorum.Game.Stages;

public sealed partial class LevelData
{
    /// <summary>One day of a cafe.</summary>
    public sealed partial class LevelDTO
    {
        /// <summary>How many guests come.</summary>
        public int qc;

        /// <summary>How long the cafe is open, in seconds, before anybody tuned it: see <see cref="time_finale"/>.</summary>
        public float time;

        /// <summary>The shares of guests who order one dish, and two.</summary>
        public float[] ppc = [];

        /// <summary>Seconds from one group of guests to the next.</summary>
        public float tpc;

        /// <summary>The odds of groups of one, two and so on.</summary>
        public float[] burst = [];

        /// <summary>The odds of the moods 1, 2 and so on.</summary>
        public float[] patience_levels = [];

        /// <summary>A fast day, the rush hour, is the day before it, made harder: guests come sooner, and are as patient as ever.</summary>
        public GameModeId game_mode;

        /// <summary>The machine that the player finds in the cafe this morning; "MacNone" for none.</summary>
        public string gift_spot = "MacNone";

        /// <summary>The dish that comes with the day; "None" for none.</summary>
        public string gift_product = "None";

        /// <summary>All chance of the day comes from it.</summary>
        public int seed;

        /// <summary>The board of the coffee game before the day; -1 on a day without.</summary>
        public int BonusId = -1;

        /// <summary>The further the cafe, the more each cup is worth there.</summary>
        public int BonusMultiplier = 1;

        /// <summary>Notes of the designer.</summary>
        public int consume;
        public float combo_coins;
        public float combo_max;
        public float combo_avg;

        internal float fy_time = 1;
        internal float _time_finale;

        /// <summary>How long the cafe is open, in seconds.</summary>
        public float time_finale => _time_finale != 0 ? _time_finale : time * fy_time;

        public bool IsBonus => BonusId >= 0;

        /// <summary>Of a day that nobody has tuned yet.</summary>
        internal LevelDTO Copy() => (LevelDTO)MemberwiseClone();

        public LevelGameplayConfigDTO GetLevelGameplayConfigDTO() => new(qc, qc, ppc, tpc, burst, patience_levels);

        /// <summary>Gives the day another length; 0 goes back to its own.</summary>
        public void RefreshTime2(float tt) => _time_finale = tt;
    }
}
