namespace Kettlorum.Game.Economy;

public sealed partial class RefillManager
{
    /// <summary>How one currency comes back. While there is enough of it, its clock stands still.</summary>
    /// <param name="refill_id">Which.</param>
    /// <param name="refill_value">How much at a time.</param>
    /// <param name="refill_max_value">How much is enough. What the player has won beyond that is his.</param>
    /// <param name="cooldown">Seconds from one time to the next.</param>
    public sealed class RefillDTO(CurrencyId refill_id, float refill_value, float refill_max_value, int cooldown)
    {
        public CurrencyId refill_id { get; } = refill_id;
        public float refill_value { get; } = Positive(refill_value, refill_id);
        public float refill_max_value { get; } = refill_max_value;
        public int cooldown { get; } = (int)Positive(cooldown, refill_id);

        /// <summary>Since when the next piece is on its way.</summary>
        readonly Moment last_time = new($"_last_refill_{refill_id}", Moment.LongAgo);

        public bool is_full { get; private set; }

        internal float Missing => refill_max_value - BalanceManager.instance.GetCurrency(refill_id);

        public bool CanClaim => LeftTime == 0;

        /// <summary>Seconds until the next.</summary>
        public int LeftTime => last_time.Left(cooldown);

        /// <summary>How many whole pieces are missing.</summary>
        public int LeftValue => (int)Missing;

        /// <summary>Seconds until there is enough.</summary>
        public int GetFullETA() =>
            Missing <= 0 ? 0 : LeftTime + cooldown * ((int)MathF.Ceiling(Missing / refill_value) - 1);

        /// <summary>In a new game nothing is on its way yet.</summary>
        internal void OnLoadData()
        {
            if (last_time.Start == Moment.LongAgo)
                last_time.Begin();
            CheckFull();
        }

        /// <summary>Looks whether the player has spent or won something.</summary>
        public void Tick()
        {
            if (is_full != Missing <= 0)
                SetFull(!is_full);
        }

        /// <summary>Takes what is due. Steps follow each other however late they are taken.</summary>
        public bool Claim()
        {
            if (!CanClaim || is_full)
                return false;
            last_time.Start += cooldown;
            return true;
        }

        public void CheckFull()
        {
            if (Missing <= 0)
                SetFull(true);
        }

        public void ForceFull()
        {
            if (Missing <= 0)
                return;
            BalanceManager.instance.AddCurrency(refill_id, Missing, "");
            SetFull(true);
        }

        void SetFull(bool isFull)
        {
            is_full = isFull;
            last_time.Begin();
        }

        /// <summary>What comes in steps of nothing would never end.</summary>
        static float Positive(float value, CurrencyId id) =>
            value > 0 ? value : throw new InvalidDataException($"wallet.json: '{id}' comes back in steps of {value}.");
    }
}
