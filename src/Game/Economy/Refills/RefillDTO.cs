namespace Kettlorum.Game.Economy;

public sealed partial class RefillManager
{
    /// <summary>How one currency is refilled over time. The timer doesn't run while the player has enough.</summary>
    /// <param name="refill_value">The amount that each refill adds.</param>
    /// <param name="refill_max_value">
    /// The amount at which the refills stop. A player who has won more than that keeps it.
    /// </param>
    /// <param name="cooldown">Seconds between two refills.</param>
    public sealed class RefillDTO(CurrencyId refill_id, float refill_value, float refill_max_value, int cooldown)
    {
        public CurrencyId refill_id { get; } = refill_id;
        public float refill_value { get; } = RequirePositive(refill_value, refill_id);
        public float refill_max_value { get; } = refill_max_value;
        public int cooldown { get; } = (int)RequirePositive(cooldown, refill_id);

        /// <summary>The start of the current cooldown.</summary>
        readonly Moment last_time = new($"_last_refill_{refill_id}", Moment.LongAgo);

        public bool is_full { get; private set; }

        internal float Missing => refill_max_value - BalanceManager.instance.GetCurrency(refill_id);

        public bool CanClaim => LeftTime == 0;

        /// <summary>Seconds until the next refill.</summary>
        public int LeftTime => last_time.SecondsLeft(cooldown);

        /// <summary>How many whole units are missing until the refills stop.</summary>
        public int LeftValue => (int)Missing;

        /// <summary>Returns the seconds until the currency has been refilled completely.</summary>
        public int GetFullETA() =>
            Missing <= 0 ? 0 : LeftTime + cooldown * ((int)MathF.Ceiling(Missing / refill_value) - 1);

        /// <summary>Starts the timer in a new game, where it has never run before.</summary>
        internal void OnLoadData()
        {
            if (last_time.Start == Moment.LongAgo)
                last_time.SetToNow();
            CheckFull();
        }

        /// <summary>
        /// Restarts the timer when the balance falls below <see cref="refill_max_value"/>, or reaches it again.
        /// </summary>
        public void Tick()
        {
            if (is_full != Missing <= 0)
                SetFull(!is_full);
        }

        /// <summary>
        /// Starts the next cooldown. It counts from the end of the current one, however late this is called. Returns
        /// false if the current one isn't over yet, or if the player has enough.
        /// </summary>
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
            last_time.SetToNow();
        }

        /// <summary>
        /// Throws an exception if an amount or a time isn't positive, because such a refill would never end.
        /// </summary>
        static float RequirePositive(float value, CurrencyId id) =>
            value > 0
                ? value
                : throw new InvalidDataException(
                    $"wallet.json: the amount and the seconds of the refill '{id}' must be greater than 0, not {value}."
                );
    }
}
