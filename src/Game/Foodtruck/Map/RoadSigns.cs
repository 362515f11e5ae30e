namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Everything that keeps its place on the screen while the road scrolls: its name, the time left in the race, and the
/// buttons.
/// </summary>
sealed class RoadSigns : Component
{
    protected override void Created()
    {
        var screen = ScreenLevelMapFoodtruck.instance;
        var world = screen.Object.GetInChildren<LevelMapWorldFoodtruck>()!;
        Object
            .Box()
            .Round("home", () => screen.OnClick("back"))
            .Named("back")
            .Anchor(left: 16, top: 8)
            .Round("gear", () => screen.OnClick("settings"))
            .Named("settings")
            .Anchor(left: 88, top: 8)
            .Display("ftr_name", 32)
            .Anchor(left: 162, top: 30)
            .Piece("time", 128, 40, static place => place.Add(new TimerHudFoodtruck()))
            .Anchor(left: 162, top: 46)
            .Round("info", () => world.OnClick("show_game_rules"), size: 52)
            .Named("rules")
            .Anchor(left: 100, bottom: 18)
            .Piece("shop", 66, 66, static place => place.Add(new ButtonShopFoodtruck()))
            .Anchor(left: 18, bottom: 14)
            .Piece("about", 230, 52, static place => place.Add(new DescriptionRoadFoodtruck()))
            .Anchor(left: 164, bottom: 18)
            .Button("ftr_road_race", () => world.OnClick("Show_road_map"), icon: "trophy", height: 58)
            .Named("race")
            .Anchor(right: 26, bottom: 12)
            .Piece("play", 0, 0, static place => place.Add(new GoldenPassFoodtruckButton()))
            .At(0, 0)
            .Anchor(bottom: 44);
    }
}

/// <summary>Shows the time left in the race.</summary>
public sealed class TimerHudFoodtruck : Component
{
    Label txt_time = null!;

    protected override void Created()
    {
        Object.Nine("countdown", 128, 40);
        txt_time = Object.Display("", 18, 14, 1).Fit(84);
        OnTick();
        RealTimer.instance.onTick += OnTick;
    }

    protected override void Destroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnTick;
    }

    void OnTick()
    {
        var clock = FoodtruckTimerEventController.instance;
        // The server reports the time left. Until it has done so for the current race, the map of cafes shows the time
        // from the table of tours.
        var left =
            clock.HasTimeConfig && !FoodtruckManager.IsNewSeason() ? TimeSpan.FromSeconds(clock.LeftTime)
            : GameConfigFoodtruck.IsFoodtruck() ? default
            : FoodtruckEventController.instance.event_config.RaceLeft;
        txt_time.Text = $"{LocalizationManager.instance.GetTimeShort(left)}";
    }
}

/// <summary>Explains the road, or says that it's over.</summary>
public sealed class DescriptionRoadFoodtruck : Component
{
    const string normal_desc_loc = "ftr_road_desc";
    const string endEvent_desc_loc = "ftr_road_desc_season";
    const string endTournament_desc_loc = "ftr_road_desc_tour";

    protected override void Created()
    {
        var id =
            FoodtruckEventController.instance.IsEndCurrentTournament() ? endTournament_desc_loc
            : FoodtruckManager.IsNewSeason() ? endEvent_desc_loc
            : normal_desc_loc;
        var label = Object
            .Display(new Words(id, ("[n]", $"\n")), 18, -Object.Size.X / 2, align: 0)
            .FitInto(Object.Size);
        label.Object.Position = default;
    }
}

/// <summary>
/// The button for the road's shop. It's hidden until the road is open, because there is nothing to buy before that.
/// </summary>
public sealed class ButtonShopFoodtruck : ButtonShop
{
    protected override void Created()
    {
        pos_hide = Object.Position;
        Object.Add(new Group { Opacity = 0 });
        Object.Box().Round("shop", OnClick, size: 66).Named("open-shop").At(0, 0);
    }

    protected override void Started()
    {
        UpdateVisibility();
        RewardTrackUIManager.OnTrackUnlocked += UpdateVisibility;
    }

    protected override void Destroyed() => RewardTrackUIManager.OnTrackUnlocked -= UpdateVisibility;

    void UpdateVisibility()
    {
        var isOpen =
            RewardTrackUIManager.instance.IsUnlocked() && FoodtruckEventController.instance.HasRemoteEventConfig();
        var group = Object.GetRequired<Group>();
        group.Interactable = group.BlocksPointer = isOpen;
        if (isOpen)
            Object.FadeTo(1, .3f);
        else
            group.Opacity = 0;
    }
}
