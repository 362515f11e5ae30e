namespace Kettlorum.Game.Economy;

public sealed partial class BalanceManager
{
    /// <summary>
    /// One currency in the wallet. There can be free periods, during which it costs the player nothing.
    /// </summary>
    public sealed class CurrencyDTO(CurrencyId currency_id, float start_value) : Balance($"_{currency_id}", start_value)
    {
        /// <summary>When the free period began. Its usual length is 0, so all of it is an extension.</summary>
        readonly Moment last_unlimit = new(new Saved<List<int>>($"_{currency_id}_u", [Moment.Never, 0]));

        public CurrencyId currency_id { get; } = currency_id;

        public int UnlimitedTimeLeft() => last_unlimit.Left(0);

        public bool IsUnlimitedActive() => UnlimitedTimeLeft() > 0;

        /// <summary>Starts a free period of some seconds, or extends the current one by them.</summary>
        public void ApplyUnlimited(int cd)
        {
            if (!IsUnlimitedActive())
                last_unlimit.Begin();
            last_unlimit.Extend(cd);
        }
    }
}
