namespace Kettlorum.Game.Maps;

/// <summary>
/// The base class of popups that describe a day before it starts. Their button charges the player and starts the day:
/// the price flies into the button as icons, then the curtain closes.
/// </summary>
public abstract class DayBrief : UiPopup
{
    const int MaxFlyingIcons = 10;

    /// <summary>
    /// Seconds from the press until the scene starts to change, so that the player sees the button react.
    /// </summary>
    const float PressSeconds = .15f;

    string temp_click_id = "";

    SceneObject Play_Button = null!;

    /// <summary>The label that shows the price.</summary>
    private protected Label txt_play_consume { get; private set; } = null!;

    private protected abstract CurrencySTO Fee { get; }

    /// <summary>Charges the player for the day. If they can't afford it, tells them so and returns false.</summary>
    private protected abstract bool Pay();

    /// <summary>Starts the day, after it has been paid for. The popup disappears together with the map.</summary>
    private protected abstract void Play();

    /// <summary>Attaches a tag with the price to the button.</summary>
    private protected void Tag(SceneObject play)
    {
        Play_Button = play;
        var tag = play.Nine("price-tag", width: 100, height: 46, x: 158, y: 30).Object;
        tag.Rotation = 8;
        tag.Picture(CurrencyIcons.Of(Fee.currency_id), 34, -10, 2);
        txt_play_consume = tag.Read("", 20, 24, 2);
        txt_play_consume.Object.Add(new DayFee.Tag(txt_play_consume, () => Fee));
    }

    public override void OnClick(string id)
    {
        temp_click_id = id;
        if (id == "play")
            TryToPlay();
        else
        {
            SoundManager.instance.PlayFx("ui-click");
            Exit();
        }
    }

    void TryToPlay()
    {
        if (!Pay())
            return;
        cg.Interactable = false;
        SoundManager.instance.PlayFx("ui-play");
        FlyPrice();
        AfterReal(PressSeconds, Play);
    }

    /// <summary>Shows what the player pays: baskets, for example, fly from the currency bar into the button.</summary>
    void FlyPrice()
    {
        Play_Button.Bump();
        if (DayFee.IsFree(Fee.currency_id))
            return;
        var target = Play_Button.WorldPosition;
        for (var i = Math.Clamp((int)Fee.value, 1, MaxFlyingIcons) - 1; i >= 0; i--)
        {
            var from = HudBalanceMesh.instance.GetIcoPosition(Fee.currency_id);
            var flyingIcon = SceneObject.Build(
                "price",
                flyingIcon =>
                    flyingIcon.Picture(CurrencyIcons.Of(Fee.currency_id), 42).GetRequired<Sprite>().SortOrder =
                        InterfaceOrder.Flying,
                at: from
            );
            flyingIcon.FlyTo(target, i).Then(() => Play_Button.Bump());
        }
    }

    /// <summary>
    /// Closes the popup when a shop opens over the map. After leaving the shop, the player has to choose the day again.
    /// </summary>
    protected override void OnPopupStateEnter(PopupId popup_id, string state)
    {
        base.OnPopupStateEnter(popup_id, state);
        if (state == ENTERING && popup_id is PopupId.Shop or PopupId.RewardSupplies or PopupId.PopupRewardGems)
            Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED)
            return;
        if (temp_click_id != "play")
            OnClosedWithoutPlaying(temp_click_id);
        ByeBye();
    }

    /// <summary>Called after the popup has closed without starting the day.</summary>
    /// <param name="id">The id of the button that closed the popup.</param>
    private protected virtual void OnClosedWithoutPlaying(string id) { }
}
