namespace Kettlorum.Engine;

/// <summary>
/// Plays sounds by their IDs in content/sound/sounds.json. Even without a sound card, each sound takes as long as it
/// would with one, because the game may wait for it.
/// </summary>
public static class Sound
{
    /// <summary>
    /// The music's volume is multiplied by this while a sound with its own melody or beat is playing. That's 8 decibels
    /// less, which is enough to keep the two from competing.
    /// </summary>
    const float DuckedMusicVolume = .4f;

    const float DuckSeconds = .25f;
    const float UnduckSeconds = 1.2f;

    static readonly List<SoundSource> playing = [];
    static readonly Mixer mixer = new();
    static bool hasSoundCard;

    public static SoundBus Master { get; } = new();
    public static SoundBus MusicBus { get; } = new();
    public static SoundBus EffectBus { get; } = new();

    public static IEnumerable<SoundClip> Clips => Table.Values;

    /// <summary>All sounds that are playing, including those that are muted or too quiet to be heard.</summary>
    public static IEnumerable<SoundSource> Playing => playing.Where(static source => source.IsPlaying);

    public static bool IsPlaying(string id) => Playing.Any(source => source.Clip?.Id == id);

    /// <summary>Starts a sound. It loops if the sound table says so. Returns null if there's no such sound.</summary>
    public static SoundSource? Play(string id, float delay = 0)
    {
        if (Clip(id) is not { } clip)
            return null;
        var source = new SoundSource(clip.IsMusic ? MusicBus : EffectBus) { Clip = clip, Loop = clip.Loop };
        source.Play(delay);
        return source;
    }

    /// <summary>
    /// Returns a sound from the table. If it doesn't exist, returns null and logs a warning, but only once.
    /// </summary>
    public static SoundClip? Clip(string id)
    {
        if (Table.TryGetValue(id, out var clip))
            return clip;
        Log.WarnOnce($"There is no sound '{id}' in {SoundClip.Folder}/sounds.json.");
        return null;
    }

    /// <summary>
    /// Writes the next samples of the mix, as interleaved stereo at 44,100 frames per second. Called by the sound card,
    /// on its own thread.
    /// </summary>
    public static void Mix(Span<float> stereo) => mixer.Mix(stereo);

    /// <summary>
    /// To be called when a sound card has been opened. From then on, sounds advance when the sound card requests
    /// samples, and no longer with the game's frames.
    /// </summary>
    public static void Connect()
    {
        hasSoundCard = true;
        var effects = Table.Values.Where(static clip => !clip.IsMusic);
        // Decodes all effects in advance, one after the other. None of them is needed yet, and this leaves the
        // processor free for the game's first frame.
        _ = Task.Run(async () =>
        {
            foreach (var clip in effects)
                await clip.Prepare().ConfigureAwait(false);
        });
    }

    /// <summary>
    /// To be called when the sound card has been closed. From then on, sounds advance with the game's frames again.
    /// </summary>
    public static void Disconnect() => hasSoundCard = false;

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
        if (!hasSoundCard)
            mixer.AdvanceSilently(Time.RealDelta);
        playing.RemoveAll(static source => !source.IsPlaying);
        DuckMusic();
    }

    /// <summary>
    /// Lowers the volume of the music while a sound with its own melody or beat can be heard, such as that of an
    /// attraction, or a fanfare.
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
        if (!hasSoundCard)
            mixer.AdvanceSilently(0);
        Master.Reset();
        MusicBus.Reset();
        EffectBus.Reset();
    }
}
