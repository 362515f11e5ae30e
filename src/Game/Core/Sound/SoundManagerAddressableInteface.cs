namespace Kettlorum.Game.Core;

/// <summary>
/// Implemented by assets that contain their own sounds. Any other sound is taken from the game's own table.
/// </summary>
public interface SoundManagerAddressableInteface
{
    IReadOnlyList<SoundManager.MusicDTO> sound_music { get; }
    IReadOnlyList<SoundManager.EffectDTO> sound_effects { get; }

    SoundSource? PlayFX(string id, bool loop = false, float delay = 0) =>
        sound_effects.FirstOrDefault(effect => effect.id == id)?.audio is { } clip
            ? SoundManager.instance.PlayFX(clip, loop, delay)
            : SoundManager.instance.PlayFx(id, loop, delay);

    void PlayMusic(string id, float volume = 1)
    {
        if (sound_music.FirstOrDefault(music => music.id == id)?.audio is { } clip)
            SoundManager.instance.PlayMusic(clip, volume);
        else
            SoundManager.instance.PlayMusic(id, volume);
    }
}
