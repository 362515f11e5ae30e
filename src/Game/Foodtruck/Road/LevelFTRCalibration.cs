namespace Kettlorum.Game.Foodtruck;

/// <summary>New targets and lengths for the days of the road, sent from afar.</summary>
public sealed class LevelFTRCalibration
{
    public List<LevelRTFCalibrationDTO> calibration = [];
    public int version;

    /// <summary>A text that cannot be read changes nothing.</summary>
    public static LevelFTRCalibration FromJSON(string data)
    {
        var read = data.Length == 0 ? new() : JsonHelper.Read<LevelFTRCalibration>(data) ?? new();
        read.IntegrityCheck();
        return read;
    }

    /// <summary>A text may say that there is no list at all, or no row in it.</summary>
    public void IntegrityCheck() => calibration = [.. (calibration ?? []).OfType<LevelRTFCalibrationDTO>()];
}

/// <param name="level">Which day.</param>
/// <param name="time">Its length in seconds.</param>
/// <param name="t1">The money that it asks for.</param>
/// <param name="sub_t1">The part of it that is asked for in any case.</param>
/// <param name="rate_sales">The share of all possible sales.</param>
/// <param name="combo">The chain.</param>
/// <param name="rules">From which its own are drawn.</param>
public sealed record LevelRTFCalibrationDTO(
    int level,
    float time,
    float t1,
    float sub_t1,
    float rate_sales,
    int combo,
    List<string> rules
);
