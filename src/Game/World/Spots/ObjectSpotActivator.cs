namespace Kettlorum.Game;

/// <summary>Part of the map that comes and goes with the level of a spot. So far it only knows whose it is.</summary>
public class ObjectSpotActivator : Component
{
    public OmniPlayer? omniPlayer { get; set; }

    public virtual void Init() { }
}
