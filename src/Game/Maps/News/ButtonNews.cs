namespace Kettlorum.Game.Maps;

/// <summary>The button that opens the newspaper. A badge appears on it while there are unread articles.</summary>
public sealed class ButtonNews : Component
{
    EventSign sign = null!; // Set in Created.

    protected override void Created() => sign = Object.Add(new EventSign(Object, "news", "news", OnClick, order: 6));

    protected override void Started()
    {
        PopupManager.instance.onStateEnter += OnPopupStateEnter;
        UpdateAlert();
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists)
            PopupManager.instance.onStateEnter -= OnPopupStateEnter;
    }

    void OnPopupStateEnter(PopupId popup_id, string state)
    {
        if (popup_id == PopupId.Billboard && state == UiPopup.EXITED)
            UpdateAlert();
    }

    /// <summary>
    /// Shows the badge if there are unread articles. On the very first visit to the map it stays hidden, because a hand
    /// leads the player to their cafe.
    /// </summary>
    void UpdateAlert() => sign.IsAlert = BillboardManager.instance.HasUnread && LevelManager.instance.GetBestDay() > 1;

    static void OnClick()
    {
        if (!PopupManager.instance.TryClick())
            return;
        SoundManager.instance.PlayFx("ui-click");
        PopupManager.instance.ShowPopup(PopupId.Billboard);
    }
}

/// <summary>
/// The button with February's golden key, visible while the player can get or use the key. Before they have it, this
/// opens the article about it; afterwards, it leads to a cafe that the key opens.
/// </summary>
public sealed class ButtonVal26Mod : Component, ButtonBubbleSwitcher.IButtonBubble
{
    const int FromDay = 40;
    const float MessageSeconds = 3.5f;

    protected override void Created()
    {
        var sign = Object.Add(new EventSign(Object, "golden-key", "golden key", OnClick, order: 3));
        sign.IsAlert = LevelManager.instance.GetStage(StageId.Usa)?.DayBest > FromDay;
        Valentine26EventManager.instance.onKeyUsed += Show;
        Show();
    }

    protected override void Destroyed()
    {
        if (Valentine26EventManager.Exists)
            Valentine26EventManager.instance.onKeyUsed -= Show;
    }

    public bool CanShow() => Valentine26EventManager.instance.IsActiveEvent();

    void Show() => Object.Active = CanShow();

    static StageButton? ClosedCafe =>
        ScreenStageMap.instance.MapWorld.stage_scroll.Stage_Buttons.FirstOrDefault(static cafe =>
            cafe.OpensByKey && LevelManager.instance.GetStage(cafe.stage_id)?.IsClosed() == true
        );

    static void OnClick()
    {
        if (!PopupManager.instance.TryClick())
            return;
        SoundManager.instance.PlayFx("ui-click");
        var valentine = Valentine26EventManager.instance;
        if (valentine.HasReceivedKey && ClosedCafe is { } closedCafe)
        {
            ScreenStageMap.instance.MapWorld.ShowRestaurant(closedCafe.stage_id, null);
            if (TimerEventManager.instance.GetETA(valentine.specialEvent_timer_id) < YearlySeason.LastDays)
                LoadingManager.instance.ShowToast("key_last_days", MessageSeconds);
        }
        else
            PopupManager.instance.ShowPopup<PopupBillboard>(
                PopupId.Billboard,
                static paper => paper.billContainer.SelectBill("VAL26")
            );
    }
}
