namespace Kettlorum.Engine;

/// <summary>
/// All that is heard, by the ids of content/sound/sounds.json. What plays, and for how long, is the same with and without a sound card.
/// </summary>
public static class Sound
{
    /// <summary>Eight decibels less: the music is still there, but two tunes are not fighting.</summary>
    const float BehindALeader = .4f;

    const float SecondsToStepBack = .25f;
    const float SecondsToReturn = 1.2f;

    static readonly List<SoundSource> playing = [];
    static readonly Mixer mixer = new();
    static bool hasCard;

    public static SoundBus Master { get; } = new();
    public static SoundBus MusicBus { get; } = new();
    public static SoundBus EffectBus { get; } = new();

    /// <summary>Everything in the table.</summary>
    public static IEnumerable<SoundClip> Clips => Table.Values;

    /// <summary>All that plays now, heard or not.</summary>
    public static IEnumerable<SoundSource> Playing => playing.Where(static source => source.IsPlaying);

    public static bool IsPlaying(string id) => Playing.Any(source => source.Clip?.Id == id);

    /// <summary>Starts a sound. It loops as the table says. Null where there is no such sound.</summary>
    public static SoundSource? Play(string id, float delay = 0)
    {
        if (Clip(id) is not { } clip)
            return null;
        var source = new SoundSource(clip.IsMusic ? MusicBus : EffectBus) { Clip = clip, Loop = clip.Loop };
        source.Play(delay);
        return source;
    }

    /// <summary>A sound of the table. One that is missing is named in the log, once.</summary>
    public static SoundClip? Clip(string id)
    {
        if (Table.TryGetValue(id, out var clip))
            return clip;
        Log.WarnOnce($"There is no sound '{id}' in {SoundClip.Folder}/sounds.json.");
        return null;
    }

    /// <summary>Called by the sound card, on its own thread, whenever it needs more: left and right in turn, 44,100 times a second.</summary>
    public static void Mix(Span<float> stereo) => mixer.Mix(stereo);

    /// <summary>From now on a sound card asks for the sounds, and sets their pace in place of the frames.</summary>
    public static void Connect()
    {
        hasCard = true;
        var effects = Table.Values.Where(static clip => !clip.IsMusic);
        // Nobody has asked for them yet, so one after the other will do: the game needs the processor for its first picture.
        _ = Task.Run(async () =>
        {
            foreach (var clip in effects)
                await clip.Prepare().ConfigureAwait(false);
        });
    }

    /// <summary>The card is gone, and will not ask again. The frames set the pace.</summary>
    public static void Disconnect() => hasCard = false;

    static Dictionary<string, SoundClip> Table => field ??= ReadTable();

    static Dictionary<string, SoundClip> ReadTable()
    {
        var table = new Dictionary<string, SoundClip>();
        foreach (var row in Content.Try($"{SoundClip.Folder}/sounds.json", Content.Read<SoundRow[]>) ?? [])
            if (!table.TryAdd(row.Id, new(row)))
                Log.Warn($"sounds.json: '{row.Id}' stands there twice; the first counts.");
        return table;
    }

    internal static void Begin(SoundSource source, Voice voice)
    {
        if (!playing.Contains(source))
            playing.Add(source);
        mixer.Add(voice);
    }

    internal static void Advance()
    {
        if (!hasCard)
            mixer.Pass(Time.RealDelta);
        playing.RemoveAll(static source => !source.IsPlaying);
        GiveRoom();
    }

    /// <summary>An attraction with a tune of its own, or a fanfare, has the music behind it.</summary>
    static void GiveRoom()
    {
        var hasLeader = playing.Exists(static source => source.Clip is { Leads: true } && source.Loudness > 0);
        MusicBus.Room = hasLeader
            ? Math.Max(BehindALeader, MusicBus.Room - Time.RealDelta / SecondsToStepBack)
            : Math.Min(1, MusicBus.Room + Time.RealDelta / SecondsToReturn);
    }

    internal static void Reset()
    {
        foreach (var source in playing)
            source.Stop();
        playing.Clear();
        if (!hasCard)
            mixer.Pass(0);
        Master.Reset();
        MusicBus.Reset();
        EffectBus.Reset();
    }
}
