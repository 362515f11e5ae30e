namespace Kettlorum.Game.Machines;

/// <summary>A router and the couches that it serves. They are one spot, and have one level.</summary>
static class WifiCorner
{
    /// <summary>How good the corner is that a thing belongs to, by what the player owns: both halves of a duel share it.</summary>
    internal static WifiSpotData.Properties? PropertiesOf(SceneObject? thing)
    {
        var spot = thing?.Need<ObjectSpot.ObjectSpotChild>().spot;
        return spot
            ?.fab_data?.Get<WifiSpotData>()
            ?.GetProperties(SpotManager.instance.GetItem(spot.Id)?.GetLevel() ?? 0);
    }
}
