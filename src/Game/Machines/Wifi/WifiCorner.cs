namespace Kettlorum.Game.Machines;

/// <summary>The router and the couches that it serves. Together, they are one spot with one level.</summary>
static class WifiCorner
{
    /// <summary>
    /// Returns the properties of the wifi corner that an object belongs to. They always depend on the player's level,
    /// not the opponent's, because both sides of a duel share the corner.
    /// </summary>
    internal static WifiSpotData.Properties? PropertiesOf(SceneObject? thing)
    {
        var spot = thing?.GetRequired<ObjectSpot.ObjectSpotChild>().spot;
        return spot
            ?.fab_data?.Get<WifiSpotData>()
            ?.GetProperties(SpotManager.instance.GetItem(spot.Id)?.GetLevel() ?? 0);
    }
}
