namespace Kettlorum.Game.Foodtruck;

/// <summary>Shows the goals of a day on the truck's road, and the minimum amount of fuel for winning it.</summary>
public sealed class PopupBriefFoodtruck : DayBrief
{
    static LevelDTOFoodtruck Day => LevelManagerFoodtruck.instance.Today;

    private protected override CurrencySTO Fee => Day.Consume;

    protected override void Started()
    {
        base.Started();
        Object
            .Popup(560)
            .Ribbon(new("chest_upgrade_title", ("[0]", $"{Day.level}")))
            .Close(() => OnClick("close"))
            .Gap(12)
            .Rules(Day, 484)
            .Row(
                row =>
                    row.Spring()
                        .Picture("truck-fuel", 36)
                        .Text("ftr_brief_fuel")
                        .Display($"+{Day.t_coins:N0}", 25, isGain: true)
                        .Spring(),
                height: 40
            )
            .Next("ftr_brief_play", () => OnClick("play"), width: 252)
            .Named("play")
            .Get(out SceneObject play);
        Tag(play);
        HangAwning(Object.Find("panel")!);
        Enter();
    }

    /// <summary>Adds the truck's awning, which unrolls when the popup opens.</summary>
    static void HangAwning(SceneObject panel)
    {
        var awning = panel.AddChild("awning");
        awning.Add(new Anchored { Top = 4 });
        awning.Size = new(540, 58);
        awning.Pivot = new(.5f, 1);
        awning.SiblingIndex = 1;
        awning.Add(new Sprite("interface/truck/awning") { Stretch = true });
        awning.Scale = new(1, 0);
        awning.ScaleTo(Vector2.One, .3f).WithEase(Ease.OutBack).Delay(.2f).InRealTime();
    }

    private protected override bool Pay()
    {
        if (!ConnectionManager.instance.IsConnected)
        {
            ConnectionManager.instance.ShowLostConnection();
            return false;
        }
        if (ScreenLevelMapFoodtruck.instance.MapWorld.ShowFinishIfOver())
        {
            Exit();
            return false;
        }
        if (!DayFee.Pay(Fee, "level-play-foodtruck", TrackingAnalManager.FOODTRUCK, txt_play_consume))
            return false;
        TrackingAnalManager.Instance.RegisterPostLevelStartFoodtruck(Day.level);
        return true;
    }

    private protected override void Play()
    {
        FoodtruckManager.instance.isFirstTimeEntering = false;
        ScreenGameLoader.Enter(ScreenGameLoader.Destination.Foodtruck);
    }
}
