namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// The main button of the road. Players who don't have a ticket can buy one with it. For all others, it starts the next
/// day.
/// </summary>
public sealed class GoldenPassFoodtruckButton : OnePerScene<GoldenPassFoodtruckButton>
{
    const float ArrowSeconds = 1;
    const float GiftSeconds = .5f;

    SceneObject buy_content = null!;
    SceneObject arrow = null!;
    ButtonPlayFoodtruck play_content = null!;

    /// <summary>True if a ticket was bought, but the road's signs still show their padlocks.</summary>
    bool successPurchase;

    static bool IsOnTour => FoodtruckEventController.instance.HasRemoteEventConfig();

    protected override void Created()
    {
        Object
            .Box()
            .Next("ftr_road_open", OpenPopupGoldenPass, icon: "golden-key", height: 66)
            .Named("open-road")
            .Get(out SceneObject buy)
            .At(0, 0);
        buy_content = buy;
        arrow = buy.Picture("interface/kit/hand", 58, buy.Size.X / 2 + 8, -16);
        arrow.Active = false;
        play_content = Object.AddChild("play-content").Add(new ButtonPlayFoodtruck());
    }

    protected override void Started() => CheckActive();

    void CheckActive()
    {
        var isOpen = RewardTrackUIManager.instance.IsUnlocked();
        buy_content.Active = IsOnTour && !isOpen;
        play_content.Object.Active = IsOnTour && isOpen && !LevelManagerFoodtruck.instance.isComplete;
        if (buy_content.Active)
            After(ArrowSeconds, () => arrow.Active = true);
    }

    /// <summary>Opens the popup that sells tickets. There is no other way to get one.</summary>
    public void OpenPopupGoldenPass()
    {
        if (!IsOnTour || ScreenLevelMapFoodtruck.instance.MapWorld.ShowFinishIfOver())
            return;
        if (!ConnectionManager.instance.IsConnected)
        {
            ConnectionManager.instance.ShowLostConnection();
            return;
        }
        LoadingManager.instance.ShowLoading();
        // Without a connection to the store, the ticket for coins is still available.
        PurchaseManager.instance.OpenIAP(_ =>
        {
            LoadingManager.instance.HideLoading();
            PopupManager.instance.ShowPopup(
                PopupId.GoldenRoadFoodtruck,
                popup =>
                {
                    if (popup?.Get<PopupGoldenPassFoodtruck>() is not { } tickets)
                        return;
                    tickets.OnCloseEvent += UnLock;
                    tickets.onPurchasePack += () => successPurchase = true;
                }
            );
        });
    }

    /// <summary>Called when the ticket's popup has closed. Removes the padlocks from the signs.</summary>
    void UnLock()
    {
        if (!successPurchase)
            return;
        successPurchase = false;
        var rows = RewardTrackUIManager.instance;
        rows.UnlockTrackAnim(GameConfigFoodtruck.FREE_ROAD_PASS_ID);
        rows.UnlockTrackAnim(GameConfigFoodtruck.GOLDEN_ROAD_PASS_ID);
        CheckActive();
        // Hands out the gifts of days that were won before the ticket was bought.
        AfterReal(
            GiftSeconds,
            () =>
            {
                // If the ticket was delivered late, the code that showed it may already be handing out the gifts.
                if (PopupManager.instance.AllCurrentPopups.Count == 0)
                    rows.ClaimAllInProgressAll(null);
            }
        );
    }

    /// <summary>Called when the store has delivered a ticket that was paid for earlier.</summary>
    public void ForceUnlockView()
    {
        if (successPurchase || PopupManager.instance.GetShowPopup<PopupGoldenPassFoodtruck>() is not null)
            return;
        successPurchase = true;
        PopupManager.instance.onStateEnter += OnStateEnter;
    }

    void OnStateEnter(PopupId popupId, string state)
    {
        if (popupId != PopupId.ClaimPrize || state != UiPopup.EXITED)
            return;
        PopupManager.instance.onStateEnter -= OnStateEnter;
        UnLock();
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists)
            PopupManager.instance.onStateEnter -= OnStateEnter;
    }
}

/// <summary>
/// Starts the latest day that the player has reached. This needs a connection, because every day is reported to the
/// race.
/// </summary>
public sealed class ButtonPlayFoodtruck : Component
{
    Button button_play = null!;
    SceneObject info_game = null!;

    protected override void Created()
    {
        var day = LevelManagerFoodtruck.instance.DayBest;
        Object
            .Box()
            .Next(new("ftr_road_play", ("[0]", $"{day}")), OnClick, height: 72, width: 240)
            .Named("play-day")
            .Get(out button_play)
            .At(0, 0)
            .Info(static words => words.Display("ftr_offline", 17))
            .Get(out info_game)
            .At(150, 0);
        StatusInternet(ConnectionManager.instance.IsConnected);
        ConnectionManager.instance.OnConnectionStatusChanged += StatusInternet;
    }

    protected override void Destroyed()
    {
        if (ConnectionManager.Exists)
            ConnectionManager.instance.OnConnectionStatusChanged -= StatusInternet;
    }

    void StatusInternet(bool isOnline)
    {
        button_play.Interactable = isOnline;
        info_game.Active = !isOnline;
    }

    void OnClick()
    {
        if (!PopupManager.instance.TryClick())
            return;
        if (!ConnectionManager.instance.IsConnected)
        {
            ConnectionManager.instance.ShowLostConnection();
            return;
        }
        ScreenLevelMapFoodtruck.instance.MapWorld.SelectLevel(LevelManagerFoodtruck.instance.DayBest);
        SoundManager.instance.PlayFx("ui-click");
    }
}
