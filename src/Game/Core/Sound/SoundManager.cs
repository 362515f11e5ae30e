namespace Kettlorum.Game.Core;

/// <summary>
/// Music and sounds by their ids, which stand in content/sound. It remembers what the player wants to hear, and all of it follows the speed
/// of the game.
/// </summary>
public sealed partial class SoundManager : OnePerGame<SoundManager>
{
    readonly Saved<bool> mute_fx = new("_mute_fx", false);
    readonly Saved<bool> mute_music = new("_mute_music", false);

    /// <summary>From 0 to 1. Whoever likes soft music under clear sounds has it.</summary>
    readonly Saved<float> volume_fx = new("volume_fx", 1);
    readonly Saved<float> volume_music = new("volume_music", 1);

    /// <inheritdoc cref="volume_fx"/>
    public float EffectVolume
    {
        get => volume_fx.Value;
        set => Sound.EffectBus.Volume = volume_fx.Value = value;
    }

    /// <inheritdoc cref="volume_fx"/>
    public float MusicVolume
    {
        get => volume_music.Value;
        set => Sound.MusicBus.Volume = volume_music.Value = value;
    }

    /// <summary>Something to be heard, and its id.</summary>
    public sealed record MusicDTO(string id, SoundClip? audio);

    /// <inheritdoc cref="MusicDTO"/>
    public sealed record EffectDTO(string id, SoundClip? audio);

    public IReadOnlyList<MusicDTO> musics =
    [
        .. Sound.Clips.Where(static clip => clip.IsMusic).Select(static clip => new MusicDTO(clip.Id, clip)),
    ];
    public IReadOnlyList<EffectDTO> effects =
    [
        .. Sound.Clips.Where(static clip => !clip.IsMusic).Select(static clip => new EffectDTO(clip.Id, clip)),
    ];

    readonly Dictionary<string, MusicDTO> dict_musics = [];
    readonly Dictionary<string, EffectDTO> dict_effects = [];

    /// <summary>The game is over: nothing new is heard.</summary>
    bool imDie;

    bool isPaused;

    /// <summary>The pitch of all that is heard now, and of what begins next.</summary>
    float pitch = 1;

    public bool IsMuteFx { get; private set; }
    public bool IsMuteMusic { get; private set; }

    protected override void FirstCreated()
    {
        foreach (var music in musics)
            dict_musics.TryAdd(music.id, music);
        foreach (var effect in effects)
            dict_effects.TryAdd(effect.id, effect);
        for (var i = 0; i < initial_fx_sources; i++)
            fx_sources.Add(new(Sound.EffectBus));
    }

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 2);

    protected override void Disabled() => imDie = true;

    void OnLoadData()
    {
        MuteEffects(mute_fx.Value, save: false);
        MuteMusic(mute_music.Value, save: false);
        Sound.EffectBus.Volume = EffectVolume;
        Sound.MusicBus.Volume = MusicVolume;
    }

    /// <summary>What is muted plays on, unheard.</summary>
    public void MuteEffects(bool mute, bool save = true)
    {
        Sound.EffectBus.IsMuted = IsMuteFx = mute;
        if (save)
            mute_fx.Value = mute;
    }

    /// <inheritdoc cref="MuteEffects"/>
    public void MuteMusic(bool mute, bool save = true)
    {
        Sound.MusicBus.IsMuted = IsMuteMusic = mute;
        if (save)
            mute_music.Value = mute;
    }

    /// <summary>Everything, while an advert has the word.</summary>
    public void MuteAll(bool mute) => Sound.Master.Volume = mute ? 0 : 1;

    /// <summary>All that is heard now, and every loop that begins meanwhile, until <see cref="ResumeAll"/>.</summary>
    public void PauseAll()
    {
        isPaused = true;
        ForAll(static source => source.Pause());
    }

    public void ResumeAll()
    {
        isPaused = false;
        ForAll(static source => source.Resume());
    }

    /// <summary>While the player holds the slider of the music, he hears it in a pause, too.</summary>
    internal void TryMusic(bool isHeld)
    {
        if (isHeld)
            music_source.Resume();
        else if (isPaused)
            music_source.Pause();
    }

    /// <summary>When he lets go of the slider of the sounds, one of them tells how loud they are now.</summary>
    internal void TryEffects(bool isHeld)
    {
        if (!isHeld)
            PlayFx("machine-done");
    }

    /// <summary>Follows the speed of the game.</summary>
    public void Pitch(float v)
    {
        pitch = v;
        ForAll(source => source.Pitch = v);
    }

    void ForAll(Action<SoundSource> change)
    {
        change(music_source);
        fx_sources.ForEach(change);
    }
}
