using System.Globalization;
using System.Text.Json.Serialization;

namespace Kettlorum.Game.Store;

/// <summary>
/// Records what the player has bought, and makes sure that nothing they have paid for is lost. Goods that can't be
/// handed over immediately are handed over later, see PurchaseDemandManager.Recovery.cs.
/// </summary>
public sealed partial class PurchaseDemandManager : OnePerGame<PurchaseDemandManager>
{
    /// <summary>The game checks after this many ticks whether the mega pack should be available again.</summary>
    const int DemandTicks = 60;

    /// <summary>Days without a purchase after which the mega pack is available again.</summary>
    const double MegaDays = 14;

    readonly Saved<HistoryRecordDTO> savedHistory = new("_pdm_hist", new());

    int nticks;
    int session;

    public HistoryRecordDTO history => savedHistory.Value;

    /// <summary>Raised when the player has bought something.</summary>
    public static event Action? onHistoryChanged;

    protected override void Started()
    {
        SaveManager.instance.RegisterOnLoadData(RegisterFirstOpen, priority: 2);
        RealTimer.instance.onTick += OnTick;
    }

    protected override void InstanceDestroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnTick;
    }

    void RegisterFirstOpen()
    {
        if (history.GetDaysSinceFirstTime() < 0)
            savedHistory.Change(static history => history._first_open = HistoryRecordDTO.Now);
    }

    /// <summary>Records that the player has bought a mega pack.</summary>
    public void RegisterLastMega() => savedHistory.Change(static history => history._last_mega = HistoryRecordDTO.Now);

    /// <summary>Records a payment, whether or not the goods could be handed over.</summary>
    /// <param name="product_id">The product's id in the store.</param>
    /// <param name="value">The product's value in the catalogue.</param>
    /// <param name="price_in_usd">What the player has paid.</param>
    public void RegisterRecord(string product_id, float value, float price_in_usd)
    {
        session++;
        savedHistory.Change(history =>
        {
            history.history.Add(new(product_id, value, HistoryRecordDTO.Now));
            history.totalPriceInUsd += price_in_usd;
            if (product_id.Contains(".boostskills"))
                history._last_boostsk_pu = HistoryRecordDTO.Now;
        });
        onHistoryChanged.Raise();
    }

    /// <summary>The number of purchases since the game started.</summary>
    public int NumberOfPurchases_Session() => session;

    void OnTick()
    {
        if (++nticks < DemandTicks)
            return;
        nticks = 0;
        var daysSinceMega = history.GetDaysSinceLastMega() is >= 0 and var days
            ? days
            : history.GetDaysSinceFirstTime();
        if (daysSinceMega <= MegaDays || history.GetDaysSinceLastPurchase() is >= 0 and <= MegaDays)
            return;
        // The offer isn't renewed while its countdown is running, because the player may be looking at it.
        if (
            PurchaseManager.instance.FindOffer3(GameConfig.PID_IMEGAPACK_V6) is { } megaPack
            && megaPack.duration.GetETA() == 0
        )
            megaPack.Refill();
    }

    /// <param name="product_id">The product's id in the store.</param>
    /// <param name="value">The product's value in the catalogue.</param>
    /// <param name="_date">When the player bought it.</param>
    public sealed record RecordDTO(string product_id, float value, string _date);

    /// <summary>The player's purchases, oldest first.</summary>
    public sealed class HistoryRecordDTO
    {
        public List<RecordDTO> history = [];
        public float totalPriceInUsd;
        public string _first_open = Never;
        public string _last_mega = Never;
        public string _last_boostsk_pu = Never;

        const string Never = "0001-01-01T00:00:00.0000000";

        internal static string Now => Clock.Source.GetLocalNow().ToString("O", CultureInfo.InvariantCulture);

        public int NumberOfPurchases() => history.Count;

        [JsonIgnore]
        public float TotalValue => history.Sum(static purchase => purchase.value);

        // These return the number of days since something happened, or -1 if it never has.
        public double GetDaysSinceLastPurchase() => DaysSince(history is [.., var last] ? last._date : Never);

        public double GetDaysSinceFirstTime() => DaysSince(_first_open);

        public double GetDaysSinceLastMega() => DaysSince(_last_mega);

        public double GetDaysSinceLastBoostSkillPurchase() => DaysSince(_last_boostsk_pu);

        static double DaysSince(string moment) =>
            moment != Never && DateTimeOffset.TryParse(moment, CultureInfo.InvariantCulture, out var date)
                ? Math.Abs((Clock.Source.GetUtcNow() - date).TotalDays)
                : -1;
    }
}
