namespace Kettlorum.Game.Events;

/// <summary>The market boat's till: content/event_shops.json. It sells boosts, games, spices and suits for what the season pays, another load each season.</summary>
public sealed partial class EventPurchaseManager : OnePerGame<EventPurchaseManager>
{
    /// <param name="event_id">The season.</param>
    /// <param name="items">In the order in which they stand on deck.</param>
    public sealed record EventDTO(GlobalEventManager.GlobalEventId event_id, ItemDTO[] items);

    /// <summary>Tells the buyer whether he has it, and which spices there were in it.</summary>
    public delegate void OnPurchaseIAP(
        bool success,
        string productId,
        List<IngredientManager.IngredientPrizeDTO>? species
    );

    /// <summary>The wares whose price is tuned from afar: where it stands in the list of prices, and what they cost when it is missing there.</summary>
    public static readonly IReadOnlyDictionary<string, (int At, int Price)> Lotteries = new Dictionary<
        string,
        (int, int)
    >
    {
        ["com.quorvane.xmas20.lottery+"] = (0, 1),
        ["com.quorvane.xmas20.lotterygolden+"] = (1, 2),
        ["com.quorvane.val21.lottery+"] = (0, 1),
    };

    /// <summary>What is tuned is this game's own.</summary>
    readonly EventDTO[] events = Array.ConvertAll(
        Content.Table<EventDTO[]>("event_shops.json"),
        static load =>
            load with
            {
                items = Array.ConvertAll(
                    load.items,
                    static item => Lotteries.ContainsKey(item.pid) ? item with { } : item
                ),
            }
    );

    /// <summary>What the boat has loaded in this season.</summary>
    public IReadOnlyList<ItemDTO> Items =>
        GlobalEventManager.instance.GetEvent() is { IsOver: false } season
            ? Array.Find(events, load => load.event_id == season.event_id)?.items ?? []
            : [];

    protected override void Started()
    {
        Tracking.instance.onRemoteUpdate += TunePrices;
        TunePrices();
    }

    protected override void Gone()
    {
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= TunePrices;
    }

    void TunePrices()
    {
        var tuned = new ChainInt(Tracking.instance.GetRemoteValue("lot_prize_event"));
        foreach (var item in events.SelectMany(static load => load.items))
            if (Lotteries.TryGetValue(item.pid, out var ticket))
                item.price = item.price with { value = tuned.GetValue(ticket.At, ticket.Price) };
    }

    /// <summary>Null for what the boat does not have now.</summary>
    public ItemDTO? FindItem(string pid) => Items.FirstOrDefault(item => item.pid == pid);

    public ItemDTO? FindItemByOutfit(string outfitId) =>
        Items.FirstOrDefault(item => item.outfits is [var first, ..] && first.outfit_id == outfitId);

    public ItemDTO? FindItemByDance(string danceId) =>
        Items.FirstOrDefault(item => item.dances is [var first, ..] && first.dance_id == danceId);

    /// <summary>Paid, handed over and told at once.</summary>
    /// <param name="productId">What.</param>
    /// <param name="onPurchaseIAP">How it went.</param>
    /// <param name="price">Where the player has read its price, if he has.</param>
    public void BuyProductID(string productId, OnPurchaseIAP? onPurchaseIAP, Label? price = null)
    {
        List<IngredientManager.IngredientPrizeDTO>? species = null;
        var isSold =
            FindItem(productId) is { IsLocked: false, IsOwned: false } item
            && Till.Sell(
                productId,
                TrackingAnalManager.SINK_EVENT,
                new Price(item.price, price),
                () => species = item.Give()
            );
        onPurchaseIAP?.Invoke(isSold, productId, species);
    }
}
