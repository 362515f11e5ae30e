namespace Kettlorum.Game.Core;

public sealed partial class SoundManager
{
    /// <summary>Places for effects that are heard at once. When all are taken, there will be more.</summary>
    public int initial_fx_sources = 10;

    readonly List<SoundSource> fx_sources = [];

    /// <summary>
    /// Plays an effect once, or again and again. Whoever starts a loop keeps what this gives back, and stops it. Null where there is no such
    /// effect.
    /// </summary>
    public SoundSource? PlayFx(string id, bool loop = false, float delay = 0) =>
        dict_effects.TryGetValue(id, out var effect) && effect.audio is not null
            ? PlayFX(effect.audio, loop, delay)
            : null;

    /// <summary>Plays a recording that the game's own table of effects does not know.</summary>
    public SoundSource? PlayFX(SoundClip clip, bool loop, float delay)
    {
        if (imDie)
            return null;
        var source = GetFxSource();
        source.Clip = clip;
        source.Loop = loop;
        source.Play(delay);
        // Whoever started it stands still, too.
        if (loop && isPaused)
            source.Pause();
        return source;
    }

    /// <summary>Whether an effect is heard. Also true while another one plays the same recording.</summary>
    public bool IsPlayingFx(string id) =>
        dict_effects.TryGetValue(id, out var effect)
        && effect.audio is { } clip
        && fx_sources.Exists(source => source.IsPlaying && source.Clip?.Name == clip.Name);

    /// <summary>
    /// Takes the place of one that has fallen silent. Whoever still holds that one can do nothing to this: when he stops it late, no other
    /// sound is cut off.
    /// </summary>
    SoundSource GetFxSource()
    {
        var another = new SoundSource(Sound.EffectBus) { Pitch = pitch };
        var idle = fx_sources.FindIndex(static source => !source.IsPlaying);
        if (idle < 0)
            fx_sources.Add(another);
        else
            fx_sources[idle] = another;
        return another;
    }
}
