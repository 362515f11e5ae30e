using System.Buffers.Binary;
using NVorbis;

namespace Kettlorum.Engine;

/// <summary>A row of the sound table.</summary>
/// <param name="Heard">
/// A note for people who read the table: on what occasion the sound is heard. The game doesn't use it.
/// </param>
/// <param name="LoopEnd">The frame after the last one to play, or 0 to play until the end of the file.</param>
/// <param name="Leads">
/// If true, the music is turned down while this sound is playing, because the sound has its own melody or beat.
/// </param>
public sealed record SoundRow(
    string Id,
    string File,
    SoundKind Kind,
    bool Loop,
    float Volume,
    string Heard,
    int LoopStart = 0,
    int LoopEnd = 0,
    bool Leads = false
);

public enum SoundKind
{
    Effect,
    Music,
}

/// <summary>A recording, with its settings from the sound table.</summary>
public sealed class SoundClip
{
    /// <summary>The sample rate, in frames a second. A frame is one sample for each channel.</summary>
    public const int Rate = 44100;

    internal const string Folder = "sound";

    readonly SoundRow row;
    readonly Lazy<int> frames;
    readonly Lock lockObject = new();
    readonly WeakReference<Recording?> recording = new(null);

    /// <summary>
    /// Keeps the recordings of effects in memory, because <see cref="recording"/> is only a weak reference. It's never
    /// read.
    /// </summary>
    Recording? effect;

    internal SoundClip(SoundRow row)
    {
        this.row = row;
        Name = Path.GetFileNameWithoutExtension(row.File);
        frames = new(() => row.LoopEnd > 0 ? row.LoopEnd : Measure());
    }

    public string Id => row.Id;

    /// <summary>The name of the sound file without its extension. Several IDs may share a file.</summary>
    public string Name { get; }

    public bool IsMusic => row.Kind == SoundKind.Music;
    public bool Loop => row.Loop;
    internal bool Leads => row.Leads;
    public float Seconds => (float)Frames / Rate;

    /// <summary>
    /// The volume from the sound table. Effects have only one channel, which is played on both speakers, so each
    /// speaker gets half of the power.
    /// </summary>
    internal float Volume => IsMusic ? row.Volume : row.Volume * MathF.Sqrt(.5f);

    internal int Frames => frames.Value;
    internal int LoopStart => row.LoopStart;

    /// <summary>Decodes the recording in advance, so that it can start without delay.</summary>
    public Task Prepare() => Recording.Done;

    /// <summary>
    /// The decoded recording. Effects stay in memory, and take 20 MB in all. A single piece of music takes nearly as
    /// much, so it's released when it's no longer playing.
    /// </summary>
    internal Recording Recording
    {
        get
        {
            lock (lockObject)
            {
                if (recording.TryGetTarget(out var existing))
                    return existing;
                var decoded = new Recording(
                    () => new VorbisReader(FilePath),
                    Frames,
                    channels: IsMusic ? 2 : 1,
                    WarnUnplayable
                );
                recording.SetTarget(decoded);
                if (!IsMusic)
                    effect = decoded;
                return decoded;
            }
        }
    }

    /// <summary>Used by the mixer: how many copies of this sound are being heard.</summary>
    internal int HeardNow;

    /// <summary>Used by the mixer: when the latest copy of this sound started, in frames.</summary>
    internal long LatestStart = long.MinValue / 2;

    string FilePath => Content.PathOf($"{Folder}/{row.File}");

    /// <summary>
    /// Reads the sound's length from the last page of the Ogg file. That way, its duration is known without decoding
    /// it.
    /// </summary>
    int Measure()
    {
        try
        {
            var bytes = File.ReadAllBytes(FilePath);
            var page = bytes.AsSpan().LastIndexOf("OggS"u8);
            if (page < 0)
                throw new InvalidDataException("The file is not in the Ogg format.");
            return (int)BinaryPrimitives.ReadInt64LittleEndian(bytes.AsSpan(page + 6));
        }
        catch (Exception exception)
            when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            WarnUnplayable(exception);
            return 0;
        }
    }

    /// <summary>A missing or damaged recording is played as silence, and logged once.</summary>
    void WarnUnplayable(Exception exception) =>
        Log.WarnOnce($"The sound '{Id}' ({row.File}) cannot be played: {exception.Message}");
}
