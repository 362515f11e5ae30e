namespace Kettlorum.Game.Maps;

/// <summary>
/// The map of days of the current cafe. When the curtain has opened, at most one guide or popup opens by itself: see
/// ScreenLevelMap.Arrival.cs.
/// </summary>
public sealed partial class ScreenLevelMap : OnePerScene<ScreenLevelMap>
{
    LevelMapWorld map_world = null!;

    /// <summary>True once the player is leaving for the map of cafes.</summary>
    bool is_backing;

    public LevelMapWorld MapWorld => map_world;

    protected override void Created()
    {
        // The player may come from another kind of day, such as a duel, but here they choose a normal day of the cafe.
        ScreenGameLoader.destination = ScreenGameLoader.Destination.Single;
        TrackingAnalManager.Instance.SetCurrentStage($"{LevelManager.instance.Stage}");
        map_world = Object.AddChild("map").Add(new LevelMapWorld());
        Object.Add(new AttentionPicker());
        Object.Add(new LevelNewResetRework());
        Object.Add(new HudBalanceOverrider { canvas_visibility = HudBalanceOverrider.OverrideMode.Show });
        ChooseGuide();
        Object
            .Box()
            .Round("home", () => OnClick("back"), size: 64)
            .Named("back")
            .Get(out SceneObject btn_back)
            .Anchor(left: 16, top: 12)
            .Piece("shelf", 0, ShelfSlot.Size, BuildShelf)
            .Get(out SceneObject shelf)
            .Anchor(right: 150 - ShelfSlot.Gap, top: 70) // Leaves room for the clock below the baskets.
            .Piece("cafe", 0, 0, ShopSign.BuildCafe)
            .At(32, 0)
            .Anchor(bottom: 352)
            .Piece("season", 0, 0, static place => place.Add(new LevelNewSeasonButton()))
            .At(0, 0)
            .Anchor(bottom: 172)
            .Piece("duels", 0, 0, static place => place.Add(new BmEnterButton()))
            .Get(out SceneObject duels)
            .At(184, 0)
            .Anchor(bottom: 358);
        shelf.Add(new RowLayout { FitsWidth = true });
        duels.Scale = new(.86f);
        foreach (var sign in new[] { btn_back, shelf })
            sign.Add<HideItemUI>();
        btn_back.Active = GameConfig.ThresholdShowButtonBack();
    }

    /// <summary>
    /// The distance of the title from the left edge. It depends on whether there's a button to go back.
    /// </summary>
    internal static float TitleLeft => GameConfig.ThresholdShowButtonBack() ? 94 : 22;

    /// <summary>Adds the round buttons below the wallet. They're in the sky, where they don't cover the road.</summary>
    void BuildShelf(SceneObject shelf)
    {
        ShelfSlot.On(
            shelf,
            "settings place",
            "settings_title",
            place =>
                place.Box().Round("gear", () => OnClick("settings"), size: ShelfSlot.Size).Named("settings").At(0, 0),
            hangs: true
        );
        ShelfSlot.On(
            shelf,
            "cupboard place",
            "cupboard_title",
            static place => place.AddChild("jar").Add(new ButtonCupboard()),
            hangs: true
        );
        ShelfSlot.On(
            shelf,
            "decoration place",
            "map_decoration",
            static place => place.AddChild("brush").Add(new ButtonDecos()),
            hangs: true
        );
        ShelfSlot.On(
            shelf,
            "season place",
            GlobalEventButton.Title,
            static place => place.AddChild("season").Add(new IconWhereDoIGet { restrictedToStage = true }),
            hangs: true
        );
        ShelfSlot.On(
            shelf,
            "party place",
            "merge_cake",
            static place => place.AddChild("party").Add(new OutfitEventButton()),
            static () => OutfitEventButton.SecondsLeft,
            hangs: true
        );
        ShelfSlot.On(
            shelf,
            "offers",
            "store_title",
            static place => OfferBubbles.Build(place, "LevelMap"),
            () => OfferBubbles.SecondsLeftIn(shelf),
            hangs: true
        );
    }

    protected override void Started()
    {
        PopupManager.instance.onBack += OnBack;
        CurtainManager.instance.onCurtainOpen += OnCurtainOpen;
        AdsManager.instance.onEndInterstitial += OnEndInterstitial;
        // Block input until it's decided which popup opens by itself.
        if (!has_guide)
            LoadingManager.instance.ShowFake(this);
    }

    protected override void Destroyed()
    {
        RememberNextDay();
        if (PopupManager.Exists)
            PopupManager.instance.onBack -= OnBack;
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
        if (AdsManager.Exists)
            AdsManager.instance.onEndInterstitial -= OnEndInterstitial;
    }

    public void OnClick(string id)
    {
        if (!PopupManager.instance.TryClick())
            return;
        SoundManager.instance.PlayFx("ui-click");
        if (id == "settings")
            PopupManager.instance.ShowPopup(PopupId.Settings);
        else if (id == "back" && !is_backing)
            GoBack();
    }

    void GoBack()
    {
        is_backing = true;
        ScreenStageLoader.FLAG_LOAD_MODE = ScreenStageLoader.LOAD_MODE.UNLOAD;
        GameManager.instance.GotoScene("StageLoader");
        GuideManager.instance.HideGuide(GuideManager.GuideId.LevelBack);
        GuideManager.instance.AbortGuide();
    }

    /// <summary>
    /// Goes back to the map of cafes. New players have to stay in their first cafe for a while, so they're asked
    /// whether they want to leave the game instead.
    /// </summary>
    void OnBack()
    {
        if (GameConfig.ThresholdShowButtonBack())
            OnClick("back");
        else
            PopupManager.instance.ShowPopup(PopupId.ExitApp);
    }
}
