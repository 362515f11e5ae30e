namespace Kettlorum.Game;

public sealed partial class SoundManager
{
    /// <summary>How many effects can be heard at once before more sources are made.</summary>
    public int initial_fx_sources = 10;

    readonly List<SoundSource> fx_sources = [];

    /// <summary>
    /// Plays an effect once, or again and again. Whoever starts a loop keeps what this gives back, and stops it. Null where there is no such
    /// effect.
    /// </summary>
    public SoundSource? PlayFx(string id, bool loop = false, float delay = 0) =>
        dict_effects.TryGetValue(id, out var effect) && effect.audio is not null ? PlayFX(effect.audio, loop, delay) : null;

    /// <summary>The same for a sound that came with something else than the game's own table.</summary>
    public SoundSource? PlayFX(SoundClip clip, bool loop, float delay)
    {
        if (imDie) return null;
        var source = GetFxSource();
        // Whoever had it before may have wanted it softer.
        (source.Clip, source.Loop, source.Volume) = (clip, loop, 1);
        source.Play(delay);
        return source;
    }

    /// <summary>Also true while another effect plays the same recording.</summary>
    public bool IsPlayingFx(string id) =>
        dict_effects.TryGetValue(id, out var effect) && effect.audio is { } clip && fx_sources.Exists(source => source.IsPlaying && source.Clip?.Name == clip.Name);

    SoundSource GetFxSource()
    {
        if (fx_sources.Find(static source => !source.IsPlaying) is { } idle) return idle;
        var another = new SoundSource(Sound.EffectBus);
        fx_sources.Add(another);
        return another;
    }
}
