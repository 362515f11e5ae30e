namespace Kettlorum.Game.Core;

public sealed partial class SoundManager
{
    const float FadeSeconds = .5f;
    const float LeaveSeconds = .4f;

    SoundSource music_source = new(Sound.MusicBus) { Loop = true };

    /// <summary>Where each tune was when another took its place, so that nobody who comes back from the shop hears its first bars once more.</summary>
    readonly Dictionary<string, int> left_at = [];

    /// <summary>Plays music in place of what was playing. Where a cafe or a scene has a tune of its own for it, that one is heard.</summary>
    public void PlayMusic(string id, float volume = 1)
    {
        if (!dict_musics.TryGetValue(OwnTune(id), out var music))
            dict_musics.TryGetValue(id, out music);
        if (music?.audio is { } clip)
            PlayMusic(clip, volume, isNewDay: id == "game");
    }

    /// <summary>What plays already goes on, at full volume. Anything else comes softly while the old tune goes; all but a new day's
    /// goes on where it was.</summary>
    public void PlayMusic(SoundClip clip, float volume = 1, bool isNewDay = false)
    {
        if (music_source.Clip?.Name == clip.Name)
        {
            FadeMusic(1);
            return;
        }
        LeaveTune();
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

    void LeaveTune()
    {
        if (music_source is not { IsPlaying: true, Clip: { } clip } old)
            return;
        left_at[clip.Name] = old.Position;
        old.Fade(0, LeaveSeconds).Then(old.Stop);
    }

    public void FadeMusic(float v) => music_source.Fade(v, FadeSeconds);

    public void StopMusic()
    {
        music_source.Stop();
        music_source.Clip = null;
    }
}
