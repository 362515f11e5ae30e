namespace Kettlorum.Game;

/// <summary>What a day on the road asks for and costs, before it begins. Hearts fly into the button.</summary>
public sealed class PopupBriefFoodtruck : UiPopup
{
    const int MostFlying = 10;

    bool flag_play;
    SceneObject Play_Button = null!;
    Label txt_play_consume = null!;

    static LevelDTOFoodtruck Day => LevelManagerFoodtruck.instance.Today;

    protected override void Started()
    {
        base.Started();
        Object.Popup(560)
            .Ribbon(new("chest_upgrade_title", ("[0]", $"{Day.level}")))
            .Close(() => OnClick("close"))
            .Gap(12)
            .Rules(Day, 484)
            .Row(row => row.Push().Picture("truck-fuel", 36).Text("ftr_brief_fuel").Display($"+{Day.t_coins:N0}", 25, isGain: true).Push(), height: 40)
            .Next("ftr_brief_play", () => OnClick("play"), width: 252).Named("play").Keep(out SceneObject play);
        Play_Button = play;
        HangAwning(Object.Find("panel")!);
        var tag = play.Nine("price-tag", 96, 48, 154, 32).Object;
        tag.Turn = 8;
        tag.Picture("truck-energy", 32, -10, 2);
        txt_play_consume = tag.Read($"{Day.consume}", 21, 24, 2);
        Enter();
    }

    /// <summary>The truck's own, which unrolls with the window.</summary>
    static void HangAwning(SceneObject panel)
    {
        var awning = panel.Child("awning");
        awning.Add(new Anchored { Top = 4 });
        (awning.Size, awning.Pivot, awning.SiblingIndex) = (new(540, 58), new(.5f, 1), 1);
        awning.Add(new Sprite("interface/truck/awning") { Stretch = true });
        awning.Scale = new(1, 0);
        awning.ScaleTo(Vector2.One, .3f).By(Ease.OutBack).Delay(.2f).Real();
    }

    public override void OnClick(string id)
    {
        if (id == "play")
        {
            TryToPlay();
            return;
        }
        SoundManager.instance.PlayFx("ui-click");
        Exit();
    }

    void TryToPlay()
    {
        if (!ConnectionManager.instance.IsConnected)
        {
            ConnectionManager.instance.ShowLostConnection();
            return;
        }
        if (!Till.Sell("level-play-foodtruck", TrackingAnalManager.FOODTRUCK, new Price(Day.Consume, txt_play_consume) { IsSilent = true }, static () => { })) return;
        flag_play = true;
        cg.Interactable = false;
        SoundManager.instance.PlayFx("ui-play");
        TrackingAnalManager.Instance.RegisterPostLevelStartFoodtruck(Day.level);
        FlyHearts();
    }

    /// <summary>From the bar into the button. The day begins when they are there.</summary>
    void FlyHearts()
    {
        Play_Button.Bump();
        var target = Play_Button.WorldPosition;
        var left = Math.Clamp(Day.consume, 1, MostFlying);
        for (var i = left - 1; i >= 0; i--)
        {
            var heart = SceneObject.Build("heart", static one => one.Picture("truck-energy", 42).Need<Sprite>().SortOrder = InterfaceOrder.Flying, at: HudBalanceMesh.instance.GetIcoPosition(CurrencyId.EnergyFTR));
            heart.FlyTo(target, i).Then(() =>
            {
                Play_Button.Bump();
                if (--left == 0) After(.5f, Exit);
            });
        }
    }

    /// <summary>The shop covers the map; the day has to be chosen again.</summary>
    protected override void OnPopupStateEnter(PopupId popup_id, string state)
    {
        base.OnPopupStateEnter(popup_id, state);
        if (state == ENTERING && popup_id is PopupId.Shop or PopupId.RewardSupplies or PopupId.PopupRewardGems && !flag_play) Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED) return;
        if (flag_play)
        {
            FoodtruckManager.instance.isFirstTimeEntering = false;
            ScreenGameLoader.Enter(ScreenGameLoader.Destination.Foodtruck);
        }
        ByeBye();
    }
}
