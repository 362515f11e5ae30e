namespace Kettlorum.Engine;

/// <summary>A group of sounds with a common volume, such as the music. The whole group can be muted.</summary>
public sealed class SoundBus
{
    public float Volume { get; set; } = 1;

    /// <summary>True if the sounds of this group can't be heard. They continue silently.</summary>
    public bool IsMuted { get; set; }

    /// <summary>
    /// A factor for the volume. It's usually 1, and lower while the music is turned down for another sound.
    /// </summary>
    public float Ducking { get; internal set; } = 1;

    internal float Loudness => IsMuted ? 0 : Volume * Ducking;

    internal void Reset()
    {
        Volume = 1;
        IsMuted = false;
        Ducking = 1;
    }
}
