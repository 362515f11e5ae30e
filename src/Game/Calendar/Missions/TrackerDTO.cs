namespace Kettlorum.Game.Calendar;

/// <summary>
/// Something that is counted, such as duels won in a certain cafe, and the missions that depend on it.
/// </summary>
public sealed class TrackerDTO(string track_id, Parameters parameters)
{
    public string track_id { get; } = track_id;

    /// <summary>The details of what is counted, such as the cafe, the dish or a minimum.</summary>
    public Parameters parameters { get; } = parameters;

    public readonly List<MissionDTO> missions = [];

    internal MissionCount Count { get; } =
        MissionCount.Of(track_id, [.. parameters.DictStrings.Keys, .. parameters.DictInts.Keys]);

    /// <summary>
    /// True if the count can't rise any more, because everything that it covers is already bought or learned at the
    /// highest level.
    /// </summary>
    internal bool IsOver
    {
        get
        {
            if (Count == MissionCount.UpgradeOutfitOrChar)
                return SkillManager.instance.IsSkillsMaxed();
            if (!Count.IsPurchase)
                return false;
            if (!Enum.TryParse<StageId>(parameters.GetString("stage"), out var cafe))
                return false;
            var counted = SpotManager
                .instance.GetItems(cafe)
                .FindAll(spot =>
                    Count == MissionCount.BuyArcade ? spot.Id == parameters.GetString("machine")
                    : Count == MissionCount.UpgradeBeauty ? SpotDTO.IsBeauty(spot.Id)
                    : SpotDTO.IsMachine(spot.Id)
                );
            return counted.Count > 0 && counted.TrueForAll(spot => spot.IsMaxed(cafe));
        }
    }

    public string GetChecksum() => LocalTracking.GetChecksum(track_id, parameters);

    public void Register_AddValue(int value)
    {
        foreach (var mission in missions)
            mission.Register_AddValue(value);
    }

    public void Register_SetValue(int value)
    {
        foreach (var mission in missions)
            mission.Register_SetValue(value);
    }
}
