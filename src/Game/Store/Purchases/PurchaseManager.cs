namespace Kettlorum.Game;

/// <summary>What can be bought for real money. So far the store is closed.</summary>
public sealed partial class PurchaseManager : OnePerGame<PurchaseManager>
{
    public List<OfferDTO3> offers3 = [];

    public OfferDTO3? FindOffer3(string pid) => offers3.Find(offer => offer.pid == pid);

    /// <summary>Null for a lucky bag that there is not.</summary>
    public OfferDTO2? FindOffer2(string pid) => null;

    /// <summary>A lucky bag.</summary>
    /// <param name="icon_id">"dideru1", "dideru2" or "dideru3".</param>
    /// <param name="value_offer_budget">What may be in it.</param>
    public sealed record OfferDTO2(string icon_id, float value_offer_budget);

    /// <summary>Several things for one price, sometimes only for a while.</summary>
    public sealed class OfferDTO3(string pid)
    {
        public string pid { get; } = pid;

        /// <summary>How often it can be bought until it is restocked; -1 for always.</summary>
        public int stock = -1;

        /// <summary>Seconds until it is restocked; -1 for never.</summary>
        public int cooldown = -1;

        public int currentStock = -1, last_purchase;
        public DurationDTO duration = new();

        public bool CanClaim => stock == -1 || currentStock > 0;

        public void Tick()
        {
            if (cooldown >= 1 && TimeUtils.GetTimerEpoch() - last_purchase >= cooldown) (currentStock, last_purchase) = (stock, TimeUtils.GetTimerEpoch());
        }

        /// <summary>How long an offer stays. The time runs from when the player first sees it.</summary>
        public sealed class DurationDTO
        {
            /// <summary>In seconds; -1 for ever.</summary>
            public int duration = -1;

            public int last_show = -1;

            public bool IsShown() => duration == -1 || last_show != -1 && TimeUtils.GetTimerEpoch() - last_show <= duration;

            /// <summary>Starts the time. False when there is none, or it runs already.</summary>
            public bool Show()
            {
                if (duration == -1 || last_show != -1) return false;
                last_show = TimeUtils.GetTimerEpoch();
                return true;
            }
        }
    }
}
