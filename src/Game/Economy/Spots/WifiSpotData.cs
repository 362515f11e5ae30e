namespace Kettlorum.Game.Economy;

/// <summary>How good the wifi corner is, by level.</summary>
public sealed class WifiSpotData : Component
{
    /// <param name="fail_chance">
    /// The chance, from 0 to 1, that the router turns out to have failed when it's checked.
    /// </param>
    /// <param name="price">What a satisfied guest pays.</param>
    /// <param name="capacity">The number of seats.</param>
    public sealed record Properties(float fail_chance, int price, int capacity);

    public List<Properties> properties = [];

    /// <summary>Returns the properties of a level, or null if the table is empty.</summary>
    public Properties? GetProperties(int level) =>
        properties.Count == 0 ? null : properties[Math.Clamp(level, 0, properties.Count - 1)];
}
