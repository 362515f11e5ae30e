namespace Kettlorum.Engine;

/// <summary>A group of sounds with a common volume. They can be muted together.</summary>
public sealed class SoundBus
{
    public float Volume { get; set; } = 1;

    /// <summary>True if the sounds can't be heard. They still go on playing.</summary>
    public bool IsMuted { get; set; }

    /// <summary>A factor for the volume: 1, or less while another sound with a tune of its own plays.</summary>
    public float Ducking { get; internal set; } = 1;

    internal float Loudness => IsMuted ? 0 : Volume * Ducking;

    internal void Reset()
    {
        Volume = 1;
        IsMuted = false;
        Ducking = 1;
    }
}
