namespace Kettlorum.Game;

/// <summary>Counts what achievements are given for. So far there are none.</summary>
public sealed class AwardManager : OnePerGame<AwardManager>
{
    public void AddTrackCurrent(AwardTrackerId id, float value, bool track) { }

    public void SetTrackCurrent(AwardTrackerId id, float value, bool track) { }
}
