namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Sells two tickets for the road: the basic one for coins, and the golden one, which opens both rows of gifts, for
/// money in the store.
/// </summary>
public sealed class PopupGoldenPassFoodtruck : UiDialog
{
    const string Basic = "Basic Road (coins)";
    const string Golden = "Golden Road ($$$)";
    const float TicketWidth = 314;

    /// <summary>Called once, when a ticket has been bought.</summary>
    public Action? onPurchasePack;

    /// <summary>The price of the basic ticket. Null if the player owns it.</summary>
    Label? price;

    Label timeLabel = null!;

    /// <summary>The golden ticket, or null if the store doesn't sell it.</summary>
    static PurchaseManager.ItemDTO? GoldenTicket =>
        PurchaseManager.instance.FindItem(GameConfigFoodtruck.PID_GOLDEN_PASS_PACK_V8) is { IsExiled: false } item
            ? item
            : null;

    public override bool SellsForMoney => true;

    protected override void Created()
    {
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.Coins));
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        PurchaseManager.onPurchaseIAPSuccess += OnPurchaseIAPSuccess;
        RealTimer.instance.onTick += OnTick;
        Object
            .Popup(GoldenTicket is null ? 520 : 790)
            .Ribbon("ftr_pass_title")
            .Close(() => OnClick("close"))
            .Text("ftr_pass_caption", 20)
            .Text(TimeLeft, 17)
            .Get(out timeLabel!)
            .Row(
                row =>
                {
                    Ticket(
                        row,
                        "free",
                        "ftr_pass_basic",
                        "ftr_pass_basic_desc",
                        ["truck-coin", "truck-fuel", "gem", "capsule"],
                        GameConfigFoodtruck.FREE_ROAD_PASS_ID,
                        buy =>
                            buy.Button(
                                    $"{GameConfigFoodtruck.GetFreePassPrice().value:N0}",
                                    BuyBasic,
                                    Tone.Green,
                                    "coin",
                                    58,
                                    220
                                )
                                .Named("buy-basic")
                                .Get(out price)
                    );
                    if (GoldenTicket is { } item)
                        Ticket(
                            row,
                            "gold",
                            "ftr_pass_gold",
                            new("ftr_pass_gold_desc", ("[0]", $"{item.Amount}")),
                            ["gem", "capsule", "power-any", "spice-jar"],
                            GameConfigFoodtruck.GOLDEN_ROAD_PASS_ID,
                            buy =>
                                buy.Button($"{item.PriceStamp}", BuyGolden, Tone.Green, height: 58, width: 220)
                                    .Named("buy-golden")
                        );
                },
                spacing: 40
            );
        SoundManager.instance.PlayFx("ui-popup-open");
        Enter();
    }

    static Words TimeLeft =>
        new(
            "ftr_pass_until",
            ("[0]", $"{LocalizationManager.instance.GetTimeShort(FoodtruckTimerEventController.instance.LeftTime)}")
        );

    /// <summary>Closes the popup if the race has ended, but not while the player is paying.</summary>
    void OnTick()
    {
        timeLabel.Words = TimeLeft;
        if (GetState() == ENTERED && cg.Interactable)
            CloseIfOver();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        PurchaseManager.onPurchaseIAPSuccess -= OnPurchaseIAPSuccess;
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnTick;
    }

    static void Ticket(
        Box row,
        string art,
        Words name,
        Words description,
        string[] gifts,
        string track,
        Action<Box> price
    ) =>
        row.Column(
            column =>
            {
                column.Piece(
                    name.Name,
                    TicketWidth,
                    168,
                    ticket =>
                    {
                        ticket.Picture($"interface/truck/ticket-{art}", TicketWidth);
                        ticket.Display(name, 25, -42, 34).Fit(200);
                        var line = ticket.Line(10);
                        line.Position = new(-42, -16);
                        foreach (var gift in gifts)
                            line.Picture(gift, 38);
                        var days = ticket.Display("ftr_pass_days", 19, 108);
                        days.Object.Rotation = -90;
                    }
                );
                // The descriptions of both tickets get the same height, so that the buttons below them are level.
                column.Piece("about", 290, 68, place => place.Read(description, 18).FitInto(place.Size));
                if (FoodtruckAwardController.instance.GetIsUnlocked(track))
                    column.Row(
                        static owned => owned.Picture("interface/kit/check", 34).Text("ftr_pass_owned", 22),
                        height: 58
                    );
                else
                    price(column);
            },
            spacing: 12
        );

    /// <summary>
    /// Returns true if the race has ended while the player was reading, and closes the popup so that they can't buy a
    /// ticket for it.
    /// </summary>
    bool CloseIfOver()
    {
        if (!ScreenLevelMapFoodtruck.instance.MapWorld.ShowFinishIfOver())
            return false;
        Exit();
        return true;
    }

    void BuyBasic()
    {
        if (CloseIfOver())
            return;
        if (
            !Checkout.Sell(
                Basic,
                TrackingAnalManager.FOODTRUCK,
                new Price(GameConfigFoodtruck.GetFreePassPrice(), price),
                static () => RewardTrackUIManager.UnlockTrack(GameConfigFoodtruck.FREE_ROAD_PASS_ID)
            )
        )
            return;
        PurchaseSucess();
        Exit();
    }

    /// <summary>
    /// Starts the purchase of the golden ticket. The rows are opened when the store delivers it, not here, because this
    /// popup may be closed by then.
    /// </summary>
    void BuyGolden()
    {
        if (CloseIfOver())
            return;
        cg.Interactable = false;
        SoundManager.instance.PlayFx("ui-click");
        PurchaseManager.instance.BuyProductID(GameConfigFoodtruck.PID_GOLDEN_PASS_PACK_V8, "", OnPurchaseIAP);
    }

    void OnPurchaseIAP(bool success, string product_id)
    {
        cg.Interactable = true;
        if (!success)
            return;
        TrackingAnalManager.Instance.RegisterSpendVC(Golden, [], TrackingAnalManager.FOODTRUCK);
        PurchaseSucess();
        Exit();
    }

    void PurchaseSucess()
    {
        var callback = onPurchasePack;
        onPurchasePack = null;
        callback?.Invoke();
    }

    static void OnPurchaseIAPSuccess(string pid) => SoundManager.instance.PlayFx("coin-cash");
}
