namespace Kettlorum.Game;

/// <summary>The days of the cafe that the player is in. When the curtain has opened, at most one thing speaks to him: see Arrival.</summary>
public sealed partial class ScreenLevelMap : OnePerScene<ScreenLevelMap>
{
    LevelMapWorld map_world = null!;

    /// <summary>The player is on the way out.</summary>
    bool is_backing;

    public LevelMapWorld MapWorld => map_world;

    protected override void Created()
    {
        // Whatever he comes from: here the player chooses a day of the cafe.
        ScreenGameLoader.destination = ScreenGameLoader.Destination.Single;
        map_world = Object.Child("map").Add(new LevelMapWorld());
        Object.Add(new LevelNewResetRework());
        Object.Add(new HudBalanceOverrider { canvas_visibility = HudBalanceOverrider.OverrideMode.Show });
        ChooseWhoSpeaks();
        var besideHome = GameConfig.ThresholdShowButtonBack() ? 90 : 16;
        Object.Box()
            .Round("home", () => OnClick("back"), size: 64).Named("back").Keep(out SceneObject btn_back).Tie(left: 16, top: 12)
            .Round("gear", () => OnClick("settings"), size: 64).Named("settings").Tie(left: besideHome, top: 12)
            .Piece("cupboard place", 64, 64, static place => place.Add(new ButtonCupboard())).Tie(left: besideHome + 74, top: 12)
            .Piece("decoration place", 64, 64, static place => place.Add(new ButtonDecos())).Tie(left: besideHome + 148, top: 12)
            .Piece("offers", 104, 100, static place => OfferBubbles.Build(place, "LevelMap", scale: .8f)).Tie(right: 222, top: 52)
            .Piece("party place", 82, 82, static place => place.Child("party").Add(new OutfitEventButton())).Tie(right: 128, top: 59)
            .Piece("season place", 52, 52, static place => place.Child("season").Add(new IconWhereDoIGet { restrictedToStage = true })).Tie(left: 112, top: 104)
            .Piece("cafe", 0, 0, ShopSign.BuildCafe).At(7, 0).Tie(bottom: 344)
            .Piece("season", 0, 0, static place => place.Add(new LevelNewSeasonButton())).At(0, 0).Tie(bottom: 172)
            .Piece("duels", 0, 0, static place => place.Add(new BmEnterButton())).At(172, 0).Tie(bottom: 346);
        btn_back.Active = GameConfig.ThresholdShowButtonBack();
    }

    protected override void Started()
    {
        PopupManager.instance.onBack += OnBack;
        CurtainManager.instance.onCurtainOpen += OnCurtainOpen;
        AdsManager.instance.onEndInterstitial += OnEndInterstitial;
        // Nobody taps the map while it is decided what shows itself.
        if (!has_guide) LoadingManager.instance.ShowFake(with_logo: false);
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists) PopupManager.instance.onBack -= OnBack;
        if (CurtainManager.Exists) CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
        if (AdsManager.Exists) AdsManager.instance.onEndInterstitial -= OnEndInterstitial;
    }

    public void OnClick(string id)
    {
        if (!PopupManager.instance.TryClick()) return;
        SoundManager.instance.PlayFx("ui-click");
        if (id == "settings") PopupManager.instance.ShowPopup(PopupId.Settings);
        else if (id == "back" && !is_backing) GoBack();
    }

    void GoBack()
    {
        is_backing = true;
        ScreenStageLoader.FLAG_LOAD_MODE = ScreenStageLoader.LOAD_MODE.UNLOAD;
        GameManager.instance.GotoScene("StageLoader");
        GuideManager.instance.HideGuide(GuideManager.GuideId.LevelBack);
    }

    /// <summary>A newcomer stays in his first cafe for a while, and from there he can only go home.</summary>
    void OnBack()
    {
        if (GameConfig.ThresholdShowButtonBack()) OnClick("back");
        else PopupManager.instance.ShowPopup(PopupId.ExitApp);
    }
}
