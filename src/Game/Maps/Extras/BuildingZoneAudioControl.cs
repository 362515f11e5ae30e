namespace Kettlorum.Game.Maps;

/// <summary>However many places are being built, they make one noise together, and only until the player has heard who has begun to work.</summary>
public sealed class BuildingZoneAudioControl : OnePerScene<BuildingZoneAudioControl>
{
    const string Noise = "construction-set";
    const float HeardSeconds = 10;
    const float FadeSeconds = 2;

    readonly HashSet<int> audible = [];
    SoundSource? audio_construction;

    /// <summary>The next id to hand out.</summary>
    int c_id;

    /// <param name="id">-1 for a place that is new. Gives back its id.</param>
    public int CheckOn(int id)
    {
        if (id == -1)
            id = c_id++;
        audible.Add(id);
        Play();
        return id;
    }

    public void CheckOff(int id)
    {
        audible.Remove(id);
        if (audible.Count == 0)
            Stop();
    }

    void Play()
    {
        if (audio_construction is { IsPlaying: true })
            return;
        var noise = audio_construction = SoundManager.instance.PlayFx(Noise, loop: true);
        After(HeardSeconds, () => noise?.Fade(0, FadeSeconds).Then(noise.Stop));
    }

    void Stop() => audio_construction?.Stop();

    protected override void Destroyed() => Stop();
}
