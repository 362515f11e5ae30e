namespace Kettlorum.Game;

/// <summary>Music and sounds by their ids. So far it only knows how fast they should be heard.</summary>
public sealed class SoundManager : OnePerGame<SoundManager>
{
    public float HeardPitch { get; private set; } = 1;

    /// <summary>Follows the speed of the game.</summary>
    public void Pitch(float v) => HeardPitch = v;
}
