namespace Kettlorum.Game.Foodtruck;

/// <summary>Both pages of the truck's map, side by side behind the clouds.</summary>
public sealed class LevelMapWorldFoodtruck : Component
{
    /// <summary>The way from one page to the other: further than any window is wide.</summary>
    const float PageWidth = 3000;

    /// <summary>Null where no loaded scene has one.</summary>
    public static LevelMapWorldFoodtruck? instance => InScene<LevelMapWorldFoodtruck>.One;

    bool isInInfiniteZone;
    SceneObject blocker = null!;

    public LevelMapContentFoodtruck content { get; private set; } = null!;

    protected override void Created()
    {
        var pages = Object.Child("pages");
        var road = pages.Child("road");
        var race = pages.Child("race");
        race.X = PageWidth;
        // Each is as large as the window, so that its signs keep to its own edges.
        foreach (var page in (ReadOnlySpan<SceneObject>)[road, race])
            page.Add<LikeWindow>();
        content = road.Add(new LevelMapContentFoodtruck());
        race.Add(new InfiniteZoneController());
        var pager = Object.Add(
            new SwitchScreen
            {
                cont_screens = pages,
                ScreenSize = PageWidth,
                CanSwip = false,
                screens = [new("road", road), new("race", race)],
            }
        );
        blocker = Object.Child("blocker");
        blocker.Add(Anchored.ToAllEdges());
        blocker.Add<Touchable>();
        BlockClicks(false);
        Object.Child("clouds").Add(new CloudTransition { switchScreen = pager });
    }

    /// <summary>Tells whether the race has ended since the player came. Then he sees how, before he pays for a day or a ticket of it.</summary>
    internal bool LeadToFinish()
    {
        if (!FoodtruckManager.IsNewSeason())
            return false;
        CloudTransition.instance.StartNextSceneCloudTransition();
        return true;
    }

    /// <summary>Opens a day, unless another is open.</summary>
    public void SelectLevel(int level)
    {
        if (PopupManager.instance.GetShowPopup<PopupBriefFoodtruck>() is not null || LeadToFinish())
            return;
        LevelManagerFoodtruck.instance.Day = level;
        LevelManagerFoodtruck.instance.SoftRefreshLevels();
        OpenPopupBrief();
    }

    public void OpenPopupBrief() => PopupManager.instance.ShowPopup(PopupId.BriefFoodtruck);

    public void OnClick(string id)
    {
        if (id != "show_game_rules" && !PopupManager.instance.TryClick())
            return;
        if (id == "show_game_rules")
            PopupManager.instance.ShowPopup(
                isInInfiniteZone ? PopupId.RulesRoadFoodtruck : PopupId.RulesNormalFoodtruck
            );
        else if (id == "Show_road_map")
        {
            SoundManager.instance.PlayFx("ui-click");
            if (ConnectionManager.instance.IsConnected)
                CloudTransition.instance.StartNextSceneCloudTransition();
            else
                ConnectionManager.instance.ShowLostConnection();
        }
    }

    /// <summary>Which page is in sight.</summary>
    public void FocusTab(bool value) => isInInfiniteZone = value;

    public bool GetIsInInfiniteZone() => isInInfiniteZone;

    /// <summary>Nobody taps the map while something happens there. Popups can be used.</summary>
    public void BlockClicks(bool block) => blocker.Active = block;

    sealed class LikeWindow : Component
    {
        protected override void Created() => Object.Size = View.Size;

        protected override void LateStep() => Object.Size = View.Size;
    }
}
