namespace Kettlorum.Game.Core;

/// <summary>
/// Plays music and sounds by their ids, which are listed in content/sound. It also saves the player's sound settings,
/// and adapts the pitch to the speed of the game.
/// </summary>
public sealed partial class SoundManager : OnePerGame<SoundManager>
{
    readonly Saved<bool> mute_fx = new("_mute_fx", false);
    readonly Saved<bool> mute_music = new("_mute_music", false);

    /// <summary>The volume of the sound effects, from 0 to 1.</summary>
    readonly Saved<float> volume_fx = new("volume_fx", 1);

    /// <summary>The volume of the music, from 0 to 1.</summary>
    readonly Saved<float> volume_music = new("volume_music", 1);

    /// <inheritdoc cref="volume_fx"/>
    public float EffectVolume
    {
        get => volume_fx.Value;
        set => Sound.EffectBus.Volume = volume_fx.Value = value;
    }

    /// <inheritdoc cref="volume_music"/>
    public float MusicVolume
    {
        get => volume_music.Value;
        set => Sound.MusicBus.Volume = volume_music.Value = value;
    }

    public sealed record MusicDTO(string id, SoundClip? audio);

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

    /// <summary>True once the game is closing. From then on, no new sounds are played.</summary>
    bool imDie;

    bool isPaused;

    /// <summary>The pitch of all sounds, including those that start later.</summary>
    float pitch = 1;

    public bool IsMuteFx { get; private set; }
    public bool IsMuteMusic { get; private set; }

    protected override void InstanceCreated()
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

    /// <summary>Muted effects go on playing, but can't be heard.</summary>
    public void MuteEffects(bool mute, bool save = true)
    {
        Sound.EffectBus.IsMuted = IsMuteFx = mute;
        if (save)
            mute_fx.Value = mute;
    }

    /// <summary>Muted music goes on playing, but can't be heard.</summary>
    public void MuteMusic(bool mute, bool save = true)
    {
        Sound.MusicBus.IsMuted = IsMuteMusic = mute;
        if (save)
            mute_music.Value = mute;
    }

    /// <summary>Mutes everything while an advert is shown.</summary>
    public void MuteAll(bool mute) => Sound.Master.Volume = mute ? 0 : 1;

    /// <summary>
    /// Pauses all sounds until <see cref="ResumeAll"/>, including loops that are started in the meantime.
    /// </summary>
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

    /// <summary>Lets the player hear the music while moving its volume slider, even if the game is paused.</summary>
    internal void PreviewMusic(bool isHeld)
    {
        if (isHeld)
            music_source.Resume();
        else if (isPaused)
            music_source.Pause();
    }

    /// <summary>
    /// Plays a sound when the player releases the volume slider of the effects, as an example of how loud they are.
    /// </summary>
    internal void PreviewEffects(bool isHeld)
    {
        if (!isHeld)
            PlayFx("machine-done");
    }

    /// <summary>Adapts the pitch of all sounds to the speed of the game.</summary>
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
