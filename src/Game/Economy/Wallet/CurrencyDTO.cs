namespace Kettlorum.Game.Economy;

public sealed partial class BalanceManager
{
    /// <summary>
    /// One currency in the wallet. It can be unlimited for a while. During that time, spending it doesn't reduce the
    /// balance.
    /// </summary>
    public sealed class CurrencyDTO(CurrencyId currency_id, float start_value) : Balance($"_{currency_id}", start_value)
    {
        /// <summary>
        /// When the currency became unlimited. Such a period has no fixed length, so its whole length is saved as the
        /// moment's extension.
        /// </summary>
        readonly Moment last_unlimit = new(new Saved<List<int>>($"_{currency_id}_u", [Moment.Never, 0]));

        public CurrencyId currency_id { get; } = currency_id;

        public int UnlimitedTimeLeft() => last_unlimit.SecondsLeft(0);

        public bool IsUnlimitedActive() => UnlimitedTimeLeft() > 0;

        /// <summary>Makes the currency unlimited for some seconds. If it already is, the period is extended.</summary>
        public void ApplyUnlimited(int cd)
        {
            if (!IsUnlimitedActive())
                last_unlimit.SetToNow();
            last_unlimit.Extend(cd);
        }
    }
}
