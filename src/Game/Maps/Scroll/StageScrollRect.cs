namespace Kettlorum.Game.Maps;

/// <summary>
/// A row of pages, one of which is visible. Other code can move it to a page or a cafe. The player can turn the pages
/// (StageScrollRect.Hand.cs).
/// </summary>
public sealed partial class StageScrollRect : Component
{
    /// <summary>The distance from one page to the next.</summary>
    public const float world_size = 1280;

    const float TurnSeconds = .5f;

    /// <summary>Contains the pages, and moves sideways.</summary>
    public required SceneObject content;

    /// <summary>The number of this map.</summary>
    public required int World_Group;

    public SceneObject? btn_prev;
    public SceneObject? btn_next;

    int world = 1;
    int max_world;
    int min_World;

    /// <summary>True while the map is moving to a cafe by itself. Meanwhile, the player can't drag it.</summary>
    bool tweening;

    bool animating;

    public int World => world;
    public int min_page => min_World;
    public int max_page => max_world;
    public bool is_animating => animating;
    public IReadOnlyList<StageButton> Stage_Buttons { get; private set; } = [];

    public bool is_showing => WorldScrollRect.Current is not { } worlds || worlds.Current_World == World_Group;

    protected override void Created()
    {
        Stage_Buttons = [.. content.All<StageButton>()];
        foreach (var cafe in Stage_Buttons)
            cafe.world_group = World_Group;
        max_world = Stage_Buttons.Select(static cafe => cafe.pos_world).Append(0).Max();
        SetMinWorld();
    }

    /// <summary>Leaves out the first page if its only cafe isn't available at present.</summary>
    void SetMinWorld() => min_World = World_Group == 0 && max_world > 0 && !GameConfig.Can_Show_Xmass19() ? 1 : 0;

    protected override void Started()
    {
        foreach (var cafe in Stage_Buttons)
            cafe.SetStage();
    }

    /// <summary>Returns the X coordinate of <see cref="content"/> at which a page is visible.</summary>
    public static float GetWorldX(int w) => -w * world_size;

    /// <summary>Returns null for a cafe on another map.</summary>
    public StageButton? FindRestaurant(StageId stage_id) =>
        Stage_Buttons.FirstOrDefault(cafe => cafe.stage_id == stage_id);

    /// <param name="callback">Called on arrival, or immediately if the cafe isn't on this map.</param>
    public void GoToStage(StageId stage_id, float duration, float delay, Action? callback)
    {
        if (FindRestaurant(stage_id) is not { } cafe)
        {
            callback?.Invoke();
            return;
        }
        tweening = true;
        GoToWorld(cafe.pos_world, duration, delay, callback);
    }

    /// <summary>
    /// Shows the page of a cafe. Stays on the current page if the cafe isn't on this map, or if it was saved by a newer
    /// version of the game and is unknown here.
    /// </summary>
    public void GoToStageImmediately(StageId stage_id) =>
        GoToWorldImmediately(FindRestaurant(stage_id)?.pos_world ?? world);

    /// <summary>Does nothing while the map is still moving to another page.</summary>
    public void GoToNextWorld(Action? callback) => Turn(1, callback);

    public void GoToPrevWorld(Action? callback) => Turn(-1, callback);

    void Turn(int pages, Action? callback)
    {
        if (!tweening && !animating)
            GoToWorld(world + pages, TurnSeconds, 0, callback);
    }

    public void GoToWorld(int new_world, float duration, float delay, Action? callback)
    {
        world = Math.Clamp(new_world, min_World, max_world);
        RefreshNaviButtons();
        animating = true;
        Tweens.Kill(content);
        content
            .MoveXTo(GetWorldX(world), duration)
            .WithEase(Ease.OutCubic)
            .Delay(delay)
            .Then(() =>
            {
                callback?.Invoke();
                animating = tweening = false;
                ScreenStageMap.instance.RaiseWorldChanged(world);
            });
    }

    public void GoToWorldImmediately(int new_world)
    {
        world = Math.Clamp(new_world, min_World, max_world);
        content.Position = new(GetWorldX(world), 0);
        RefreshNaviButtons();
        ScreenStageMap.instance.RaiseWorldChanged(world);
    }

    /// <summary>
    /// Returns the page that is closest to the middle of the screen. If two are equally close, it's the first of them.
    /// </summary>
    public int GetClosestWorld() =>
        Enumerable.Range(0, max_world + 1).MinBy(page => MathF.Abs(content.X - GetWorldX(page)));

    public void RefreshNaviButtons()
    {
        btn_prev?.Active = min_World < world;
        btn_next?.Active = world < max_world;
    }
}
