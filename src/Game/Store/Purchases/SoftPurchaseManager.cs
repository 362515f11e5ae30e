namespace Kettlorum.Game.Store;

/// <summary>
/// Sells things for what the player has won, in place of money. It answers like the real store, so that a shop need not know which of the two
/// it asks. What there is stands in content/soft_shop.json.
/// </summary>
public sealed class SoftPurchaseManager : OnePerGame<SoftPurchaseManager>
{
    const string Tag = TrackingAnalManager.SOURCE_SOFT_IAP;

    /// <param name="pid">Fixed, for shops know it.</param>
    /// <param name="icon_id">Its picture.</param>
    /// <param name="loc_title">The text id of its name.</param>
    /// <param name="loc_description">What is in it, line by line.</param>
    /// <param name="reward">What it brings; no amount for nothing but spices.</param>
    /// <param name="price">What it costs.</param>
    /// <param name="offer">A share of the reward that comes on top: .2 is a fifth more.</param>
    /// <param name="species">Numbers of spices, of whatever kinds.</param>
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
        // There are always more of it, at once.
        public int stock => -1;
        public int cooldown => -1;
        public int CurrentStock => -1;

        public int GetETA() => 0;

        /// <summary>How much there is with what comes on top.</summary>
        internal float Amount => reward.value + MathF.Round(reward.value * offer);

        internal IEnumerable<Prize> Prizes =>
            Prize
                .Of(new(reward.currency_id, Amount, Tag))
                .Concat(Prize.Of(new(CurrencyId.Spices, species?.Sum() ?? 0, Tag)));
    }

    readonly Dictionary<string, ItemDTO> dict_items = [];

    public ItemDTO[] items = Content.Table<ItemDTO[]>("soft_shop.json");

    /// <summary>Something was bought.</summary>
    public event Action<string>? onPurchaseIAPSuccess;

    protected override void FirstCreated()
    {
        foreach (var item in items)
            dict_items.Add(item.pid, item);
    }

    /// <summary>Null for what is not sold here.</summary>
    public ItemDTO? FindItem(string pid) => dict_items.GetValueOrDefault(pid);

    /// <param name="pid">What.</param>
    /// <param name="onPurchaseIAP">Hears false at once when it cannot be bought, and true when the player has taken what he has bought.</param>
    /// <param name="bundle">How it is shown. Null: as any other prize.</param>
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
            !Till.Sell(
                pid,
                Tag,
                new Price(item.price) { IsSilent = true, TooDear = () => onPurchaseIAP?.Invoke(false, pid) },
                bundle.Give
            )
        )
            return;
        onPurchaseIAPSuccess.TellEach(pid);
        PopupClaimPrize.CreateSequence(bundle, Answer);

        void Answer() => ((Action?)(() => onPurchaseIAP?.Invoke(true, pid))).TellEach();
    }
}
