namespace Kettlorum.Game.Economy;

/// <summary>How good the wifi corner is, by level.</summary>
public sealed class WifiSpotData : Component
{
    /// <param name="fail_chance">That the router fails when it is looked at, from 0 to 1.</param>
    /// <param name="price">What a content guest pays.</param>
    /// <param name="capacity">Seats.</param>
    public sealed record Properties(float fail_chance, int price, int capacity);

    public List<Properties> properties = [];

    /// <summary>Null when there are none.</summary>
    public Properties? GetProperties(int level) =>
        properties.Count == 0 ? null : properties[Math.Clamp(level, 0, properties.Count - 1)];
}
