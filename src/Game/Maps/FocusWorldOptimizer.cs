namespace Kettlorum.Game.Maps;

/// <summary>
/// Keeps only the visible map active. The next map is activated before the player arrives there, and the previous one
/// is deactivated once they have left it.
/// </summary>
public sealed class FocusWorldOptimizer : Component
{
    public required int world_group;

    /// <summary>Contains the whole map.</summary>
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

    void Enable_World() => SetVisible(true);

    void Disable_World() => SetVisible(false);

    void SetVisible(bool isVisible)
    {
        foreach (var cafe in stages_buttons)
            cafe.Object.Active = isVisible;
        content_ui.Opacity = isVisible ? 1 : 0;
        content_ui.BlocksPointer = isVisible;
    }
}
