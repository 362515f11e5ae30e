namespace Kettlorum.Game.Machines;

/// <summary>
/// The wifi corner, where guests sit on couches and surf. The router and its couches are a single spot, so they're
/// upgraded together.
/// </summary>
static class WifiCorner
{
    /// <summary>
    /// Returns the properties of the wifi corner to which this object belongs. In a duel, both sides share the corner,
    /// so it always has the player's upgrade level.
    /// </summary>
    internal static WifiSpotData.Properties? PropertiesOf(SceneObject? thing)
    {
        var spot = thing?.GetRequired<ObjectSpot.ObjectSpotChild>().spot;
        return spot
            ?.fab_data?.Get<WifiSpotData>()
            ?.GetProperties(SpotManager.instance.GetItem(spot.Id)?.GetLevel() ?? 0);
    }
}
