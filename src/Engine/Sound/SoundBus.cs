namespace Kettlorum.Engine;

/// <summary>Sounds that are made louder, softer or silent together.</summary>
public sealed class SoundBus
{
    public float Volume { get; set; } = 1;

    /// <summary>What is muted plays on, unheard.</summary>
    public bool IsMuted { get; set; }

    /// <summary>1, and less while something else leads.</summary>
    public float Room { get; internal set; } = 1;

    internal float Loudness => IsMuted ? 0 : Volume * Room;

    internal void Reset()
    {
        Volume = 1;
        IsMuted = false;
        Room = 1;
    }
}
