namespace Kettlorum.Engine;

/// <summary>Sounds that are made louder, softer or silent together.</summary>
public sealed class SoundBus
{
    public float Volume { get; set; } = 1;

    /// <summary>What is muted plays on, unheard.</summary>
    public bool IsMuted { get; set; }

    internal float Loudness => IsMuted ? 0 : Volume;

    internal void Reset() => (Volume, IsMuted) = (1, false);
}
