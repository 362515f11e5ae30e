namespace Kettlorum.Game.Core;

/// <summary>Settings of the floor, and of the cooks and guests who walk on it.</summary>
public static partial class GameConfig
{
    /// <summary>The width and height of a cell, which is a diamond on the screen.</summary>
    public static readonly Vector2 TILE_SIZE = new(42, 24);

    /// <summary>The highest number of errands that a cook can have at the same time.</summary>
    public const int MAX_QUEUE = 20;

    public static bool OverrideArcade(string name) => SpotDTO.IsArcade(name);
}
