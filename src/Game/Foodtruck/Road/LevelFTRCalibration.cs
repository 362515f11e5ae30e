namespace Kettlorum.Game.Foodtruck;

/// <summary>New targets and durations for the days of the road, from remote configuration.</summary>
public sealed class LevelFTRCalibration
{
    public List<LevelRTFCalibrationDTO> calibration = [];
    public int version;

    /// <summary>Reads a calibration. If the text can't be read, returns an empty one, which changes nothing.</summary>
    public static LevelFTRCalibration FromJSON(string data)
    {
        var calibration = data.Length == 0 ? new() : JsonHelper.Read<LevelFTRCalibration>(data) ?? new();
        calibration.IntegrityCheck();
        return calibration;
    }

    /// <summary>Removes null values, which the JSON may contain in place of the list or of a row.</summary>
    public void IntegrityCheck() => calibration = [.. (calibration ?? []).OfType<LevelRTFCalibrationDTO>()];
}

/// <param name="time">Seconds that the day lasts.</param>
/// <param name="t1">The day's money target.</param>
/// <param name="sub_t1">The fixed part of the target, for later roads.</param>
/// <param name="rate_sales">The fraction of the expected sales that is added to the fixed part.</param>
/// <param name="rules">The possible rules, from which the day's rules are chosen at random.</param>
public sealed record LevelRTFCalibrationDTO(
    int level,
    float time,
    float t1,
    float sub_t1,
    float rate_sales,
    int combo,
    List<string> rules
);
