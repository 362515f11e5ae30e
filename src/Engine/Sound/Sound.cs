namespace Kettlorum.Engine;

/// <summary>
/// Plays sounds by their ids in content/sound/sounds.json. What plays, and for how long, doesn't depend on whether
/// there's a sound card.
/// </summary>
public static class Sound
{
    /// <summary>
    /// A factor for the music's volume while a sound with a tune of its own plays. 8 decibels less are enough to keep
    /// two tunes from competing.
    /// </summary>
    const float DuckedMusicVolume = .4f;

    const float DuckSeconds = .25f;
    const float UnduckSeconds = 1.2f;

    static readonly List<SoundSource> playing = [];
    static readonly Mixer mixer = new();
    static bool hasCard;

    public static SoundBus Master { get; } = new();
    public static SoundBus MusicBus { get; } = new();
    public static SoundBus EffectBus { get; } = new();

    /// <summary>All sounds in the table.</summary>
    public static IEnumerable<SoundClip> Clips => Table.Values;

    /// <summary>All sounds that are playing, even those that can't be heard.</summary>
    public static IEnumerable<SoundSource> Playing => playing.Where(static source => source.IsPlaying);

    public static bool IsPlaying(string id) => Playing.Any(source => source.Clip?.Id == id);

    /// <summary>Starts a sound, in a loop if the table says so. Returns null if there's no such sound.</summary>
    public static SoundSource? Play(string id, float delay = 0)
    {
        if (Clip(id) is not { } clip)
            return null;
        var source = new SoundSource(clip.IsMusic ? MusicBus : EffectBus) { Clip = clip, Loop = clip.Loop };
        source.Play(delay);
        return source;
    }

    /// <summary>A sound from the table. If it's missing, returns null and logs a warning once.</summary>
    public static SoundClip? Clip(string id)
    {
        if (Table.TryGetValue(id, out var clip))
            return clip;
        Log.WarnOnce($"There is no sound '{id}' in {SoundClip.Folder}/sounds.json.");
        return null;
    }

    /// <summary>
    /// Called by the sound card, on its own thread, whenever it needs more samples. They're interleaved stereo, at
    /// 44,100 frames a second.
    /// </summary>
    public static void Mix(Span<float> stereo) => mixer.Mix(stereo);

    /// <summary>
    /// To be called when a sound card has been opened. From then on, it requests the samples, and sounds advance with
    /// it instead of with the game's frames.
    /// </summary>
    public static void Connect()
    {
        hasCard = true;
        var effects = Table.Values.Where(static clip => !clip.IsMusic);
        // None of these sounds is needed yet, so they're decoded one after the other. That leaves the processor free
        // for the game's first frame.
        _ = Task.Run(async () =>
        {
            foreach (var clip in effects)
                await clip.Prepare().ConfigureAwait(false);
        });
    }

    /// <summary>
    /// To be called when the sound card is gone and will request nothing more. Sounds then advance with the game's
    /// frames again.
    /// </summary>
    public static void Disconnect() => hasCard = false;

    static Dictionary<string, SoundClip> Table => field ??= ReadTable();

    static Dictionary<string, SoundClip> ReadTable()
    {
        var table = new Dictionary<string, SoundClip>();
        foreach (var row in Content.TryRead($"{SoundClip.Folder}/sounds.json", Content.Read<SoundRow[]>) ?? [])
            if (!table.TryAdd(row.Id, new(row)))
                Log.Warn($"sounds.json: '{row.Id}' is in the table twice, so only the first entry is used.");
        return table;
    }

    internal static void StartVoice(SoundSource source, Voice voice)
    {
        if (!playing.Contains(source))
            playing.Add(source);
        mixer.Add(voice);
    }

    internal static void Advance()
    {
        if (!hasCard)
            mixer.AdvanceSilently(Time.RealDelta);
        playing.RemoveAll(static source => !source.IsPlaying);
        DuckMusic();
    }

    /// <summary>
    /// Turns the music down while a sound with a tune of its own is heard, such as an attraction or a fanfare.
    /// </summary>
    static void DuckMusic()
    {
        var hasLeader = playing.Exists(static source => source.Clip is { Leads: true } && source.Loudness > 0);
        MusicBus.Ducking = hasLeader
            ? Math.Max(DuckedMusicVolume, MusicBus.Ducking - Time.RealDelta / DuckSeconds)
            : Math.Min(1, MusicBus.Ducking + Time.RealDelta / UnduckSeconds);
    }

    internal static void Reset()
    {
        foreach (var source in playing)
            source.Stop();
        playing.Clear();
        if (!hasCard)
            mixer.AdvanceSilently(0);
        Master.Reset();
        MusicBus.Reset();
        EffectBus.Reset();
    }
}
