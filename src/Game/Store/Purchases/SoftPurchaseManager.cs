namespace Kettlorum.Game.Store;

/// <summary>
/// Sells products for in-game currency instead of real money. It works like <see cref="PurchaseManager"/>, so that a
/// shop can use either in the same way. The products are listed in content/soft_shop.json.
/// </summary>
public sealed class SoftPurchaseManager : OnePerGame<SoftPurchaseManager>
{
    const string Tag = TrackingAnalManager.SOURCE_SOFT_IAP;

    /// <param name="pid">The product's id. Fixed, because shops refer to it.</param>
    /// <param name="loc_title">The text id of the product's name.</param>
    /// <param name="loc_description">The lines that describe the contents.</param>
    /// <param name="reward">
    /// The currency that the player gets. Its amount is 0 if the product contains only spices.
    /// </param>
    /// <param name="price">The price in in-game currency.</param>
    /// <param name="offer">The bonus, as a fraction of the reward: .2 means 20 % more.</param>
    /// <param name="species">Numbers of spices, which are added up. The kinds are random.</param>
    public sealed record ItemDTO(
        string pid,
        string icon_id,
        string loc_title,
        Description[] loc_description,
        CurrencySTO reward,
        CurrencySTO price,
        float offer = 0,
        int[]? species = null
    )
    {
        // Never sells out, so there is nothing to wait for.
        public int stock => -1;
        public int cooldown => -1;
        public int CurrentStock => -1;

        public int GetETA() => 0;

        /// <summary>The amount of the reward, including the bonus.</summary>
        internal float Amount => reward.value + MathF.Round(reward.value * offer);

        internal IEnumerable<Prize> Prizes =>
            Prize
                .Of(new(reward.currency_id, Amount, Tag))
                .Concat(Prize.Of(new(CurrencyId.Spices, species?.Sum() ?? 0, Tag)));
    }

    readonly Dictionary<string, ItemDTO> dict_items = [];

    public ItemDTO[] items = Content.Table<ItemDTO[]>("soft_shop.json");

    /// <summary>Raised with the product's id when a product has been bought.</summary>
    public event Action<string>? onPurchaseIAPSuccess;

    protected override void InstanceCreated()
    {
        foreach (var item in items)
            dict_items.Add(item.pid, item);
    }

    public ItemDTO? FindItem(string pid) => dict_items.GetValueOrDefault(pid);

    /// <param name="onPurchaseIAP">
    /// Called immediately with false if the product can't be bought. Otherwise called with true when the player has
    /// claimed the goods.
    /// </param>
    /// <param name="bundle">Determines how the goods are shown. If null, the usual popup shows them.</param>
    public void BuyProductID(string pid, Action<bool, string>? onPurchaseIAP, PopupClaimPrizeDTO? bundle = null)
    {
        if (FindItem(pid) is not { } item)
        {
            onPurchaseIAP?.Invoke(false, pid);
            return;
        }
        bundle ??= new();
        bundle.Prizes.AddRange(item.Prizes);
        if (
            !Checkout.Sell(
                pid,
                Tag,
                new Price(item.price) { IsSilent = true, CannotAfford = () => onPurchaseIAP?.Invoke(false, pid) },
                bundle.Give
            )
        )
            return;
        onPurchaseIAPSuccess.Raise(pid);
        PopupClaimPrize.CreateSequence(bundle, InvokeCallback);

        void InvokeCallback() => ((Action?)(() => onPurchaseIAP?.Invoke(true, pid))).Raise();
    }
}
