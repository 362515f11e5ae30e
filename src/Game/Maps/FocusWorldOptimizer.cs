namespace Kettlorum.Game.Maps;

/// <summary>Only the map that the player looks at is at work. The next one wakes up before he is there, the last one sleeps when he has left.</summary>
public sealed class FocusWorldOptimizer : Component
{
    public required int world_group;

    /// <summary>All of the map.</summary>
    public required Group content_ui;

    IReadOnlyList<StageButton> stages_buttons = [];

    protected override void Started()
    {
        stages_buttons = [.. Object.All<StageButton>()];
        var worlds = WorldScrollRect.instance;
        worlds.initSwitchWorld += InitSwitchWorld;
        worlds.onSwitchWorld += OnSwitchWorld;
        if (worlds.Current_World != world_group)
            Disable_World();
    }

    void InitSwitchWorld()
    {
        if (WorldScrollRect.instance.Current_World == world_group)
            Enable_World();
    }

    void OnSwitchWorld()
    {
        if (WorldScrollRect.instance.Last_World == world_group)
            Disable_World();
    }

    void Enable_World() => SetAtWork(true);

    void Disable_World() => SetAtWork(false);

    void SetAtWork(bool isAtWork)
    {
        foreach (var cafe in stages_buttons)
            cafe.Object.Active = isAtWork;
        content_ui.Opacity = isAtWork ? 1 : 0;
        content_ui.BlocksPointer = isAtWork;
    }
}
