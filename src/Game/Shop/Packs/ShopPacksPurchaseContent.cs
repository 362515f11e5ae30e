using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Game.Shop;

/// <summary>
/// A shelf that lists products by their ids. The player pays with real money, gems or coins, or by watching adverts. If
/// there are several ids for a cell, the first product that exists is used.
/// </summary>
public abstract class ShopPacksPurchaseContent : ShopPacksContent<string>
{
    /// <summary>The value of each lucky bag as a multiple of its price, in the order of the bags.</summary>
    private protected virtual float[] Offers => [2, 2.5f, 3];

    protected override void OnShow()
    {
        var bags = 0;
        foreach (var place in GetNewItems() ?? [])
        foreach (var pid in place)
            if (TryAdd(pid, ref bags))
                break;
    }

    bool TryAdd(string pid, ref int bags)
    {
        var store = PurchaseManager.instance;
        if (store.FindItem(pid) is { IsExiled: false } item)
            SpawnItem(new ShopPacksItemPurchase { itemDTO = item }, pid);
        else if (store.FindOffer(pid) is { IsExiled: false } pack)
            SpawnItem(new ShopItemPack { offerDTO = pack }, pid);
        else if (store.FindOffer2(pid) is { IsExiled: false } bag)
        {
            bag.UpdateOrder(bags++, Offers);
            SpawnItem(new ShopPacksItemFukus { offer_2 = bag }, pid);
        }
        else if (SoftPurchaseManager.instance.FindItem(pid) is { } soft)
            SpawnItem(new ShopPacksItemPurchase { itemSoft = soft }, pid);
        else if (AdsPurchaseManager.instance.FindItem(pid) is { } advert)
        {
            bags++;
            if (advert.prize_id == PrizeId.RewardFukubukuro)
                SpawnItem(new ShopPacksItemFukus { itemDTO = advert }, pid);
            else
                SpawnItem(new ShopPacksItemPurchase { adsItemDTO = advert }, pid);
        }
        else
            return false;
        return true;
    }

    /// <summary>
    /// Asks the player to confirm that they want to spend gems or coins. For purchases with real money, the checkout
    /// does that.
    /// </summary>
    public override void PurchaseIAP(ShopPacksItemBase o, Action<bool, string>? callback)
    {
        if (
            o is not ShopPacksItemPurchase { itemSoft: { } soft }
            || !BalanceManager.instance.CanAffordCurrency(soft.price)
        )
            base.PurchaseIAP(o, callback);
        else
            PopupManager.instance.ShowPopup<PopupConfirmSpend>(
                PopupId.ConfirmSpend,
                popup =>
                    popup.SetData(
                        soft.price.currency_id,
                        soft.price.value,
                        Describe(soft),
                        () =>
                        {
                            // While the player decides, the shop may have closed, or the shelf may have been rebuilt.
                            if (!IsDestroyed)
                                base.PurchaseIAP(o, callback);
                        },
                        null
                    )
            );
    }

    /// <summary>
    /// Describes the product. Coins are written as a number, because names such as "a saucer of coins" don't say how
    /// many there are.
    /// </summary>
    static Words Describe(SoftPurchaseManager.ItemDTO soft)
    {
        Words coins = "store_tab_coins";
        return soft.reward.currency_id == CurrencyId.Coins
            ? $"{Numbers.Format(soft.Amount)} {coins}"
            : new Words(soft.loc_title);
    }

    protected static string[][] Places(params string[] pids) => [.. pids.Select(static pid => new[] { pid })];
}

/// <summary>The shelf that sells coins for gems.</summary>
public sealed class ShopPacksCoinsContent : ShopPacksPurchaseContent
{
    internal override string Greeting => "coins";

    public override IReadOnlyList<string[]> GetNewItems() =>
        Places(PID_COINS_1_V8, PID_COINS_4_V8, PID_COINS_2_V8, PID_COINS_5_V8, PID_COINS_3_V8, PID_COINS_6_V8);
}

/// <summary>The shelf that sells lucky bags.</summary>
public sealed class ShopPacksFukusContent : ShopPacksPurchaseContent
{
    internal static bool IsNewYear =>
        TimedPromoManager.instance.GetPromo(TimedPromoManager.PromoId.NewYear2022)?.IsAvailable() == true;

    internal override string Greeting => IsNewYear ? "newyear" : "bags";

    protected override int Rows => 1;

    protected override float BoardY => -88;

    /// <summary>
    /// The value of each bag as a multiple of its price. In the last week of the year, they're worth more.
    /// </summary>
    private protected override float[] Offers => IsNewYear ? [2.5f, 3, 3.5f] : base.Offers;

    /// <summary>
    /// The bags that can be on the shelf. Remote configuration selects them by Code. Bag is the store id, and NewYear
    /// is the store id of the bag that replaces it in the last week of the year.
    /// </summary>
    static readonly (string Code, string Bag, string NewYear)[] shelf =
    [
        ("F", PID_FUKU_ADS, PID_FUKU_ADS),
        ("2", PID_FUKU2_V6, PID_NEWYEAR22_FUKU2_V6),
        ("5", PID_FUKU5_V6, PID_NEWYEAR22_FUKU5_V6),
        ("10", PID_FUKU10_V6, PID_NEWYEAR22_FUKU10_V6),
        ("15", PID_FUKU15_V6, PID_NEWYEAR22_FUKU15_V6),
        ("20", PID_FUKU20_V6, PID_NEWYEAR22_FUKU20_V6),
    ];

    /// <summary>
    /// Seconds until a bag can be bought in this cell again. A bag from the New Year sale is replaced by the ordinary
    /// one, which comes back when the sale has ended.
    /// </summary>
    internal static int SecondsToNext(PurchaseManager.OfferDTO2 bag)
    {
        if (!bag.IsFromNewYear)
            return bag.GetETA();
        var saleLeft =
            TimedPromoManager.instance.GetPromo(TimedPromoManager.PromoId.NewYear2022)?.TimeLeftPromo() ?? default;
        var regularBag = PurchaseManager.instance.FindOffer2(Array.Find(shelf, place => place.NewYear == bag.pid).Bag);
        return Math.Max(
            (int)Math.Ceiling(saleLeft.TotalSeconds),
            regularBag is { CanClaim: false } ? regularBag.GetETA() : 0
        );
    }

    public override IReadOnlyList<string[]> GetNewItems()
    {
        var codes = Tracking.instance.GetRemoteValue("iap_fukus").Split(',');
        var bags = shelf.Where(place =>
            codes.Contains(place.Code) && (place.Code != "F" || AdsManager.instance.IsReady)
        );
        return Places([.. bags.Select(static place => IsNewYear ? place.NewYear : place.Bag)]);
    }
}
