namespace Kettlorum.Game.Stages;

/// <summary>New targets and lengths for the days of one cafe, sent from afar.</summary>
public sealed class LevelCalibrationDTO4
{
    public LevelCalibrationDTO4_Calibration[] calibration = [];
    public LevelCalibrationDTO4_CalibrationRTF[] calibration_rtf = [];
    public int version;

    /// <summary>A text that cannot be read changes nothing.</summary>
    public static LevelCalibrationDTO4 FromJSON(string text)
    {
        var read = text.Length == 0 ? new() : JsonHelper.Read<LevelCalibrationDTO4>(text) ?? new();
        read.IntegrityCheck();
        return read;
    }

    /// <summary>A text may say that there is no list at all, or no row in it.</summary>
    public void IntegrityCheck()
    {
        calibration = [.. (calibration ?? []).OfType<LevelCalibrationDTO4_Calibration>()];
        calibration_rtf = [.. (calibration_rtf ?? []).OfType<LevelCalibrationDTO4_CalibrationRTF>()];
    }
}

/// <param name="level">Which day.</param>
/// <param name="time">Its length in seconds.</param>
/// <param name="t1">The money for one star; and so on.</param>
public sealed record LevelCalibrationDTO4_Calibration(int level, float time, float t1, float t2, float t3);

/// <summary>Length, target, chain and rules of a day of the fame road.</summary>
public sealed record LevelCalibrationDTO4_CalibrationRTF(
    int level,
    float time,
    float t1,
    int combo,
    List<string> rules
);
