namespace Kettlorum.Game;

/// <summary>Counts days until the player may be asked something between two screens. So far nobody asks.</summary>
public sealed partial class InterstitialManager : OnePerGame<InterstitialManager>
{
    public void AddCurrent(InterstitialId id, float value) { }
}
