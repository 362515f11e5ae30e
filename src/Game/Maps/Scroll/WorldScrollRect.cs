namespace Kettlorum.Game.Maps;

/// <summary>
/// Moves the player between several maps, which are arranged one above another. Clouds hide the change.
/// </summary>
public sealed class WorldScrollRect : OnePerScene<WorldScrollRect>
{
    /// <summary>The distance from one map to the next.</summary>
    public const int world_size = 640;

    /// <summary>Seconds until the clouds hide the map completely.</summary>
    const float HiddenAfter = .8f;

    /// <summary>Seconds until the clouds are gone again.</summary>
    const float OverAfter = 1.6f;

    /// <summary>Contains all maps, and moves up and down.</summary>
    public required SceneObject Content;

    public required CloudSweep Clouds;
    public required IReadOnlyList<StageScrollRect> worlds;

    /// <summary>
    /// Raised in this order: <see cref="initSwitchWorld"/> when the change begins (<see cref="Current_World"/> is
    /// already set), <see cref="onSwitchWorld"/> and <see cref="onPostSwitchWorld"/> on arrival, and
    /// <see cref="endSwitchWorld"/> when the clouds are gone.
    /// </summary>
    public event Action? initSwitchWorld,
        onSwitchWorld,
        onPostSwitchWorld,
        endSwitchWorld;

    bool can_Change_world = true;

    public int Current_World { get; private set; }
    public int Last_World { get; private set; }

    static float WorldPosition(int world) => -world * world_size;

    /// <summary>Switches to a map immediately, without clouds. Used when the scene has just started.</summary>
    public void GotoWorldImmediately(int world)
    {
        if (!BeginSwitch(world))
            return;
        Arrive();
        can_Change_world = true;
    }

    /// <summary>Moves to another map. Does nothing while an earlier change is still in progress.</summary>
    public void GoToWorld(int world)
    {
        if (!BeginSwitch(world))
            return;
        Clouds.Sweep(OverAfter);
        After(HiddenAfter, Arrive);
        After(OverAfter, End);
    }

    bool BeginSwitch(int world)
    {
        // The saved map may not exist any more.
        if (world == Current_World || !can_Change_world || !worlds.Any(map => map.World_Group == world))
            return false;
        Last_World = Current_World;
        Current_World = world;
        can_Change_world = false;
        initSwitchWorld.Raise();
        return true;
    }

    void Arrive()
    {
        Content.Y = WorldPosition(Current_World);
        onSwitchWorld.Raise();
        onPostSwitchWorld.Raise();
    }

    void End()
    {
        can_Change_world = true;
        endSwitchWorld.Raise();
    }
}
