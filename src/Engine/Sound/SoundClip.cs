using System.Buffers.Binary;
using NVorbis;

namespace Kettlorum.Engine;

/// <summary>A row of the sound table.</summary>
/// <param name="Heard">When it is heard: a note for people.</param>
/// <param name="LoopEnd">The frame after the last one; 0 where the table leaves it to the file.</param>
/// <param name="Leads">It has a beat or a melody of its own, so the music steps back while it sounds.</param>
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

/// <summary>A recording with its place in the mix.</summary>
public sealed class SoundClip
{
    /// <summary>Frames in a second: a frame is what the two ears hear at one moment.</summary>
    public const int Rate = 44100;

    internal const string Folder = "sound";

    readonly SoundRow row;
    readonly Lazy<int> frames;
    readonly Lock gate = new();
    readonly WeakReference<Recording?> recording = new(null);

    /// <summary>Only kept: nobody reads it, but it holds an effect's recording in memory.</summary>
    Recording? effect;

    internal SoundClip(SoundRow row)
    {
        this.row = row;
        Name = Path.GetFileNameWithoutExtension(row.File);
        frames = new(() => row.LoopEnd > 0 ? row.LoopEnd : Measure());
    }

    public string Id => row.Id;

    /// <summary>The name of the recording, which several ids may share.</summary>
    public string Name { get; }

    public bool IsMusic => row.Kind == SoundKind.Music;
    public bool Loop => row.Loop;
    internal bool Leads => row.Leads;
    public float Seconds => (float)Frames / Rate;

    /// <summary>An effect comes out of both speakers alike, so each gives half of its power.</summary>
    internal float Volume => IsMusic ? row.Volume : row.Volume * MathF.Sqrt(.5f);

    internal int Frames => frames.Value;
    internal int LoopStart => row.LoopStart;

    /// <summary>Unpacks it before it is needed, so that it begins without delay.</summary>
    public Task Prepare() => Recording.Done;

    /// <summary>Effects stay in memory, 20 MB in all. One tune is nearly as large, so it may go when nobody plays it.</summary>
    internal Recording Recording
    {
        get
        {
            lock (gate)
            {
                if (recording.TryGetTarget(out var kept))
                    return kept;
                var unpacked = new Recording(
                    () => new VorbisReader(FilePath),
                    Frames,
                    channels: IsMusic ? 2 : 1,
                    Complain
                );
                recording.SetTarget(unpacked);
                if (!IsMusic)
                    effect = unpacked;
                return unpacked;
            }
        }
    }

    /// <summary>For the mixer: how many of these are heard at once, and when the latest began.</summary>
    internal int HeardNow;
    internal long LatestStart = long.MinValue / 2;

    string FilePath => Content.PathOf($"{Folder}/{row.File}");

    /// <summary>The last page of an Ogg file tells its length, so that silence can be timed without unpacking.</summary>
    int Measure()
    {
        try
        {
            var bytes = File.ReadAllBytes(FilePath);
            var page = bytes.AsSpan().LastIndexOf("OggS"u8);
            if (page < 0)
                throw new InvalidDataException("It is no Ogg file.");
            return (int)BinaryPrimitives.ReadInt64LittleEndian(bytes.AsSpan(page + 6));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Complain(fault);
            return 0;
        }
    }

    /// <summary>A recording that is missing or damaged is a silence, and names itself once.</summary>
    void Complain(Exception fault) => Log.WarnOnce($"The sound '{Id}' ({row.File}) cannot be played: {fault.Message}");
}
