namespace Kettlorum.Game.Core;

/// <summary>This part contains the settings of the floor, and those of the cooks and guests who walk on it.</summary>
public static partial class GameConfig
{
    /// <summary>The width and height of a cell, in units. On the screen, a cell is a diamond.</summary>
    public static readonly Vector2 TILE_SIZE = new(42, 24);

    /// <summary>The maximum number of errands that a cook can have at the same time.</summary>
    public const int MAX_QUEUE = 20;

    public static bool OverrideArcade(string name) => SpotDTO.IsArcade(name);
}
