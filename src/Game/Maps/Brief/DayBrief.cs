namespace Kettlorum.Game.Maps;

/// <summary>What a day asks for, before it begins. While its price flies into the button, the curtain falls.</summary>
public abstract class DayBrief : UiPopup
{
    const int MostFlying = 10;

    /// <summary>Seconds until the curtain falls: by then the button has been felt.</summary>
    const float PressSeconds = .15f;

    string temp_click_id = "";

    SceneObject Play_Button = null!;

    /// <summary>The label on which the player reads the price.</summary>
    private protected Label txt_play_consume { get; private set; } = null!;

    private protected abstract CurrencySTO Fee { get; }

    /// <summary>False when the player has not enough. Then he was told.</summary>
    private protected abstract bool Pay();

    /// <summary>The day is paid, and begins. The popup goes with the map.</summary>
    private protected abstract void Play();

    /// <summary>Hangs the price on the button.</summary>
    private protected void Tag(SceneObject play)
    {
        Play_Button = play;
        var tag = play.Nine("price-tag", 100, 46, 158, 30).Object;
        tag.Turn = 8;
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

    /// <summary>Lets the price fly from the bar into the button.</summary>
    void FlyPrice()
    {
        Play_Button.Bump();
        if (DayFee.IsFree(Fee.currency_id))
            return;
        var target = Play_Button.WorldPosition;
        for (var i = Math.Clamp((int)Fee.value, 1, MostFlying) - 1; i >= 0; i--)
        {
            var purse = HudBalanceMesh.instance.GetIcoPosition(Fee.currency_id);
            var one = SceneObject.Build(
                "price",
                one =>
                    one.Picture(CurrencyIcons.Of(Fee.currency_id), 42).Need<Sprite>().SortOrder = InterfaceOrder.Flying,
                at: purse
            );
            one.FlyTo(target, i).Then(() => Play_Button.Bump());
        }
    }

    /// <summary>The shop covers the map; the day has to be chosen again.</summary>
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
            Follow(temp_click_id);
        ByeBye();
    }

    /// <summary>Follows another button, which leads somewhere else.</summary>
    private protected virtual void Follow(string id) { }
}
