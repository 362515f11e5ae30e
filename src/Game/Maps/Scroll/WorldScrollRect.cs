namespace Kettlorum.Game.Maps;

/// <summary>
/// Several maps lie one above the other: the countries and seasons, and special ones. This takes the player from one to another, behind clouds.
/// </summary>
public sealed class WorldScrollRect : OnePerScene<WorldScrollRect>
{
    /// <summary>The way from one map to the next.</summary>
    public const int world_size = 640;

    /// <summary>The clouds have closed, and have gone.</summary>
    const float HiddenAfter = .8f;
    const float OverAfter = 1.6f;

    /// <summary>Holds all maps and moves up and down.</summary>
    public required SceneObject Content;

    public required CloudSweep Clouds;
    public required IReadOnlyList<StageScrollRect> worlds;

    /// <summary>In this order: before the way, with the new map already named; at its end, twice; and when the clouds have gone.</summary>
    public event Action? initSwitchWorld,
        onSwitchWorld,
        onPostSwitchWorld,
        endSwitchWorld;

    bool can_Change_world = true;

    public int Current_World { get; private set; }
    public int Last_World { get; private set; }

    static float WorldPosition(int world) => -world * world_size;

    /// <summary>Goes there at once, and without clouds: the scene has only just begun.</summary>
    public void GotoWorldImmediately(int world)
    {
        if (!Leave(world))
            return;
        Arrive();
        can_Change_world = true;
    }

    /// <summary>Nothing happens on the way to another one.</summary>
    public void GoToWorld(int world)
    {
        if (!Leave(world))
            return;
        Clouds.Sweep(OverAfter);
        After(HiddenAfter, Arrive);
        After(OverAfter, End);
    }

    bool Leave(int world)
    {
        // A map that was there once may be gone.
        if (world == Current_World || !can_Change_world || !worlds.Any(map => map.World_Group == world))
            return false;
        Last_World = Current_World;
        Current_World = world;
        can_Change_world = false;
        initSwitchWorld.TellEach();
        return true;
    }

    void Arrive()
    {
        Content.Y = WorldPosition(Current_World);
        onSwitchWorld.TellEach();
        onPostSwitchWorld.TellEach();
    }

    void End()
    {
        can_Change_world = true;
        endSwitchWorld.TellEach();
    }
}
