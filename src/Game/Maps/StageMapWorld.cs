namespace Kettlorum.Game.Maps;

/// <summary>
/// One of the maps, with its pages and their cafes. It opens at the cafe that the player visited last.
/// </summary>
public sealed partial class StageMapWorld : Component
{
    readonly int group;
    readonly MapTable.World table;
    readonly SceneObject window;

    /// <param name="window">The visible area. Anything outside isn't drawn.</param>
    internal StageMapWorld(int group, MapTable.World table, SceneObject window)
    {
        this.group = group;
        this.table = table;
        this.window = window;
    }

    public StageScrollRect stage_scroll { get; private set; } = null!;

    /// <summary>
    /// The component that upgrades the first cafe's chest, which a guide explains. Null while the cafe has no chest.
    /// </summary>
    public UpgradeStageButtonCollect? chest_up_tuto_btn =>
        stage_scroll.FindRestaurant(GameConfig.TUTO_FIRST_STAGE)?.Object.GetInChildren<UpgradeStageButtonCollect>();

    protected override void Created()
    {
        LevelManager.instance.Stage = StageId.None;
        var content = Object.AddChild("pages");
        content.Add(new Culling(window));
        for (var page = 0; page < table.Pages.Length; page++)
            MapPage.Build(content, table.Pages[page], page);
        stage_scroll = Object.Add(new StageScrollRect { content = content, World_Group = group });
        Object.Add(new FocusWorldOptimizer { world_group = group, content_ui = Object.Add<Group>() });
    }

    protected override void Started() => stage_scroll.GoToStageImmediately(FirstStage());

    /// <summary>
    /// Returns the cafe that a guide points at, otherwise the one visited last. If that's the lighthouse, which has a
    /// map of its own, the first map opens at the first cafe.
    /// </summary>
    StageId FirstStage()
    {
        var stage = ScreenStageMap.instance.GuideStageId;
        if (stage == StageId.None)
            stage = ScreenStageMap.LastCafe;
        return stage == StageId.Vellmar && group == 0 ? StageId.Usa : stage;
    }

    /// <summary>Enters a cafe. New players start their first day directly.</summary>
    /// <param name="asksForDay">
    /// If true, the player has pressed the button with the next day, so the popup that describes this day opens
    /// immediately.
    /// </param>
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

    /// <summary>Returns true if a press was the end of a drag. Check this before reacting to a press.</summary>
    public bool IsDrag() => stage_scroll.IsDrag();

    public bool IsAnimating() => stage_scroll.is_animating;
}
