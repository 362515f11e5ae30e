namespace Kettlorum.Game;

/// <summary>What a day of the fame road asks for and costs, before it begins. Baskets fly into the button.</summary>
public sealed class PopupBriefRTF : UiPopup
{
    const int MostFlying = 10;

    LevelManager.StageDTO cafe = null!;
    bool flag_play;
    SceneObject Play_Button = null!;
    Label txt_play_consume = null!;

    protected override void Started()
    {
        base.Started();
        cafe = LevelManager.instance.GetStage() ?? throw new InvalidOperationException("A day is opened in no cafe.");
        var day = RTFLevelManager.instance.GetStage(cafe.stage_id)?.GetLevel(-1) ?? throw new InvalidOperationException($"The road has no day {cafe.Day}.");
        Object.Popup(548)
            .Ribbon(new("day", ("[1]", $"{cafe.Day}")))
            .Close(() => OnClick("close"))
            .Text("fame_orders", 20)
            .Rules(day, 484)
            .Gap(30)
            .Next("brief_play", () => OnClick("play"), width: 260).Named("play").Keep(out SceneObject play);
        Object.Child("games", static stall => stall.Add(new RewardMinigame(RewardMinigameCD.CompleteDayRTF)), new(-345, -96)).Need<RewardMinigame>()
            .ForceCheckActive(cafe.Day >= cafe.DayBest);
        Play_Button = play;
        var tag = play.Nine("price-tag", 100, 46, 158, 30).Object;
        tag.Turn = 8;
        tag.Picture("ingredients", 34, -10, 2);
        txt_play_consume = tag.Read($"{LevelData.LevelDTO._consume}", 20, 24, 2);
        Enter();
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
        if (!DayFee.Pay(LevelData.LevelDTO._consume, txt_play_consume)) return;
        flag_play = true;
        cg.Interactable = false;
        SoundManager.instance.PlayFx("ui-play");
        TrackingAnalManager.Instance.RegisterPostLevelStart(cafe.Day, cafe.stage_id, is_rtf: true);
        FlyIngredients();
    }

    /// <summary>From the bar into the button. The day begins when they are there.</summary>
    void FlyIngredients()
    {
        Play_Button.Bump();
        var left = Math.Clamp(LevelData.LevelDTO._consume, 1, MostFlying);
        for (var i = left - 1; i >= 0; i--)
        {
            var basket = SceneObject.Build("ingredient", static one => one.Picture("ingredients", 42).Need<Sprite>().SortOrder = InterfaceOrder.Flying, at: HudBalanceMesh.instance.GetIcoPosition(CurrencyId.Ingredients));
            basket.FlyTo(Play_Button.WorldPosition, i).Then(() =>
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
        if (state == ENTERING && !flag_play && popup_id is PopupId.Shop or PopupId.RewardSupplies or PopupId.PopupRewardGems) Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED) return;
        if (flag_play) ScreenGameLoader.Enter(ScreenGameLoader.Destination.RTF);
        ByeBye();
    }
}
