namespace Kettlorum.Game.Stages;

/// <summary>Days that ask for a sum and a chain under rules: on the fame road, and on the truck's.</summary>
public static class RTFLevelData
{
    /// <summary>A day of the fame road.</summary>
    public class RTFLevelDTO
    {
        /// <summary>The day's number.</summary>
        public int level;

        /// <summary>How many guests come.</summary>
        public int qc;

        /// <summary>How long it lasts, in seconds.</summary>
        public int time;

        /// <summary>The money that it asks for.</summary>
        public int t_coins;

        /// <summary>The chain that it asks for.</summary>
        public int t_combo;

        public List<string> rules = [];

        public virtual IReadOnlyList<string> GetRules() => rules;

        public virtual void SetRules(List<string> newRules) => rules = newRules;

        public virtual bool ComputeVictory(GameLogicPlayer seat) =>
            seat.MoneyGame >= t_coins && seat.BestCombo >= t_combo && seat.omniPlayer.failed_rule is null;

        /// <summary>Whoever writes days may leave a space in an id.</summary>
        public virtual void CheckData() => rules = [.. rules.Select(static rule => rule.Replace(" ", ""))];
    }
}
