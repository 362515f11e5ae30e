namespace Kettlorum.Game;

public sealed partial class SoundManager
{
    const float FadeSeconds = .5f;

    readonly SoundSource music_source = new(Sound.MusicBus) { Loop = true };

    /// <summary>Plays music in place of what was playing. Where a cafe or a scene has a tune of its own for it, that one is heard.</summary>
    public void PlayMusic(string id, float volume = 1)
    {
        if (!dict_musics.TryGetValue(OwnTune(id), out var music)) dict_musics.TryGetValue(id, out music);
        if (music?.audio is { } clip) PlayMusic(clip, volume);
    }

    /// <summary>What plays already goes on, at full volume. Anything else begins softly.</summary>
    public void PlayMusic(SoundClip clip, float volume = 1)
    {
        if (music_source.Clip?.Name == clip.Name)
        {
            FadeMusic(1);
            return;
        }
        (music_source.Clip, music_source.Volume) = (clip, 0);
        music_source.Play();
        FadeMusic(volume);
    }

    public void FadeMusic(float v) => music_source.Fade(v, FadeSeconds);

    public void StopMusic()
    {
        music_source.Stop();
        music_source.Clip = null;
    }

    /// <summary>"game" in the diner is "game-usa", and on a cafe's own map "main" is "level-map".</summary>
    static string OwnTune(string id) => (id, Scenes.Current.Name) switch
    {
        ("game", _) => $"game-{LevelManager.instance.stage}".ToLowerInvariant(),
        ("main", "LevelMap") => "level-map",
        ("comic-shop", "Decoration") => "decoration",
        _ => id,
    };
}
