namespace Kettlorum.Game.Core;

/// <summary>The floor's measures, and what stands on it by itself.</summary>
public static partial class GameConfig
{
    /// <summary>What a cell measures on the screen, from its middle to its corners.</summary>
    public static readonly Vector2 TILE_SIZE = new(42, 24);

    /// <summary>Errands that a cook remembers.</summary>
    public const int MAX_QUEUE = 20;

    public static bool OverrideArcade(string name) => SpotDTO.IsArcade(name);
}
