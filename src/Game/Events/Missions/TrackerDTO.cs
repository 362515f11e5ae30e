namespace Kettlorum.Game;

/// <summary>Something that is counted, and the missions that count it.</summary>
public sealed class TrackerDTO(string track_id, Parameters parameters)
{
    public string track_id { get; } = track_id;

    /// <summary>Where, with what, and from what on.</summary>
    public Parameters parameters { get; } = parameters;

    public readonly List<MissionDTO> missions = [];

    /// <summary>It counts what is bought for a cafe, and all of that is as good as it gets: it will never count again.</summary>
    internal bool IsOver
    {
        get
        {
            if (track_id is not ("BuyArcade" or "UpgradeBeauty" or "UpgradeFullMachine")) return false;
            if (!Enum.TryParse<StageId>(parameters.GetString("stage"), out var cafe)) return false;
            var counted = SpotManager.instance.GetItems(cafe).FindAll(spot => track_id switch
            {
                "BuyArcade" => spot.Id == parameters.GetString("machine"),
                "UpgradeBeauty" => SpotDTO.IsBeauty(spot.Id),
                _ => SpotDTO.IsMachine(spot.Id),
            });
            return counted.Count > 0 && counted.TrueForAll(spot => spot.IsMaxed(cafe));
        }
    }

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
