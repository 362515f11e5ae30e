namespace Kettlorum.Game.Stages;

/// <summary>New targets and durations for the days of one cafe, from the remote configuration.</summary>
public sealed class LevelCalibrationDTO4
{
    public LevelCalibrationDTO4_Calibration[] calibration = [];
    public LevelCalibrationDTO4_CalibrationRTF[] calibration_rtf = [];
    public int version;

    /// <summary>Returns an empty calibration if the text is empty or can't be read.</summary>
    public static LevelCalibrationDTO4 FromJSON(string text)
    {
        var read = text.Length == 0 ? new() : JsonHelper.Read<LevelCalibrationDTO4>(text) ?? new();
        read.IntegrityCheck();
        return read;
    }

    /// <summary>Removes nulls, which the JSON can contain in place of a list or a row.</summary>
    public void IntegrityCheck()
    {
        calibration = [.. (calibration ?? []).OfType<LevelCalibrationDTO4_Calibration>()];
        calibration_rtf = [.. (calibration_rtf ?? []).OfType<LevelCalibrationDTO4_CalibrationRTF>()];
    }
}

/// <summary>The new targets and duration of one day.</summary>
/// <param name="time">Duration in seconds.</param>
/// <param name="t1">
/// The money needed for one star. <paramref name="t2"/> and <paramref name="t3"/> are for two and three stars.
/// </param>
public sealed record LevelCalibrationDTO4_Calibration(int level, float time, float t1, float t2, float t3);

/// <summary>The new duration, targets and rules of one day of the fame road.</summary>
public sealed record LevelCalibrationDTO4_CalibrationRTF(
    int level,
    float time,
    float t1,
    int combo,
    List<string> rules
);
