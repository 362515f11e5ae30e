using NVorbis;

namespace Kettlorum.Engine;

/// <summary>
/// A sound file in the Ogg format, which is decoded into memory in the background. It can be played as soon as its
/// beginning has been decoded. After that, neither the disk nor garbage collections can interrupt it.
/// </summary>
sealed class Recording
{
    /// <summary>The index of a frame that is always silent.</summary>
    public const int Silence = -1;

    readonly int channels;
    short[] samples = [];
    volatile int ready;

    /// <summary>
    /// Starts to decode the file in the background. If that fails, calls <paramref name="fail"/>, and the missing part
    /// is silent.
    /// </summary>
    public Recording(Func<VorbisReader> open, int frames, int channels, Action<Exception> fail)
    {
        this.channels = channels;
        Done = Task.Run(() =>
        {
            samples = new short[frames * channels];
            try
            {
                Decode(open);
            }
            catch (Exception exception)
            {
                fail(exception);
            }
            ready = frames; // What couldn't be read is silent.
        });
    }

    public Task Done { get; }

    /// <summary>How many frames can already be played.</summary>
    public int Ready => ready;

    public float Left(int frame) => frame == Silence ? 0 : samples[frame * channels] / (float)short.MaxValue;

    public float Right(int frame) =>
        frame == Silence ? 0 : samples[frame * channels + channels - 1] / (float)short.MaxValue;

    void Decode(Func<VorbisReader> open)
    {
        using var ogg = open();
        if (ogg.Channels != channels)
            throw new InvalidDataException($"The file has {ogg.Channels} channels instead of {channels}.");
        var buffer = new float[4096 * channels];
        for (var at = 0; at < samples.Length; )
        {
            var count = Math.Min(ogg.ReadSamples(buffer), samples.Length - at);
            if (count == 0)
                return;
            for (var i = 0; i < count; i++)
                samples[at++] = (short)(Math.Clamp(buffer[i], -1, 1) * short.MaxValue);
            ready = at / channels;
        }
    }
}
