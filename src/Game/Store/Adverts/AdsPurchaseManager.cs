namespace Kettlorum.Game.Store;

/// <summary>
/// Gives the player products for watching adverts. It has the same methods as <see cref="PurchaseManager"/> and <see
/// cref="SoftPurchaseManager"/>, so that a shelf in the shop can use all three in the same way. The stock of each
/// product is that of its prize, see <see cref="PrizeManager"/>.
/// </summary>
public sealed class AdsPurchaseManager : OnePerGame<AdsPurchaseManager>
{
    const string Tag = "source_ads";

    /// <param name="pid">The id of the product. It's fixed, because the shops refer to it.</param>
    /// <param name="prize_id">The prize that the player gets.</param>
    /// <param name="value_offer">The value of the product, in units of ten gems.</param>
    public sealed record ItemDTO(string pid, string icon_id, PrizeId prize_id, float value_offer)
    {
        public PrizeManager.PrizeDTO? prize => PrizeManager.instance.GetPrize(prize_id);

        public int stock => prize?.burst ?? -1;
        public int cooldown => prize?.cooldown ?? -1;
        public int CurrentStock => prize?.CurrentStock ?? -1;

        public int GetETA() => prize?.GetETA() ?? 0;

        public void Tick() => prize?.Tick();

        public int GetValueOfferInGems() => Fukubukuro.InGems(value_offer);

        /// <summary>
        /// True if the product is in stock, and an advert is available that the player can watch for it.
        /// </summary>
        internal bool CanBuy => prize is { CanClaim: true } && AdsManager.instance.CanReward($"{prize_id}");
    }

    public ItemDTO[] items = Content.Table<ItemDTO[]>("store/advert_items.json");

    /// <summary>Raised when the player has paid by watching an advert, with the id of the product.</summary>
    public event Action<string>? onPurchaseIAPSuccess;

    /// <summary>Returns null if the player can't get the product by watching adverts.</summary>
    public ItemDTO? FindItem(string pid) => Array.Find(items, item => item.pid == pid);

    /// <param name="onPurchaseIAP">
    /// Called with false if the purchase has failed, or with true after the player has seen the prizes.
    /// </param>
    /// <param name="extras">Determines how the prizes are shown. If null, the usual popup shows them.</param>
    public void BuyProductID(string productId, Action<bool, string>? onPurchaseIAP, PopupClaimPrizeDTO? extras = null)
    {
        if (
            FindItem(productId) is not { CanBuy: true } item
            || !AdsManager.instance.Watch(
                $"{item.prize_id}",
                "",
                success => End(item, success, extras ?? new(), onPurchaseIAP)
            )
        )
            onPurchaseIAP?.Invoke(false, productId);
    }

    void End(ItemDTO item, bool success, PopupClaimPrizeDTO bundle, Action<bool, string>? callback)
    {
        if (!success || item.prize is not { CanClaim: true } prize)
        {
            InvokeCallback(false);
            return;
        }
        AddPrizes(bundle, prize, isComplete: prize.Claim());
        bundle.Give();
        onPurchaseIAPSuccess.Raise(item.pid);
        PopupClaimPrize.CreateSequence(bundle, () => InvokeCallback(true));

        void InvokeCallback(bool success) => ((Action?)(() => callback?.Invoke(success, item.pid))).Raise();
    }

    static void AddPrizes(PopupClaimPrizeDTO bundle, PrizeManager.PrizeDTO prize, bool isComplete)
    {
        if (prize.id != PrizeId.RewardFukubukuro)
        {
            bundle.GeneralPopupId = PopupId.ClaimPrize;
            bundle.Prizes.AddRange(Prize.Of(new(prize.reward_id, AmountOf(prize), Tag)));
        }
        else if (isComplete)
        {
            new Fukubukuro(1, Fukubukuro.ads_preset, Tag).GetPurchasePrizes(bundle, Tag, "");
            MissionCount.WatchAdsFukuFull.Add(1);
        }
        else
        {
            bundle.GeneralPopupId = PopupId.ClaimPrize;
            bundle.Prizes.Add(new PopupClaimUnlimitedPrize(BalanceManager.UnlimitedRefillId.Ingredients10M, Tag));
        }
    }

    /// <summary>How much the player gets for one advert.</summary>
    internal static float AmountOf(PrizeManager.PrizeDTO prize) => prize.reward_value + GetExtraPrizeAmmount(prize);

    /// <summary>Players with a VIP pass get twice as many gems.</summary>
    static float GetExtraPrizeAmmount(PrizeManager.PrizeDTO prize) =>
        prize.reward_id == CurrencyId.Gems && GameConfigVipPass.HasVipPass() ? prize.reward_value : 0;
}
