namespace Kettlorum.Game.Maps;

/// <summary>
/// Plays the noise of building work. All construction sites share one sound. It fades out after some seconds, because
/// by then the player has noticed it.
/// </summary>
public sealed class BuildingZoneAudioControl : OnePerScene<BuildingZoneAudioControl>
{
    const string Noise = "construction-set";
    const float PlaySeconds = 10;
    const float FadeSeconds = 2;

    readonly HashSet<int> visibleSites = [];
    SoundSource? audio_construction;

    /// <summary>The id that the next construction site gets.</summary>
    int c_id;

    /// <summary>Registers a visible construction site, which starts the noise, and returns the site's id.</summary>
    /// <param name="id">The id of the site, or -1 if it's new.</param>
    public int CheckOn(int id)
    {
        if (id == -1)
            id = c_id++;
        visibleSites.Add(id);
        Play();
        return id;
    }

    public void CheckOff(int id)
    {
        visibleSites.Remove(id);
        if (visibleSites.Count == 0)
            Stop();
    }

    void Play()
    {
        if (audio_construction is { IsPlaying: true })
            return;
        var sound = audio_construction = SoundManager.instance.PlayFx(Noise, loop: true);
        After(PlaySeconds, () => sound?.Fade(0, FadeSeconds).Then(sound.Stop));
    }

    void Stop() => audio_construction?.Stop();

    protected override void Destroyed() => Stop();
}
