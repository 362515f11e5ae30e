using static Kettlorum.Game.LevelManager.StageDTO;

namespace Kettlorum.Game;

/// <remarks>The cafe itself, which is there only while its page is near the one that is shown.</remarks>
public sealed partial class StageButton
{
    const float DelayBetweenNames = .1f;

    SceneObject face = null!;
    SceneObject? restaurant_current_state;

    /// <summary>Shows a new player where to press, and later what he has just opened.</summary>
    SceneObject tuto_hand_open = null!;

    void BuildFace()
    {
        face = Object.Child("face");
        var button = Object.Add<Button>();
        button.Clicked += SelectStage;
        button.StateChanged += face.Answer;
        tuto_hand_open = Object.Picture("interface/kit/hand", 60, 44, -44);
        tuto_hand_open.Active = !GenderManager.instance.HasGender && stage_id == GameConfig.TUTO_FIRST_STAGE;
    }

    /// <summary>The pages beside the one that is shown may come into sight at any moment. The lighthouse always is.</summary>
    bool AutoShowRestaurant(int world) => stage_id == StageId.Vellmar || (WorldScrollRect.instance.Current_World == world_group && Math.Abs(world - pos_world) < 2);

    void ShowIfNear(int world)
    {
        var isNear = AutoShowRestaurant(world);
        if (isNear) ForceSpawnRestaurant(0);
        else ForceDeSpawnRestaurant();
        ui_stage_button.IterateShowUI(isNear);
    }

    /// <summary>The player has come to a page. A closed cafe there says its name, once in an evening.</summary>
    void OnChangePage(int world)
    {
        ShowIfNear(world);
        var seen = SaveManager.instance.autoShow_caffeName;
        if (world != pos_world || WorldScrollRect.instance.Current_World != world_group || seen.Contains($"{stage_id}")) return;
        seen.Add($"{stage_id}");
        if (status == StageStatus.Closed) ui_stage_button.ShowMessage(stage_position * DelayBetweenNames, ViewTime_ShowName, $"{stage.GetTitleLocalized()}");
    }

    void OnPostChangeWorld() => ShowIfNear(Screen.MapWorld.stage_scroll.World);

    /// <summary>Nothing happens when it is there already.</summary>
    /// <param name="time">In which it grows out of the ground.</param>
    public void ForceSpawnRestaurant(float time)
    {
        if (restaurant_current_state is not null) return;
        restaurant_current_state = face.Child("restaurant", DrawRestaurant);
        if (time == 0) return;
        restaurant_current_state.Scale = default;
        restaurant_current_state.ScaleTo(1, time).By(Ease.OutBack);
    }

    public void ForceDeSpawnRestaurant()
    {
        restaurant_current_state?.Destroy();
        restaurant_current_state = null;
    }

    /// <summary>It looks different now. Out of sight there is nothing to redraw.</summary>
    void RedrawRestaurant()
    {
        if (restaurant_current_state is null) return;
        ForceDeSpawnRestaurant();
        ForceSpawnRestaurant(0);
    }

    void DrawRestaurant(SceneObject home)
    {
        // Doors that the key in the player's hand opens shine.
        if (status == StageStatus.Closed && OpensByKey && Lock is null) home.Picture(Pieces.Kit + "halo", 2 * Size);
        var cafe = home.Picture(place.Picture, Size).Need<Sprite>();
        switch (status)
        {
            case StageStatus.Closed when Lock is null: Dress("sale"); break;
            case StageStatus.Closed:
                cafe.Wash = Palette.Slumber;
                home.Picture("interface/kit/lock", 48, 0, -16);
                break;
            case StageStatus.Building: Spawn(SimplePoolSpawnerId.stage_building, home); break;
            case StageStatus.Refurbising: home.Child("tools", StageMapEffects.Refurbishing); break;
            case StageStatus.Opening or StageStatus.Refurbished: Spawn(SimplePoolSpawnerId.stage_opening, home); break;
            case StageStatus.Open when SpotManager.instance.GetItem(stage.beauty_id)?.IsMaxed(stage_id) == true: Dress("lights"); break;
        }

        void Dress(string what) => home.Picture($"{MapTable.Art}cafe-state-{what}", Size);
    }
}
