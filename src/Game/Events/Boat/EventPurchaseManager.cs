namespace Kettlorum.Game.Events;

/// <summary>
/// Sells the goods of the market boat, which are listed in content/event_shops.json: boosts, memory games, spices and
/// outfits. They are different in each season, and cost its tokens.
/// </summary>
public sealed partial class EventPurchaseManager : OnePerGame<EventPurchaseManager>
{
    /// <summary>The goods of one season.</summary>
    /// <param name="items">The items, in the order in which they are shown on deck.</param>
    public sealed record EventDTO(GlobalEventManager.GlobalEventId event_id, ItemDTO[] items);

    /// <summary>Called after an attempt to buy an item, with the spices that were in it, if any.</summary>
    public delegate void OnPurchaseIAP(
        bool success,
        string productId,
        List<IngredientManager.IngredientPrizeDTO>? species
    );

    /// <summary>
    /// The items whose price comes from a list in the remote configuration. Each has its index in that list, and the
    /// price to use if the list is too short.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, (int At, int Price)> Lotteries = new Dictionary<
        string,
        (int, int)
    >
    {
        ["com.quorvane.xmas20.lottery+"] = (0, 1),
        ["com.quorvane.xmas20.lotterygolden+"] = (1, 2),
        ["com.quorvane.val21.lottery+"] = (0, 1),
    };

    // Items whose price can change are copied, because all games in this process share the table.
    readonly EventDTO[] events = Array.ConvertAll(
        Content.Table<EventDTO[]>("event_shops.json"),
        static shop =>
            shop with
            {
                items = Array.ConvertAll(
                    shop.items,
                    static item => Lotteries.ContainsKey(item.pid) ? item with { } : item
                ),
            }
    );

    /// <summary>The items that the boat sells in the current season.</summary>
    public IReadOnlyList<ItemDTO> Items =>
        GlobalEventManager.instance.GetEvent() is { IsOver: false } season
            ? Array.Find(events, shop => shop.event_id == season.event_id)?.items ?? []
            : [];

    protected override void Started()
    {
        Tracking.instance.onRemoteUpdate += UpdatePrices;
        UpdatePrices();
    }

    protected override void InstanceDestroyed()
    {
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= UpdatePrices;
    }

    void UpdatePrices()
    {
        var remotePrices = new ChainInt(Tracking.instance.GetRemoteValue("lot_prize_event"));
        foreach (var item in events.SelectMany(static shop => shop.items))
            if (Lotteries.TryGetValue(item.pid, out var ticket))
                item.price = item.price with { value = remotePrices.GetValue(ticket.At, ticket.Price) };
    }

    /// <summary>The item with this id, or null if the boat doesn't sell it now.</summary>
    public ItemDTO? FindItem(string pid) => Items.FirstOrDefault(item => item.pid == pid);

    public ItemDTO? FindItemByOutfit(string outfitId) =>
        Items.FirstOrDefault(item => item.outfits is [var first, ..] && first.outfit_id == outfitId);

    public ItemDTO? FindItemByDance(string danceId) =>
        Items.FirstOrDefault(item => item.dances is [var first, ..] && first.dance_id == danceId);

    /// <summary>Buys an item. It is paid for and handed over before this method returns.</summary>
    /// <param name="price">The label that shows the price to the player, or null if there is none.</param>
    public void BuyProductID(string productId, OnPurchaseIAP? onPurchaseIAP, Label? price = null)
    {
        List<IngredientManager.IngredientPrizeDTO>? species = null;
        var isSold =
            FindItem(productId) is { IsLocked: false, IsOwned: false } item
            && Checkout.Sell(
                productId,
                TrackingAnalManager.SINK_EVENT,
                new Price(item.price, price),
                () => species = item.GrantContents()
            );
        onPurchaseIAP?.Invoke(isSold, productId, species);
    }
}
