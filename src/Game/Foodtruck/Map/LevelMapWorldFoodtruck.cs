namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// The two pages of the truck's map, the road and the race. Clouds hide the change from one to the other.
/// </summary>
public sealed class LevelMapWorldFoodtruck : Component
{
    /// <summary>Distance between the two pages, which is more than any window's width.</summary>
    const float PageWidth = 3000;

    /// <summary>The map in the current scene, or null if there is none.</summary>
    public static LevelMapWorldFoodtruck? instance => InScene<LevelMapWorldFoodtruck>.One;

    bool isInInfiniteZone;
    SceneObject blocker = null!;

    public LevelMapContentFoodtruck content { get; private set; } = null!;

    protected override void Created()
    {
        var pages = Object.AddChild("pages");
        var road = pages.AddChild("road");
        var race = pages.AddChild("race");
        race.X = PageWidth;
        // Makes each page as large as the window, so that the signs at its edges are at the edges of the window.
        foreach (var page in (ReadOnlySpan<SceneObject>)[road, race])
            page.Add<FillsWindow>();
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
        blocker = Object.AddChild("blocker");
        blocker.Add(Anchored.ToAllEdges());
        blocker.Add<Touchable>();
        BlockClicks(false);
        Object.AddChild("clouds").Add(new CloudTransition { switchScreen = pager });
    }

    /// <summary>
    /// If the race has ended since the player came here, shows them the result and returns true. Called before the
    /// player pays for a day or a ticket.
    /// </summary>
    internal bool ShowFinishIfOver()
    {
        if (!FoodtruckManager.IsNewSeason())
            return false;
        CloudTransition.instance.StartNextSceneCloudTransition();
        return true;
    }

    /// <summary>Opens the popup with a day's goals, unless one is already open.</summary>
    public void SelectLevel(int level)
    {
        if (PopupManager.instance.GetShowPopup<PopupBriefFoodtruck>() is not null || ShowFinishIfOver())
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

    /// <summary>Stores which page is visible: true for the race, false for the road.</summary>
    public void FocusTab(bool value) => isInInfiniteZone = value;

    public bool GetIsInInfiniteZone() => isInInfiniteZone;

    /// <summary>Blocks input on the map during an animation. Popups still work.</summary>
    public void BlockClicks(bool block) => blocker.Active = block;

    sealed class FillsWindow : Component
    {
        protected override void Created() => Object.Size = View.Size;

        protected override void LateStep() => Object.Size = View.Size;
    }
}
