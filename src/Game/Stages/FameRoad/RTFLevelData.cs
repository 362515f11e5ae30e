namespace Kettlorum.Game.Stages;

/// <summary>
/// The days of the fame road and of the food truck. To win one, the player has to earn a sum of money and reach a
/// combo, under special rules.
/// </summary>
public static class RTFLevelData
{
    /// <summary>A day of the fame road. The food truck's days derive from this class.</summary>
    public class RTFLevelDTO
    {
        /// <summary>The day's number.</summary>
        public int level;

        /// <summary>Number of guests.</summary>
        public int qc;

        /// <summary>The length of the day in seconds.</summary>
        public int time;

        /// <summary>Money that has to be earned.</summary>
        public int t_coins;

        /// <summary>Combo that has to be reached.</summary>
        public int t_combo;

        public List<string> rules = [];

        public virtual IReadOnlyList<string> GetRules() => rules;

        public virtual void SetRules(List<string> newRules) => rules = newRules;

        public virtual bool ComputeVictory(GameLogicPlayer seat) =>
            seat.MoneyGame >= t_coins && seat.BestCombo >= t_combo && seat.omniPlayer.failed_rule is null;

        /// <summary>Removes spaces from the ids of the rules, where designers may have left some.</summary>
        public virtual void CheckData() => rules = [.. rules.Select(static rule => rule.Replace(" ", ""))];
    }
}
