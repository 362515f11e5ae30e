namespace Kettlorum.Game.Core;

public sealed partial class SoundManager
{
    const float FadeSeconds = .5f;
    const float FadeOutSeconds = .4f;

    SoundSource music_source = new(Sound.MusicBus) { Loop = true };

    /// <summary>
    /// Where each tune was interrupted by another, so that it goes on from there. Otherwise the player would hear its
    /// first bars again after every visit to the shop.
    /// </summary>
    readonly Dictionary<string, int> left_at = [];

    /// <summary>
    /// Replaces the music. If the cafe or the scene has its own tune for this id, that one is played.
    /// </summary>
    public void PlayMusic(string id, float volume = 1)
    {
        if (!dict_musics.TryGetValue(OwnTune(id), out var music))
            dict_musics.TryGetValue(id, out music);
        if (music?.audio is { } clip)
            PlayMusic(clip, volume, isNewDay: id == "game");
    }

    /// <summary>
    /// Fades from the current music to another clip. If the clip is already playing, it just goes on at full volume.
    /// Otherwise it starts where it was last interrupted, except on a new day.
    /// </summary>
    public void PlayMusic(SoundClip clip, float volume = 1, bool isNewDay = false)
    {
        if (music_source.Clip?.Name == clip.Name)
        {
            FadeMusic(1);
            return;
        }
        FadeOutTune();
        music_source = new(Sound.MusicBus)
        {
            Loop = true,
            Clip = clip,
            Volume = 0,
            Pitch = pitch,
        };
        music_source.Play(from: isNewDay ? 0 : left_at.GetValueOrDefault(clip.Name));
        FadeMusic(volume);
    }

    void FadeOutTune()
    {
        if (music_source is not { IsPlaying: true, Clip: { } clip } source)
            return;
        left_at[clip.Name] = source.Position;
        source.Fade(0, FadeOutSeconds).Then(source.Stop);
    }

    public void FadeMusic(float v) => music_source.Fade(v, FadeSeconds);

    public void StopMusic()
    {
        music_source.Stop();
        music_source.Clip = null;
    }
}
