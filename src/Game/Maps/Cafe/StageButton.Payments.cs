using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Game.Maps;

/// <remarks>
/// Adds purchases: the cafe itself, and skipping the time that builders or decorators still need. The player always has
/// to confirm them.
/// </remarks>
public sealed partial class StageButton
{
    const string MapSink = TrackingAnalManager.SINK_OPENING;
    const string DecorationSink = TrackingAnalManager.SINK_DECORATION_ACCEL;

    /// <summary>The text that explains why the cafe can't be bought now, or null if it can.</summary>
    internal Words? Lock
    {
        get
        {
            if (!HasKitchen)
                return new("cafe_opens_later");
            if (OpensByKey)
                return Valentine.HasReceivedKey ? null : new("info_coffee_shop_lock_val26");
            return stage.cant_unlock_msg is { } text ? new(text, stage.replace_unlock_msg) : null;
        }
    }

    /// <summary>
    /// True if the cafe can be opened with the golden key from February's event. In that case, the player doesn't need
    /// any stars.
    /// </summary>
    internal bool OpensByKey => Valentine26EventManager.IsValentineStage(stage_id) && Valentine.IsActiveEvent();

    static Valentine26EventManager Valentine => Valentine26EventManager.instance;

    /// <summary>
    /// How many stars the player must have before the cafe can be bought. 0 if they have enough, or if none are needed.
    /// </summary>
    internal int StarsToWin
    {
        get
        {
            var asksForStars =
                HasKitchen
                && GameConfig.HasConditionalStarUnlock(stage_id)
                && !GameConfig.CompleteConditionalStarUnlock(stage_id);
            return asksForStars ? GameConfig.ConditionalStarUnlock(stage_id) : 0;
        }
    }

    internal CurrencySTO Price => stage.unlock_price;

    /// <summary>True if the cafe can be bought now and the player can afford it.</summary>
    internal bool CanBePaid =>
        status == StageStatus.Closed
        && Lock is null
        && GenderManager.instance.HasGender
        && (
            IsForStars(out var stars)
                ? LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true) >= stars
                : BalanceManager.instance.CanAffordCurrency(Price)
        );

    /// <summary>
    /// Returns true if the price of the cafe is a number of stars. The player must have won that many, but doesn't
    /// spend them.
    /// </summary>
    internal bool IsForStars(out int stars) =>
        ui_stage_button.Unlock_By_Stars(stage, out stars)
        && !OpensByKey
        && Price.currency_id != CurrencyId.StageVoucher;

    /// <summary>
    /// True if the game contains the cafe's playable content. Otherwise, the cafe can't be bought yet.
    /// </summary>
    bool HasKitchen => DLCManager.instance.GetDLC2(stage_id) is not null;

    /// <summary>
    /// The price for finishing the construction immediately. It falls as the remaining time gets shorter.
    /// </summary>
    CurrencySTO BuildingPrice => stage.accel_price with { value = ui_stage_button.BuildingPriceDynamically() };

    /// <summary>
    /// Called by the button below the cafe. It also works while a guide is shown, because the guide may point at it.
    /// </summary>
    public void OnClick()
    {
        if (IsBusy || !PopupManager.instance.TryClick())
            return;
        switch (status)
        {
            case StageStatus.Closed when Lock is null:
                GuideManager.instance.HideGuide(GuideManager.GuideId.MapBuy);
                ConfirmPurchase(
                    stage.unlock_price,
                    stage.unlock_price,
                    "confirm_buy_caption",
                    MapSink,
                    Buy,
                    IsOpenAtOnce(stage.unlock_price) ? 0 : stage.unlock_cooldown
                );
                break;
            case StageStatus.Building:
                ConfirmPurchase(
                    BuildingPrice,
                    stage.accel_price,
                    "confirm_accel_caption",
                    MapSink,
                    PayToFinishBuilding
                );
                break;
            case StageStatus.Refurbising:
                ConfirmPurchase(
                    stage.accel_refurbish_price,
                    stage.accel_refurbish_price,
                    "confirm_accel_caption",
                    DecorationSink,
                    PayToFinishDecorating
                );
                break;
        }
    }

    /// <param name="price">The price that the player has to confirm.</param>
    /// <param name="missing">
    /// If the player can't afford <paramref name="price"/>, the shop opens and offers currency for this amount.
    /// </param>
    /// <param name="caption">The question that the player has to answer.</param>
    /// <param name="sink">The analytics tag for what the currency is spent on.</param>
    /// <param name="pay">Called when the player has confirmed.</param>
    /// <param name="waitSeconds">Seconds until the purchase is finished, such as the construction time.</param>
    void ConfirmPurchase(
        CurrencySTO price,
        CurrencySTO missing,
        Words caption,
        string sink,
        Action<CurrencySTO> pay,
        int waitSeconds = 0
    )
    {
        if (BalanceManager.instance.CanAffordCurrency(price))
            PopupManager.instance.ShowPopup<PopupConfirmSpend>(
                PopupId.ConfirmSpend,
                popup =>
                {
                    popup.Title = $"{stage.GetNameLocalized()}";
                    popup.DeliveryTime = TimeSpan.FromSeconds(waitSeconds);
                    popup.SetData(price.currency_id, price.value, caption, () => pay(price), null);
                }
            );
        else
            MallerManager.instance.ShowMallerMenu($"{stage_id}", sink, [new(missing, ui_stage_button.txt_price)]);
    }

    /// <summary>
    /// Returns true if the cafe opens immediately, without construction time. That's the case with a voucher and with
    /// the VIP pass.
    /// </summary>
    static bool IsOpenAtOnce(CurrencySTO price) =>
        price.currency_id == CurrencyId.StageVoucher || GameConfig.InstantOpenCafe();

    void Buy(CurrencySTO price) =>
        Sell(
            price,
            MapSink,
            StageStatus.Closed,
            () =>
            {
                if (price.currency_id == CurrencyId.KeyVal26)
                    Valentine.HasUsedKey = true;
                if (IsOpenAtOnce(price))
                    stage.Accelerate();
                else
                    stage.Build();
            }
        );

    void PayToFinishBuilding(CurrencySTO confirmedPrice)
    {
        // The price may have fallen while the player was deciding.
        var price = confirmedPrice with
        {
            value = Math.Min(confirmedPrice.value, BuildingPrice.value),
        };
        Sell(price, MapSink, StageStatus.Building, stage.Accelerate, reported: stage.accel_price);
    }

    void PayToFinishDecorating(CurrencySTO price) =>
        Sell(price, DecorationSink, StageStatus.Refurbising, stage.AccelerateRefurbish);

    /// <param name="price">The price that the player has confirmed.</param>
    /// <param name="sink">The analytics tag for what the currency is spent on.</param>
    /// <param name="expected">
    /// The state that the cafe must still have, or else nothing is sold. While the player was deciding, the
    /// construction may have finished, or the cafe may have been given to them.
    /// </param>
    /// <param name="give">Gives the player what they have paid for.</param>
    /// <param name="reported">The price to report to analytics, if it's different from the one paid.</param>
    void Sell(CurrencySTO price, string sink, StageStatus expected, Action give, CurrencySTO? reported = null)
    {
        // The usual particles of a payment are left out for the golden key, which flies to the door of the cafe
        // instead.
        var isKey = price.currency_id == CurrencyId.KeyVal26;
        var payment = new Price(price)
        {
            ParticleOrigin = Object.WorldPosition,
            IsSilent = isKey,
            ReportedAmounts = reported is { } amount ? [amount] : null,
        };
        if (stage.GetStatus != expected || !Checkout.Sell($"{stage_id}", sink, payment, give))
            return;
        UpdateTime();
        if (isKey)
            TurnKey();
        else
            NotificationManager.instance.PushCafeOpenedNotification();
    }

    void TurnKey()
    {
        const float FlySeconds = .5f;
        var icon = HudBalanceMesh.instance.GetIcoPosition(CurrencyId.KeyVal26, force_visible: true);
        ParticleRewardManager.instance.EmitFake(CurrencyId.KeyVal26, icon, Object.WorldPosition);
        AfterReal(FlySeconds, static () => SoundManager.instance.PlayFx("padlock-unlock"));
    }

    /// <summary>Opens a cafe if the player has won enough stars. The stars aren't spent.</summary>
    public void OnClickStars()
    {
        if (
            IsBusy
            || status != StageStatus.Closed
            || Lock is not null
            || !ui_stage_button.Unlock_By_Stars(stage, out var stars)
        )
            return;
        if (LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true) < stars)
            return;
        if (GameConfig.InstantOpenCafe())
        {
            stage.Accelerate();
            SoundManager.instance.PlayFx("ui-buy");
        }
        else
            stage.Build();
        UpdateTime();
    }
}
