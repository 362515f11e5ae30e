namespace Kettlorum.Game.Shop;

/// <summary>
/// Sells supplies, and shows how long the player would have to wait for the next refill. Remote configuration decides
/// whether the supplies cost gems or money.
/// </summary>
public sealed class PopupSupplies : UiDialog
{
    static readonly string[][] products =
    [
        [GameConfig.PID_REFILL_SUPPLIE_1_V8, GameConfig.PID_REFILL_SUPPLIE_3_V8, GameConfig.PID_REFILL_SUPPLIE_5_V8],
        [GameConfig.PID_REFILL_SUPPLIE_1_V8, GameConfig.PID_REFILL_SUPPLIE_2_V8, GameConfig.PID_REFILL_SUPPLIE_3_1_V8],
    ];

    const float PictureSize = 96;
    const float PriceWidth = 166;

    Label title_txt = null!;
    TimeSign timer_txt = null!;

    /// <summary>True while the player is at the checkout. The popup must not close by itself then.</summary>
    bool isPaying;

    static RefillManager.RefillDTO? Refill => RefillManager.instance.GetRefill(CurrencyId.Ingredients);

    /// <summary>
    /// True if the player has so many supplies that there is no refill to wait for. This is calculated from the current
    /// balance, because the refill's own status is only updated once a second.
    /// </summary>
    static bool HasEnough => Refill?.LeftValue <= 0;

    public override bool SellsForMoney => true;

    protected override void Created()
    {
        Object.Add(
            new HudBalanceOverriderSupplies
            {
                normalOverrider = Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.Gems, CurrencyId.Ingredients)),
                specialOverrider = Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.Ingredients)),
            }
        );
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        Object
            .Popup(720)
            .Ribbon("supplies_title")
            .Close(() => OnClick("close"))
            .DeclineButton("supplies_wait_here", () => OnClick("close"))
            .Text($" ", 22)
            .Get(out title_txt)
            .Row(AddPacks, spacing: 16)
            .Row(row => row.Spring().Text("supplies_wait", 20).TimeLeft("").Get(out timer_txt).Spring(), spacing: 20);
        RefillManager.instance.onTick += OnTick;
        if (HasEnough)
        {
            ByeBye();
            return;
        }
        OnTick();
        Enter();
    }

    void AddPacks(Box row)
    {
        if (GameConfig.ThresholdActivePurchaseSupplies())
            foreach (var pid in products[Tracking.instance.GetRemoteValue("iap_supplies_pack_type") == "0" ? 0 : 1])
                AddProduct(row, PurchaseManager.instance.FindItem(pid));
        else
            for (var i = 0; i < SuppliesPacksRefill.All.Length; i++)
                AddPack(row, SuppliesPacksRefill.All[i], i + 1);
    }

    void AddPack(Box row, SuppliesPacksRefill pack, int index)
    {
        Label price_txt = null!;
        row.Card(
            card =>
                card.Picture(pack.IsFreeTime ? "ingredients-endless" : "ingredients", PictureSize)
                    .Text($"{pack.Amount}", 24)
                    .Button(
                        $"{pack.price}",
                        () => ShopPack(index, pack, price_txt),
                        Tone.Green,
                        "gem",
                        height: 60,
                        width: PriceWidth
                    )
                    .Named($"pack {index}")
                    .Get(out price_txt),
            isChosen: pack.IsFreeTime
        );
    }

    void ShopPack(int index, SuppliesPacksRefill pack, Label price_txt) =>
        Checkout.Sell(
            $"Supplies Pack {index} (gems)",
            TrackingAnalManager.SINK_SOFT_IAP,
            new Price(pack.Price, price_txt),
            () => PopupClaimPrize.CreateSequence(pack.ToPrize(), () => OnPurchaseIAP(true, ""))
        );

    /// <param name="offer">The product, or null if the store doesn't have it. Its place then stays empty.</param>
    void AddProduct(Box row, PurchaseManager.ItemDTO? offer)
    {
        if (offer is null or { IsExiled: true })
            return;
        offer.Tick();
        var time = offer.refills is [var refill, ..]
            ? BalanceManager.instance.GetUnlimitedRefill(refill)?.titleUnit
            : null;
        row.Card(
            card =>
            {
                card.Picture(offer.icon_id, PictureSize).Text($"{time ?? $"+{Numbers.Format(offer.Amount)}"}", 24);
                if (offer.VisualOffer > 0)
                    card.Text($"+{Numbers.Percent(offer.VisualOffer)}", 18);
                if (offer.CanClaim)
                    card.Button($"{offer.PriceStamp}", () => ShopPack(offer), Tone.Green, height: 60, width: PriceWidth)
                        .Named(offer.pid);
                else
                    card.TimeLeft(LocalizationManager.instance.GetTimeShort(offer.GetETA()), width: PriceWidth);
            },
            isChosen: time is not null
        );
    }

    void ShopPack(PurchaseManager.ItemDTO offer)
    {
        if (!offer.CanClaim)
            return;
        isPaying = true;
        PurchaseManager.instance.BuyProductID(offer.pid, "ShopPurchases", OnPurchaseIAP);
    }

    /// <summary>Closes the popup after a purchase.</summary>
    void OnPurchaseIAP(bool success, string id)
    {
        if (Object.IsDestroyed)
            return;
        isPaying = false;
        if (success)
            Exit();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (RefillManager.Exists)
            RefillManager.instance.onTick -= OnTick;
    }

    void OnTick()
    {
        if (isPaying || Refill is not { } refill || GetState() is EXITING or EXITED)
            return;
        if (HasEnough)
        {
            Exit();
            return;
        }
        timer_txt.Show(TimeUtils.GetNiceTimeMS(refill.LeftTime), isLow: false);
        var amount = Numbers.Format(BalanceManager.instance.GetCurrency(CurrencyId.Ingredients));
        LocalizationManager.instance.LocalizeText(
            title_txt,
            "supplies_left",
            uppercase: false,
            new LocalizationReplaceDTO("[0]", amount)
        );
    }
}

/// <summary>Hides the gems if the supplies are sold for money, because the player can't pay with gems then.</summary>
public sealed class HudBalanceOverriderSupplies : HudBalanceOverriderController
{
    public override bool CheckAviable() => GameConfig.ThresholdActivePurchaseSupplies();
}
