using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Game.Maps;

/// <remarks>
/// Buying the cafe, and not waiting for the builders. The player is asked first.
/// </remarks>
public sealed partial class StageButton
{
    const string MapSink = TrackingAnalManager.SINK_OPENING;
    const string DecorationSink = TrackingAnalManager.SINK_DECORATION_ACCEL;

    /// <summary>Why nobody can buy it now, in words; null when he can.</summary>
    internal Words? Lock =>
        !HasKitchen ? new("cafe_opens_later")
        : OpensByKey
            ? Valentine.HasReceivedKey ? null
                : new("info_coffee_shop_lock_val26")
        : stage.cant_unlock_msg is { } text ? new(text, stage.replace_unlock_msg)
        : null;

    /// <summary>Whoever has February's golden key needs no stars.</summary>
    internal bool OpensByKey => Valentine26EventManager.IsValentineStage(stage_id) && Valentine.IsActiveEvent();

    static Valentine26EventManager Valentine => Valentine26EventManager.instance;

    /// <summary>Stars without which it cannot be bought; 0 when there are enough, or when it asks for none.</summary>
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

    /// <summary>Whether the player need only say yes.</summary>
    internal bool CanBePaid =>
        status == StageStatus.Closed
        && Lock is null
        && GenderManager.instance.HasGender
        && (
            IsForStars(out var stars)
                ? LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true) >= stars
                : BalanceManager.instance.CanAffordCurrency(Price)
        );

    /// <summary>It opens for those who have won so many, and takes none of them.</summary>
    internal bool IsForStars(out int stars) =>
        ui_stage_button.Unlock_By_Stars(stage, out stars)
        && !OpensByKey
        && Price.currency_id != CurrencyId.StageVoucher;

    /// <summary>A cafe that cannot be played must not cost anything.</summary>
    bool HasKitchen => DLCManager.instance.GetDLC2(stage_id) is not null;

    /// <summary>Falls with the time that is left.</summary>
    CurrencySTO BuildingPrice => stage.accel_price with { value = ui_stage_button.BuildingPriceDynamically() };

    /// <summary>The button below the cafe. A guide may point at it, so it can be pressed while there is one.</summary>
    public void OnClick()
    {
        if (IsBusy || !PopupManager.instance.TryClick())
            return;
        switch (status)
        {
            case StageStatus.Closed when Lock is null:
                GuideManager.instance.HideGuide(GuideManager.GuideId.MapBuy);
                Ask(
                    stage.unlock_price,
                    stage.unlock_price,
                    "confirm_buy_caption",
                    MapSink,
                    Buy,
                    IsOpenAtOnce(stage.unlock_price) ? 0 : stage.unlock_cooldown
                );
                break;
            case StageStatus.Building:
                Ask(BuildingPrice, stage.accel_price, "confirm_accel_caption", MapSink, HurryBuilders);
                break;
            case StageStatus.Refurbising:
                Ask(
                    stage.accel_refurbish_price,
                    stage.accel_refurbish_price,
                    "confirm_accel_caption",
                    DecorationSink,
                    HurryDecorators
                );
                break;
        }
    }

    /// <param name="price">What he pays.</param>
    /// <param name="missing">What the player is told to find when he has too little.</param>
    /// <param name="caption">What he is asked.</param>
    /// <param name="sink">For the books.</param>
    /// <param name="pay">When he says yes.</param>
    /// <param name="waitSeconds">How long it then takes.</param>
    void Ask(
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
                    popup.Wait = TimeSpan.FromSeconds(waitSeconds);
                    popup.SetData(price.currency_id, price.value, caption, () => pay(price), null);
                }
            );
        else
            MallerManager.instance.ShowMallerMenu($"{stage_id}", sink, [new(missing, ui_stage_button.txt_price)]);
    }

    /// <summary>A voucher buys the builders' time as well.</summary>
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

    void HurryBuilders(CurrencySTO asked)
    {
        // It has become cheaper while the player was thinking.
        var price = asked with
        {
            value = Math.Min(asked.value, BuildingPrice.value),
        };
        Sell(price, MapSink, StageStatus.Building, stage.Accelerate, reported: stage.accel_price);
    }

    void HurryDecorators(CurrencySTO price) =>
        Sell(price, DecorationSink, StageStatus.Refurbising, stage.AccelerateRefurbish);

    /// <param name="price">What the player has agreed to.</param>
    /// <param name="sink">For the books.</param>
    /// <param name="expected">While he was asked, the cafe may have been finished, or given to him as a present: then there is nothing to pay for.</param>
    /// <param name="give">What he gets.</param>
    /// <param name="reported">What the books are told, if not the price.</param>
    void Sell(CurrencySTO price, string sink, StageStatus expected, Action give, CurrencySTO? reported = null)
    {
        // A key is no money: it flies into the door.
        var isKey = price.currency_id == CurrencyId.KeyVal26;
        var payment = new Price(price)
        {
            From = Object.WorldPosition,
            IsSilent = isKey,
            Reported = reported is { } sum ? [sum] : null,
        };
        if (stage.GetStatus != expected || !Till.Sell($"{stage_id}", sink, payment, give))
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
        var purse = HudBalanceMesh.instance.GetIcoPosition(CurrencyId.KeyVal26, force_visible: true);
        ParticleRewardManager.instance.EmitFake(CurrencyId.KeyVal26, purse, Object.WorldPosition);
        AfterReal(FlySeconds, static () => SoundManager.instance.PlayFx("padlock-unlock"));
    }

    /// <summary>Some cafes open for those who have won enough stars, and keep them.</summary>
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
            stage.Accelerate();
        else
            stage.Build();
        UpdateTime();
    }
}
