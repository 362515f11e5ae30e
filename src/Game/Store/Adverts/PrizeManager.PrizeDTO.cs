namespace Kettlorum.Game.Store;

public sealed partial class PrizeManager
{
    /// <summary>A prize for watching adverts, and how many times the player can still get it.</summary>
    public sealed class PrizeDTO
    {
        readonly Saved<List<int>> used;
        readonly Saved<int> currentPing;
        readonly Moment firstClaim;

        public PrizeDTO(PrizeId id)
        {
            this.id = id;
            used = new($"_{id}", [0, Moment.LongAgo]);
            currentPing = new($"_{id}_ping", 0);
            firstClaim = new(() => (last_time, 0), (moment, _) => SaveData(currentBurst, moment));
        }

        public PrizeId id { get; }

        public CurrencyId reward_id;

        public float reward_value;

        /// <summary>
        /// The prize is only offered to players who lack at most this amount of its currency. 0 means that it's always
        /// offered.
        /// </summary>
        public float reward_trigger;

        /// <summary>Further numbers for some prizes, such as how many chips the player gets.</summary>
        public IReadOnlyList<int> reward_parameters = [];

        /// <summary>How many times the player can get the prize in each cooldown; -1 for any number.</summary>
        public int burst = 1;

        /// <summary>
        /// The length of the cooldown, in seconds. It starts when the player first gets the prize. When it has passed,
        /// the player can get the prize <see cref="burst"/> times again.
        /// </summary>
        public int cooldown;

        /// <summary>
        /// The number of adverts that the player must watch to get the whole prize. The list has at most one entry. If
        /// it's empty, a single advert is enough.
        /// </summary>
        public List<PingDTO> pings = [];

        int currentBurst => used.Value is [var count, _] ? count : 0;
        int last_time => used.Value is [_, var moment] ? moment : Moment.LongAgo;

        /// <summary>How many times the player can still get the prize in this cooldown.</summary>
        public int CurrentStock => Math.Max(0, burst - currentBurst);

        public bool CanClaim
        {
            get
            {
                Tick();
                return burst == -1 || CurrentStock > 0;
            }
        }

        /// <summary>"2/5" if the player has watched two of the five adverts that the whole prize takes.</summary>
        public string PingStock => pings is [var ping, ..] ? $"{currentPing.Value}/{ping.ping}" : "";

        /// <summary>How many adverts the player has watched towards the whole prize.</summary>
        internal int PingsDone => currentPing.Value;

        /// <summary>
        /// Returns true if the player lacks so little of the currency that the prize would help them.
        /// </summary>
        public bool CanTrigger(float need) => reward_trigger == 0 || reward_trigger >= need;

        /// <summary>Seconds until the cooldown has passed.</summary>
        public int GetETA() => firstClaim.SecondsLeft(cooldown);

        /// <summary>Makes the prize available again, if the cooldown has passed.</summary>
        public void Tick()
        {
            if (cooldown >= 1 && GetETA() == 0)
                SaveData(0, TimeUtils.GetTimerEpoch());
        }

        /// <summary>
        /// Counts an advert that the player has watched. Returns true if they have now earned the whole prize.
        /// </summary>
        public bool Claim()
        {
            if (CurrentStock == 0)
                return true;
            if (pings is [var ping, ..] && ++currentPing.Value < ping.ping)
                return false;
            currentPing.Value = 0;
            SaveData(currentBurst + 1, currentBurst == 0 ? TimeUtils.GetTimerEpoch() : last_time);
            return true;
        }

        void SaveData(int new_current_burst, int new_last_time) => used.Value = [new_current_burst, new_last_time];

        internal void SetLimits(ChainInt numbers, int burst, int cooldown)
        {
            this.burst = numbers.GetValue(0, burst);
            this.cooldown = numbers.GetValue(1, cooldown);
        }

        internal void SetLimits(ChainInt numbers, int burst, int cooldown, int value, int trigger)
        {
            SetLimits(numbers, burst, cooldown);
            reward_value = numbers.GetValue(2, value);
            reward_trigger = numbers.GetValue(3, trigger);
        }
    }

    public sealed class PingDTO
    {
        /// <summary>The number of adverts that the whole prize takes.</summary>
        public int ping = 1;
    }
}
