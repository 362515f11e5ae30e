namespace Kettlorum.Game.Maps;

/// <summary>
/// One map: its pages with their cafes, and the player's way into one of them. It begins at the cafe where he was last.
/// </summary>
public sealed partial class StageMapWorld : Component
{
    readonly int group;
    readonly MapTable.World table;
    readonly SceneObject window;

    /// <param name="window">What the player can see: the rest need not be drawn.</param>
    internal StageMapWorld(int group, MapTable.World table, SceneObject window)
    {
        this.group = group;
        this.table = table;
        this.window = window;
    }

    public StageScrollRect stage_scroll { get; private set; } = null!;

    /// <summary>The first cafe's chest, which a guide speaks of. Null while it has none.</summary>
    public UpgradeStageButtonCollect? chest_up_tuto_btn =>
        stage_scroll.FindRestaurant(GameConfig.TUTO_FIRST_STAGE)?.Object.Below<UpgradeStageButtonCollect>();

    protected override void Created()
    {
        LevelManager.instance.Stage = StageId.None;
        var content = Object.Child("pages");
        content.Add(new Culling(window));
        for (var page = 0; page < table.Pages.Length; page++)
            MapPage.Build(content, table.Pages[page], page);
        stage_scroll = Object.Add(new StageScrollRect { content = content, World_Group = group });
        Object.Add(new FocusWorldOptimizer { world_group = group, content_ui = Object.Add<Group>() });
    }

    protected override void Started() => stage_scroll.GoToStageImmediately(FirstStage());

    /// <summary>Where a guide points, else where the player was last. The lighthouse has a map of its own.</summary>
    StageId FirstStage()
    {
        var stage = ScreenStageMap.instance.GuideStageId;
        if (stage == StageId.None)
            stage = ScreenStageMap.LastCafe;
        return stage == StageId.Vellmar && group == 0 ? StageId.Usa : stage;
    }

    /// <summary>Enters a cafe. Who has never played is taken into his first day.</summary>
    /// <param name="asksForDay">He has pressed the day to go on with, and stands before its brief at once.</param>
    public void SelectStage(StageId stage_id, bool asksForDay = false)
    {
        if (stage_id == StageId.None)
            return;
        ScreenLevelMap.AsksForDay = asksForDay;
        if (GenderManager.instance.HasGender)
        {
            LevelManager.instance.Stage = stage_id;
            LevelManager.instance.LastWorld = group;
            GameManager.instance.GotoScene("StageLoader");
        }
        else
            GameManager.instance.PlayFirstTime();
        SoundManager.instance.PlayFx("ui-play");
    }

    public void NextPage() => stage_scroll.GoToNextWorld(null);

    public void PrevPage() => stage_scroll.GoToPrevWorld(null);

    /// <summary>Whoever hears of a press asks this first: it may have been the end of a drag.</summary>
    public bool IsDrag() => stage_scroll.IsDrag();

    public bool IsAnimating() => stage_scroll.is_animating;
}
