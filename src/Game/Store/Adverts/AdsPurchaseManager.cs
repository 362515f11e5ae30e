namespace Kettlorum.Game;

/// <summary>
/// Sells things for a look at an advert. It answers like the store and <see cref="SoftPurchaseManager"/>, so that a shelf need not know which of them it
/// asks. How much there is stands with the prize behind each.
/// </summary>
public sealed class AdsPurchaseManager : OnePerGame<AdsPurchaseManager>
{
    const string Tag = "source_ads";

    /// <summary>From the end of an advert to its prize.</summary>
    const float PaySeconds = 1;

    /// <param name="pid">Fixed, for shops know it.</param>
    /// <param name="icon_id">Its picture.</param>
    /// <param name="prize_id">The prize behind it.</param>
    /// <param name="value_offer">Its worth, in tens of gems.</param>
    public sealed record ItemDTO(string pid, string icon_id, PrizeId prize_id, float value_offer)
    {
        public PrizeManager.PrizeDTO? prize => PrizeManager.instance.GetPrize(prize_id);

        public int stock => prize?.burst ?? -1;
        public int cooldown => prize?.cooldown ?? -1;
        public int CurrentStock => prize?.CurrentStock ?? -1;
        public int GetETA() => prize?.GetETA() ?? 0;
        public void Tick() => prize?.Tick();
        public int GetValueOfferInGems() => Fukubukuro.InGems(value_offer);

        /// <summary>There is one left, and an advert to pay with.</summary>
        internal bool CanBuy => prize is { CanClaim: true } && AdsManager.instance.CanReward($"{prize_id}");
    }

    /// <param name="item">What the player looks at an advert for.</param>
    /// <param name="answer">Told whether he has it, and what.</param>
    /// <param name="extras">How it is shown.</param>
    sealed record Pending(ItemDTO item, Action<bool, string>? answer, PopupClaimPrizeDTO extras);

    Pending? pending;

    public ItemDTO[] items = Content.Read<ItemDTO[]>("store/advert_items.json");

    /// <summary>Something was paid for with a look: what.</summary>
    public event Action<string>? onPurchaseIAPSuccess;

    protected override void Started() => AdsManager.instance.onEndReward += OnEndReward;

    protected override void Gone()
    {
        if (AdsManager.Exists) AdsManager.instance.onEndReward -= OnEndReward;
    }

    /// <summary>Null for what is not sold here.</summary>
    public ItemDTO? FindItem(string pid) => Array.Find(items, item => item.pid == pid);

    /// <param name="productId">What.</param>
    /// <param name="onPurchaseIAP">Hears false when nothing came of it, and true when the player has taken what he has got.</param>
    /// <param name="extras">How it is shown. Null: as any other prize.</param>
    public void BuyProductID(string productId, Action<bool, string>? onPurchaseIAP, PopupClaimPrizeDTO? extras = null)
    {
        // An advert that runs already is for whoever asked first.
        if (pending is not null || FindItem(productId) is not { CanBuy: true } item || !AdsManager.instance.ShowReward($"{item.prize_id}"))
        {
            onPurchaseIAP?.Invoke(false, productId);
            return;
        }
        pending = new(item, onPurchaseIAP, extras ?? new());
        LoadingManager.instance.ShowLoading();
    }

    void OnEndReward(bool success, string adZone)
    {
        if (pending is { } purchase && adZone == $"{purchase.item.prize_id}") AfterReal(PaySeconds, () => End(purchase, success));
    }

    void End(Pending purchase, bool success)
    {
        pending = null;
        LoadingManager.instance.HideLoading();
        var (item, answer, bundle) = purchase;
        if (!success || item.prize is not { CanClaim: true } prize)
        {
            Tell(false);
            return;
        }
        Fill(bundle, prize, isWhole: prize.Claim());
        bundle.Give();
        onPurchaseIAPSuccess.TellEach(item.pid);
        PopupClaimPrize.CreateSequence(bundle, () => Tell(true));

        void Tell(bool success) => ((Action?)(() => answer?.Invoke(success, item.pid))).TellEach();
    }

    static void Fill(PopupClaimPrizeDTO bundle, PrizeManager.PrizeDTO prize, bool isWhole)
    {
        if (prize.id != PrizeId.RewardFukubukuro)
        {
            bundle.GeneralPopupId = PopupId.ClaimPrize;
            bundle.Prizes.AddRange(Prize.Of(new(prize.reward_id, prize.reward_value + GetExtraPrizeAmmount(prize), Tag)));
        }
        else if (isWhole)
        {
            new Fukubukuro(1, Fukubukuro.ads_preset, Tag).GetPurchasePrizes(bundle, Tag, "");
            LocalTracking.Register_AddValue(LocalTracking.GetChecksum("WatchAdsFukuFull"), 1);
        }
        else
        {
            bundle.GeneralPopupId = PopupId.ClaimPrize;
            bundle.Prizes.Add(new PopupClaimUnlimitedPrize(BalanceManager.UnlimitedRefillId.Ingredients10M, Tag));
        }
    }

    /// <summary>Regulars get twice as many gems.</summary>
    static float GetExtraPrizeAmmount(PrizeManager.PrizeDTO prize) => prize.id == PrizeId.RewardAdsGems && GameConfigVipPass.HasVipPass() ? prize.reward_value : 0;
}
