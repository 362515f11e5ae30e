namespace Kettlorum.Game;

/// <summary>Something that is counted, and the missions that count it.</summary>
public sealed class TrackerDTO(string track_id, Parameters parameters)
{
    public string track_id { get; } = track_id;

    /// <summary>Where, with what, and from what on.</summary>
    public Parameters parameters { get; } = parameters;

    public readonly List<MissionDTO> missions = [];

    public string GetChecksum() => LocalTracking.GetChecksum(track_id, parameters);

    public void Register_AddValue(int value)
    {
        foreach (var mission in missions) mission.Register_AddValue(value);
    }

    public void Register_SetValue(int value)
    {
        foreach (var mission in missions) mission.Register_SetValue(value);
    }
}
