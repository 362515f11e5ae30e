using System.Globalization;

namespace Kettlorum.Game.Online;

/// <summary>
/// Sells the goods of the duel shop, which are listed in content/duel_shop.json. They cost nails, the currency that
/// duels pay.
/// </summary>
public sealed class BMPurchaseManager : OnePerGame<BMPurchaseManager>
{
    const string Tag = "bm";

    /// <param name="success">True if the item was bought.</param>
    /// <param name="species">
    /// The spices in the item, which have already been given to the player. Null if there were none.
    /// </param>
    public delegate void OnPurchaseIAP(
        bool success,
        string product_id,
        List<IngredientManager.IngredientPrizeDTO>? species
    );

    /// <summary>An item for sale. The player gets everything in it at once.</summary>
    public sealed class ItemDTO
    {
        public sealed record OutfitPrize(GenderId gender_id, OutfitManager.OutfitId cat_id, string outfit_id);

        public sealed record DancePrize(DanceManager.DanceId cat_id, string dance_id);

        /// <summary>The item's ID. Must not change, because the shop looks items up by it.</summary>
        public string pid = "";

        public string icon_id = "";
        public string loc_title = "";

        /// <summary>If true, the name is built from <see cref="loc_dyna_title"/>.</summary>
        public bool dynamic_title;

        public Title[] loc_dyna_title = [];
        public Description[] loc_description = [];

        /// <summary>
        /// The day on which the item goes on sale, in UTC, as "year/month/day". If empty, <see
        /// cref="locked_by_default"/> applies.
        /// </summary>
        public string available_since = "";

        public List<DancePrize> dances = [];
        public List<OutfitPrize> outfits = [];
        public List<BalanceManager.UnlimitedRefillId> refills = [];
        public List<RecollectManager.AutoRecollectId> auto_recollects = [];
        public List<GlobalEventManager.MultiplierId> multipliers = [];
        public List<CurrencySTO> currencies = [];

        /// <summary>
        /// The random spices in the item. Each entry adds one portion, which contains this number of spices of any
        /// kind.
        /// </summary>
        public List<int> species = [];

        public CurrencySTO price;

        /// <summary>If true, an item without a date is locked.</summary>
        public bool locked_by_default;

        /// <summary>
        /// How many times the item can be bought: once for clothes and dances, and -1 for everything else, which never
        /// runs out.
        /// </summary>
        public int stock => outfits.Count + dances.Count > 0 ? 1 : -1;

        public int cooldown => -1;
        public int GetETA => 0;

        internal OutfitLevelDTO? Outfit =>
            outfits is [var first, ..]
                ? OutfitManager.instance.GetItem(first.cat_id)?.GetSelection(first.outfit_id)
                : null;
        internal DanceLevelDTO? Dance =>
            dances is [var first, ..]
                ? DanceManager.instance.GetItem(first.cat_id)?.GetSelection(first.dance_id)
                : null;

        internal bool IsOwned => outfits.Count > 0 ? Outfit is { IsCollected: true } : Dance is { IsCollected: true };

        public int CurrentStock =>
            stock < 0 ? -1
            : IsOwned ? 0
            : 1;

        public bool IsLocked => Since is { } day ? Clock.UtcNow < day : locked_by_default;

        DateTime? Since =>
            DateTime.TryParseExact(
                available_since,
                "yyyy/M/d",
                CultureInfo.InvariantCulture,
                DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
                out var day
            )
                ? day
                : null;

        /// <summary>Gives the player everything in the item. Returns the spices, or null if there are none.</summary>
        internal List<IngredientManager.IngredientPrizeDTO>? Give()
        {
            refills.ForEach(static id => BalanceManager.instance.ApplyUnlimited(id, Tag));
            auto_recollects.ForEach(static id => RecollectManager.instance.ApplyAutoRecollect(id));
            multipliers.ForEach(static id => GlobalEventManager.instance.ApplyMultiplier(id));
            outfits.ForEach(static piece => OutfitManager.instance.Adquire(piece.cat_id, piece.outfit_id));
            dances.ForEach(static dance => DanceManager.instance.Adquire(dance.cat_id, dance.dance_id));
            currencies.ForEach(static amount =>
                BalanceManager.instance.AddCurrency(amount.currency_id, amount.value, Tag, update: false)
            );
            return species.Count == 0
                ? null
                : [.. species.SelectMany(static number => IngredientManager.instance.AddRandomStock(number, Tag))];
        }
    }

    readonly Dictionary<string, ItemDTO> dict_items = [];

    public ItemDTO[] items = Content.Table<ItemDTO[]>("duel_shop.json");

    protected override void InstanceCreated()
    {
        foreach (var item in items)
            dict_items.Add(item.pid, item);
    }

    /// <summary>Finds an item by its ID. Returns null if it isn't sold here.</summary>
    public ItemDTO? FindItem(string pid) => dict_items.GetValueOrDefault(pid);

    /// <summary>Finds the item that contains these clothes. Returns null if they aren't sold here.</summary>
    public ItemDTO? FindItemByOutfit(string outfitId) =>
        Array.Find(items, item => item.outfits is [var first, ..] && first.outfit_id == outfitId);

    /// <summary>Finds the item that contains this dance. Returns null if it isn't sold here.</summary>
    public ItemDTO? FindItemByDance(string danceId) =>
        Array.Find(items, item => item.dances is [var first, ..] && first.dance_id == danceId);

    /// <param name="onPurchaseIAP">Called before this method returns.</param>
    public void BuyProductID(string productId, OnPurchaseIAP? onPurchaseIAP)
    {
        List<IngredientManager.IngredientPrizeDTO>? spices = null;
        var isSold =
            FindItem(productId) is { } item
            && Checkout.Sell(
                productId,
                Tag,
                new Price(item.price) { IsSilent = true, CannotAfford = static () => { } },
                () => spices = item.Give()
            );
        onPurchaseIAP?.Invoke(isSold, productId, spices);
    }
}
