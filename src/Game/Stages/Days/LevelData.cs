namespace Kettlorum.Game.Stages;

/// <summary>
/// The days of one cafe, from a file in content/days. In the file, the fields have the same names as here, and
/// enumerations are numbers.
/// </summary>
public sealed partial class LevelData
{
    public StageId stage_id;

    /// <summary>The days, indexed by their number. Day 0 is only a placeholder, and is never played.</summary>
    public LevelDTO[] levels = [];

    internal LevelData Copy() =>
        new() { stage_id = stage_id, levels = Array.ConvertAll(levels, static day => day.Copy()) };

    /// <summary>A target for the money earned on a day, and its reward.</summary>
    /// <param name="reward_id">The currency of the reward.</param>
    /// <param name="reward_value">The amount of the reward.</param>
    /// <param name="target_score">The money that has to be earned.</param>
    public sealed class LevelTargetDTO(CurrencyId reward_id, int reward_value, int target_score)
    {
        public CurrencyId reward_id { get; set; } = reward_id;
        public int reward_value { get; set; } = reward_value;
        public int target_score { get; set; } = target_score;
    }

    /// <summary>How many guests come on a day, how quickly, and what they are like.</summary>
    /// <param name="qc">Number of guests.</param>
    /// <param name="qc_box">
    /// For how many guests the size of the order is decided in advance, so that the fractions in <paramref name="ppc"/>
    /// are exact.
    /// </param>
    /// <param name="ppc">The fraction of guests who order one dish, then the fraction of guests who order two.</param>
    /// <param name="tpc">Seconds from one group of guests to the next.</param>
    /// <param name="burst">The probability of each group size: one guest, two guests, and so on.</param>
    /// <param name="patience_levels">The probability of each level of patience, starting with level 1.</param>
    public sealed record LevelGameplayConfigDTO(
        int qc,
        int qc_box,
        float[] ppc,
        float tpc,
        float[] burst,
        float[] patience_levels
    )
    {
        /// <summary>Number of guests who come for the wifi.</summary>
        public int cinephilers_qc => (int)MathF.Floor(qc * .5f);
    }
}
