namespace Kettlorum.Game;

/// <summary>What a day asks for and pays, before it begins. Playing costs ingredients, which fly into the button.</summary>
public sealed class PopupBrief : UiPopup
{
    const int MostFlying = 10;

    /// <summary>The day.</summary>
    int ll;

    /// <summary>Ingredients that it costs.</summary>
    int consume;

    bool flag_play;
    string temp_click_id = "";
    SceneObject Play_Button = null!;
    Label txt_play_consume = null!;

    protected override void Created()
    {
        base.Created();
        if (GuideManager.instance.TryGuide(GuideManager.GuideId.LevelPlay) || GuideManager.instance.TryGuide(GuideManager.GuideId.Larder)) GuideManager.instance.ShowGuideNow();
    }

    protected override void Started()
    {
        base.Started();
        var cafe = LevelManager.instance.GetStage() ?? throw new InvalidOperationException("A day is opened in no cafe.");
        ll = cafe.Day;
        consume = LevelData.LevelDTO._consume;
        Build(cafe);
        Enter();
    }

    void Build(LevelManager.StageDTO cafe)
    {
        var day = cafe.GetLevel(-1) ?? throw new InvalidOperationException($"There is no day {ll}.");
        var (stars, paid) = (cafe.GetStarsAtLevel(ll), cafe.GetStarsAtLevel_Special(ll));
        var panel = Object.Popup(500)
            .Ribbon(new("day", ("[1]", $"{ll}")))
            .Close(() => OnClick("close"));
        // Who has won the day before knows what it is about.
        (stars > 0 ? panel.DayStars(stars) : panel.Text("brief_goal"))
            .Row(goals => goals.Goals(day.GetTargets(), paid))
            .Row(row => row
                .Picture("clock").Text($"{(int)day.time_finale / 60}:{(int)day.time_finale % 60:00}").Gap(20)
                .Picture("customer").Text(new("brief_guests", ("[0]", $"{day.qc}"))))
            .Next("brief_play", () => OnClick("play"), width: 260).Named("play").Keep(out SceneObject play);
        Object.Child("games", static stall => stall.Add(new RewardMinigame(RewardMinigameCD.CompleteDay)), new(-317, -96)).Need<RewardMinigame>()
            .ForceCheckActive(RewardModLevels.MayComeOn(cafe, ll) && paid < 3);
        Play_Button = play;
        var tag = play.Nine("price-tag", 100, 46, 158, 30).Object;
        tag.Turn = 8;
        tag.Picture("ingredients", 34, -10, 2);
        txt_play_consume = tag.Read($"{consume}", 20, 24, 2);
    }

    public override void OnClick(string id)
    {
        temp_click_id = id;
        if (id == "play") TryToPlay();
        else Leave("ui-click");
    }

    void Leave(string sound)
    {
        GuideManager.instance.HideGuide(GuideManager.GuideId.LevelPlay);
        SoundManager.instance.PlayFx(sound);
        Exit();
    }

    void TryToPlay()
    {
        if (!DayFee.Pay(consume, txt_play_consume)) return;
        flag_play = true;
        cg.Interactable = false;
        GuideManager.instance.HideGuide(GuideManager.GuideId.LevelPlay);
        SoundManager.instance.PlayFx("ui-play");
        TrackingAnalManager.Instance.RegisterPostLevelStart(ll, LevelManager.instance.Stage, is_rtf: false);
        FlyIngredients();
    }

    /// <summary>From the bar into the button. The day begins when they are there.</summary>
    void FlyIngredients()
    {
        Play_Button.Bump();
        var target = Play_Button.WorldPosition;
        var left = Math.Clamp(consume, 1, MostFlying);
        for (var i = left - 1; i >= 0; i--)
        {
            var one = SceneObject.Build("ingredient", static one => one.Picture("ingredients", 42).Need<Sprite>().SortOrder = InterfaceOrder.Flying, at: HudBalanceMesh.instance.GetIcoPosition(CurrencyId.Ingredients));
            one.FlyTo(target, i).Then(() =>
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
        if (state != ENTERING || popup_id is not (PopupId.Shop or PopupId.RewardSupplies or PopupId.PopupRewardGems)) return;
        GuideManager.instance.HideGuide(GuideManager.GuideId.LevelPlay);
        Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED) return;
        Follow(temp_click_id);
        ByeBye();
    }

    void Follow(string id)
    {
        switch (id)
        {
            case "play" when flag_play:
                ScreenGameLoader.FLAG_MINIGAME = LevelManager.instance.GetStage()!.HasBonus(ll);
                ScreenGameLoader.Enter(ScreenGameLoader.Destination.Single);
                break;
            case "endless" or "endless-full":
                ScreenGameLoader.Enter(ScreenGameLoader.Destination.AI_Endless);
                break;
            case "ingredients":
                PopupManager.instance.ShowPopup(PopupId.PopupSupplies);
                break;
            case "gems":
                MallerManager.instance.ShowShopMaller(ShopPacksCategory.Main);
                break;
            case "coins":
                MallerManager.instance.ShowShopMaller(ShopPacksCategory.Coins);
                break;
        }
    }
}
