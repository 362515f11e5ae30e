namespace Kettlorum.Game;

/// <summary>A place on the map for something that the player can build. So far it only knows whose it is.</summary>
public class ObjectSpot : Component
{
    public OmniPlayer? omni_player { get; set; }

    /// <summary>Puts there what the player has built.</summary>
    public void Init() { }
}
