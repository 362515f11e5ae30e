using System.Globalization;

namespace Kettlorum.Game.Online;

/// <summary>What hangs on the wall of the duel shop, and costs nails: content/duel_shop.json.</summary>
public sealed class BMPurchaseManager : OnePerGame<BMPurchaseManager>
{
    const string Tag = "bm";

    /// <param name="success">It was bought.</param>
    /// <param name="product_id">What.</param>
    /// <param name="species">Spices that were in it, already the player's. Null when it had none.</param>
    public delegate void OnPurchaseIAP(
        bool success,
        string product_id,
        List<IngredientManager.IngredientPrizeDTO>? species
    );

    /// <summary>Something for sale. All of it is given at once.</summary>
    public sealed class ItemDTO
    {
        public sealed record OutfitPrize(GenderId gender_id, OutfitManager.OutfitId cat_id, string outfit_id);

        public sealed record DancePrize(DanceManager.DanceId cat_id, string dance_id);

        /// <summary>Fixed, for the shop asks for it.</summary>
        public string pid = "";

        public string icon_id = "";
        public string loc_title = "";

        /// <summary>The name is put together from <see cref="loc_dyna_title"/> instead.</summary>
        public bool dynamic_title;

        public Title[] loc_dyna_title = [];
        public Description[] loc_description = [];

        /// <summary>Year, month and day in UTC, with "/" between them; empty for always.</summary>
        public string available_since = "";

        public List<DancePrize> dances = [];
        public List<OutfitPrize> outfits = [];
        public List<BalanceManager.UnlimitedRefillId> refills = [];
        public List<RecollectManager.AutoRecollectId> auto_recollects = [];
        public List<GlobalEventManager.MultiplierId> multipliers = [];
        public List<CurrencySTO> currencies = [];

        /// <summary>Numbers of spices, of whatever kinds.</summary>
        public List<int> species = [];

        public CurrencySTO price;

        /// <summary>Whether a ware that has no date is locked.</summary>
        public bool locked_by_default;

        /// <summary>How many there are: one of what can be worn or danced, and always more of all else.</summary>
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

        /// <summary>Gives back the spices.</summary>
        internal List<IngredientManager.IngredientPrizeDTO>? Give()
        {
            refills.ForEach(static id => BalanceManager.instance.ApplyUnlimited(id, Tag));
            auto_recollects.ForEach(static id => RecollectManager.instance.ApplyAutoRecollect(id));
            multipliers.ForEach(static id => GlobalEventManager.instance.ApplyMultiplier(id));
            outfits.ForEach(static piece => OutfitManager.instance.Adquire(piece.cat_id, piece.outfit_id));
            dances.ForEach(static dance => DanceManager.instance.Adquire(dance.cat_id, dance.dance_id));
            currencies.ForEach(static sum =>
                BalanceManager.instance.AddCurrency(sum.currency_id, sum.value, Tag, update: false)
            );
            return species.Count == 0
                ? null
                : [.. species.SelectMany(static number => IngredientManager.instance.AddRandomStock(number, Tag))];
        }
    }

    readonly Dictionary<string, ItemDTO> dict_items = [];

    /// <summary>The wares in the order in which they hang.</summary>
    public ItemDTO[] items = Content.Table<ItemDTO[]>("duel_shop.json");

    protected override void FirstCreated()
    {
        foreach (var item in items)
            dict_items.Add(item.pid, item);
    }

    /// <summary>Null for what is not sold here.</summary>
    public ItemDTO? FindItem(string pid) => dict_items.GetValueOrDefault(pid);

    /// <summary>Null for a piece that is not sold here.</summary>
    public ItemDTO? FindItemByOutfit(string outfitId) =>
        Array.Find(items, item => item.outfits is [var first, ..] && first.outfit_id == outfitId);

    /// <inheritdoc cref="FindItemByOutfit"/>
    public ItemDTO? FindItemByDance(string danceId) =>
        Array.Find(items, item => item.dances is [var first, ..] && first.dance_id == danceId);

    /// <param name="productId">What.</param>
    /// <param name="onPurchaseIAP">Answered before this returns.</param>
    public void BuyProductID(string productId, OnPurchaseIAP? onPurchaseIAP)
    {
        List<IngredientManager.IngredientPrizeDTO>? spices = null;
        var isSold =
            FindItem(productId) is { } item
            && Till.Sell(
                productId,
                Tag,
                new Price(item.price) { IsSilent = true, TooDear = static () => { } },
                () => spices = item.Give()
            );
        onPurchaseIAP?.Invoke(isSold, productId, spices);
    }
}
