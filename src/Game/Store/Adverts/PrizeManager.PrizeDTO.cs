namespace Kettlorum.Game.Store;

public sealed partial class PrizeManager
{
    /// <summary>One kind of prize, and how much of it is left.</summary>
    public sealed class PrizeDTO
    {
        readonly Saved<List<int>> used;
        readonly Saved<int> currentPing;
        readonly Moment first;

        public PrizeDTO(PrizeId id)
        {
            this.id = id;
            used = new($"_{id}", [0, Moment.LongAgo]);
            currentPing = new($"_{id}_ping", 0);
            first = new(() => (last_time, 0), (moment, _) => SaveData(currentBurst, moment));
        }

        public PrizeId id { get; }

        /// <summary>What is paid, and how much of it.</summary>
        public CurrencyId reward_id;

        /// <inheritdoc cref="reward_id"/>
        public float reward_value;

        /// <summary>Who lacks more than this is not helped by it; 0 helps everybody.</summary>
        public float reward_trigger;

        /// <summary>What else the prize needs to know: of more chips, how many.</summary>
        public IReadOnlyList<int> reward_parameters = [];

        /// <summary>How often it can be had, -1 for always, until so many seconds after the first time.</summary>
        public int burst = 1;
        public int cooldown;

        /// <summary>Which adverts pay all of it: only each so manieth. At most one row.</summary>
        public List<PingDTO> pings = [];

        int currentBurst => used.Value is [var count, _] ? count : 0;
        int last_time => used.Value is [_, var moment] ? moment : Moment.LongAgo;

        /// <summary>How often it can still be had.</summary>
        public int CurrentStock => Math.Max(0, burst - currentBurst);

        public bool CanClaim
        {
            get
            {
                Tick();
                return burst == -1 || CurrentStock > 0;
            }
        }

        /// <summary>"2/5": adverts seen of those that a whole prize takes.</summary>
        public string PingStock => pings is [var ping, ..] ? $"{currentPing.Value}/{ping.ping}" : "";

        /// <summary>Adverts seen on the way to a whole prize.</summary>
        internal int PingsDone => currentPing.Value;

        /// <summary>Whether it would help somebody who is short of so much.</summary>
        public bool CanTrigger(float need) => reward_trigger == 0 || reward_trigger >= need;

        /// <summary>Seconds until there is more of it.</summary>
        public int GetETA() => first.Left(cooldown);

        /// <summary>All of it can be had again, if its time has come.</summary>
        public void Tick()
        {
            if (cooldown >= 1 && GetETA() == 0)
                SaveData(0, TimeUtils.GetTimerEpoch());
        }

        /// <summary>An advert was seen. Tells whether it pays the whole prize.</summary>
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

        internal void Tune(ChainInt numbers, int burst, int cooldown)
        {
            this.burst = numbers.GetValue(0, burst);
            this.cooldown = numbers.GetValue(1, cooldown);
        }

        internal void Tune(ChainInt numbers, int burst, int cooldown, int value, int trigger)
        {
            Tune(numbers, burst, cooldown);
            reward_value = numbers.GetValue(2, value);
            reward_trigger = numbers.GetValue(3, trigger);
        }
    }

    public sealed class PingDTO
    {
        /// <summary>Adverts that a whole prize takes.</summary>
        public int ping = 1;
    }
}
