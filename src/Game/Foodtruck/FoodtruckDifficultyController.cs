namespace Kettlorum.Game;

/// <summary>The road gets harder each time it is begun in a week. So far it does not.</summary>
public sealed class FoodtruckDifficultyController : OnePerGame<FoodtruckDifficultyController>
{
    public FTRDifficultyDTO[] difficultyData = [new()];

    /// <summary>After the last row, the last one stays.</summary>
    public FTRDifficultyDTO GetData(int index) => difficultyData[Math.Clamp(index, 0, difficultyData.Length - 1)];

    /// <summary>What changes from the first day of the road (min) to the last (max).</summary>
    public sealed class FTRDifficultyDTO
    {
        public string resetName = "";

        /// <summary>The share of the day that is cut off.</summary>
        public float min_time, max_time;

        /// <summary>How long guests stay in each mood.</summary>
        public float[] min_patience = new float[4], max_patience = new float[4];

        /// <summary>The chance that a guest orders two dishes.</summary>
        public float min_ppc, max_ppc;
    }
}
