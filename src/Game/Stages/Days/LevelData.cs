namespace Kettlorum.Game.Stages;

/// <summary>The days of one cafe. Their file lies in content/days; its members are named as here, and enumerations are numbers.</summary>
public sealed partial class LevelData
{
    public StageId stage_id;

    /// <summary>The days by their number. Day 0 only keeps the place: nobody plays it.</summary>
    public LevelDTO[] levels = [];

    internal LevelData Copy() =>
        new() { stage_id = stage_id, levels = Array.ConvertAll(levels, static day => day.Copy()) };

    /// <summary>What a day has to offer for money earned.</summary>
    /// <param name="reward_id">What is paid.</param>
    /// <param name="reward_value">How much of it.</param>
    /// <param name="target_score">The money to be earned.</param>
    public sealed class LevelTargetDTO(CurrencyId reward_id, int reward_value, int target_score)
    {
        public CurrencyId reward_id { get; set; } = reward_id;
        public int reward_value { get; set; } = reward_value;
        public int target_score { get; set; } = target_score;
    }

    /// <summary>Who comes on a day.</summary>
    /// <param name="qc">How many guests.</param>
    /// <param name="qc_box">How many of them share the mix of small and large orders.</param>
    /// <param name="ppc">The shares of guests who order one dish, and two.</param>
    /// <param name="tpc">Seconds from one group to the next.</param>
    /// <param name="burst">The odds of groups of one, two and so on.</param>
    /// <param name="patience_levels">The odds of the moods 1, 2 and so on.</param>
    public sealed record LevelGameplayConfigDTO(
        int qc,
        int qc_box,
        float[] ppc,
        float tpc,
        float[] burst,
        float[] patience_levels
    )
    {
        /// <summary>Guests who come for the wifi.</summary>
        public int cinephilers_qc => (int)MathF.Floor(qc * .5f);
    }
}
