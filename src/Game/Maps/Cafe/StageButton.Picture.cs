using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Game.Maps;

/// <remarks>Adds the picture of the cafe. It only exists while its page or a neighbouring page is visible.</remarks>
public sealed partial class StageButton
{
    const float HeroSize = 154;

    /// <summary>How much the picture stands out.</summary>
    enum Emphasis
    {
        GreyedOut,
        Normal,
        Highlighted,
        Hero,
    }

    Emphasis emphasis;

    /// <summary>
    /// The cafe to continue with is the largest, and brightly lit. Cafes that can't be opened yet are greyed out.
    /// </summary>
    Emphasis CurrentEmphasis =>
        status switch
        {
            StageStatus.Closed when !CanBePaid && !(OpensByKey && Lock is null) => Emphasis.GreyedOut,
            StageStatus.Closed when CafeToBuy.IsHighlighted(stage_id) => Emphasis.Highlighted,
            StageStatus.Closed => Emphasis.Normal,
            _ when GenderManager.instance.HasGender && Screen.IsNext(this) => Emphasis.Hero,
            _ => Emphasis.Normal,
        };

    SceneObject face = null!;
    SceneObject? restaurant_current_state;

    /// <summary>
    /// A hand that shows new players where to press, and later points out a cafe that has just been opened.
    /// </summary>
    SceneObject tuto_hand_open = null!;

    void BuildFace()
    {
        face = Object.AddChild("face");
        var button = Object.Add<Button>();
        button.Clicked += SelectStage;
        button.StateChanged += face.ScaleForState;
        button.PointerEntered += () => ui_stage_button.SayName(true);
        button.PointerLeft += () => ui_stage_button.SayName(false);
        tuto_hand_open = Object.Picture("interface/kit/hand", 60, 44, -44);
        tuto_hand_open.Active = !GenderManager.instance.HasGender && stage_id == GameConfig.TUTO_FIRST_STAGE;
    }

    /// <summary>
    /// Returns true if the cafe must be drawn while this page is visible. That includes cafes on the neighbouring
    /// pages, which can come into view at any moment. The lighthouse is always drawn.
    /// </summary>
    bool AutoShowRestaurant(int world) =>
        stage_id == StageId.Vellmar
        || (WorldScrollRect.instance.Current_World == world_group && Math.Abs(world - pos_world) < 2);

    void ShowIfNear(int world)
    {
        var isNear = AutoShowRestaurant(world);
        if (isNear)
            ForceSpawnRestaurant(0);
        else
            ForceDeSpawnRestaurant();
        ui_stage_button.IterateShowUI(isNear);
    }

    /// <summary>
    /// Called when the player has arrived on a page. A closed cafe that is the only one on its map shows its name once
    /// per session.
    /// </summary>
    void OnChangePage(int world)
    {
        ShowIfNear(world);
        var map = Screen.MapWorld.stage_scroll;
        var isAlone = world == pos_world && map.World_Group == world_group && map.Stage_Buttons.Count == 1;
        var shown = SaveManager.instance.autoShow_caffeName;
        if (!isAlone || !stage.IsClosed() || shown.Contains($"{stage_id}"))
            return;
        shown.Add($"{stage_id}");
        ui_stage_button.ShowMessage(0, ViewTime_ShowName, $"{stage.GetNameLocalized()}");
    }

    void OnPostChangeWorld() => ShowIfNear(Screen.MapWorld.stage_scroll.World);

    /// <summary>Creates the cafe's picture, unless it already exists.</summary>
    /// <param name="time">Seconds in which the picture grows from nothing, or 0 to show it immediately.</param>
    public void ForceSpawnRestaurant(float time)
    {
        if (restaurant_current_state is not null)
            return;
        restaurant_current_state = face.AddChild("restaurant", DrawRestaurant);
        if (time == 0)
            return;
        restaurant_current_state.Scale = default;
        restaurant_current_state.ScaleTo(1, time).WithEase(Ease.OutBack);
    }

    public void ForceDeSpawnRestaurant()
    {
        restaurant_current_state?.Destroy();
        restaurant_current_state = null;
    }

    /// <summary>Draws the cafe again after its look has changed. Does nothing if the cafe isn't visible.</summary>
    void RedrawRestaurant()
    {
        if (restaurant_current_state is null)
            return;
        ForceDeSpawnRestaurant();
        ForceSpawnRestaurant(0);
    }

    void DrawRestaurant(SceneObject parent)
    {
        // A halo marks the cafes that the player's golden key can open.
        if (status == StageStatus.Closed && OpensByKey && Lock is null)
            parent.Picture(Pieces.Kit + "halo", 2 * Size);
        emphasis = CurrentEmphasis;
        var size = emphasis == Emphasis.Hero ? HeroSize : Size;
        if (emphasis == Emphasis.Hero)
            parent.Picture($"{MapTable.Art}evening-light", 330, 0, -34);
        var cafeY = (size - Size) / 2 + (emphasis == Emphasis.Hero ? ui_stage_button.LiftForGreenButton : 0);
        var cafe = parent.Picture(place.Picture, size, y: cafeY).GetRequired<Sprite>();
        if (emphasis == Emphasis.GreyedOut)
            cafe.Overlay = Palette.Slumber;
        switch (status)
        {
            case StageStatus.Closed when emphasis == Emphasis.Highlighted:
                AddDecoration("sale");
                break;
            case StageStatus.Building:
                Spawn(SimplePoolSpawnerId.stage_building, parent);
                break;
            case StageStatus.Refurbising:
                parent.AddChild("tools", StageMapEffects.Refurbishing);
                break;
            case StageStatus.Opening or StageStatus.Refurbished:
                Spawn(SimplePoolSpawnerId.stage_opening, parent);
                break;
            case StageStatus.Open when SpotManager.instance.GetItem(stage.beauty_id)?.IsMaxed(stage_id) == true:
                AddDecoration("lights");
                break;
        }

        hasNewSign = HasNewSeason;
        if (hasNewSign)
            AddNewSign(parent, new(0, cafeY + size / 2 - 4));

        void AddDecoration(string decoration) =>
            parent.Picture($"{MapTable.Art}cafe-state-{decoration}", size, y: cafeY);
    }

    /// <summary>
    /// True if the cafe should point out a new season: either the player hasn't seen its latest season yet, or the cafe
    /// is closed and has just come on sale because its season has begun.
    /// </summary>
    bool HasNewSeason =>
        status is not (StageStatus.Building or StageStatus.Refurbising)
        && (stage.IsNewVistoSeason() || status == StageStatus.Closed && stage.IsFlagSeason());

    bool hasNewSign;

    static void AddNewSign(SceneObject parent, Vector2 place)
    {
        var sign = parent.AddChild(
            "new",
            static sign =>
            {
                sign.Picture("interface/prize/new-ribbon", 96);
                sign.Display("map_new", 17, y: 3);
            },
            place
        );
        sign.Add(new AnimateOnStart(InterfaceAnimations.Pulse));
    }
}
