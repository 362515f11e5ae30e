namespace Kettlorum.Game.Economy;

public sealed partial class BalanceManager
{
    /// <summary>One currency in the wallet. For a while it may be free to spend.</summary>
    public sealed class CurrencyDTO(CurrencyId currency_id, float start_value) : Balance($"_{currency_id}", start_value)
    {
        /// <summary>When the free time began. All of it counts as extension.</summary>
        readonly Moment last_unlimit = new(new Saved<List<int>>($"_{currency_id}_u", [Moment.Never, 0]));

        public CurrencyId currency_id { get; } = currency_id;

        public int UnlimitedTimeLeft() => last_unlimit.Left(0);

        public bool IsUnlimitedActive() => UnlimitedTimeLeft() > 0;

        /// <summary>Makes it free to spend for so many seconds more.</summary>
        public void ApplyUnlimited(int cd)
        {
            if (!IsUnlimitedActive())
                last_unlimit.Begin();
            last_unlimit.Extend(cd);
        }
    }
}
