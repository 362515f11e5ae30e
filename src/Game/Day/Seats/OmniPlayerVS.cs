namespace Kettlorum.Game;

/// <summary>An opponent whose recorded day is played again. So far there are no duels.</summary>
public sealed class OmniPlayerVS : OmniPlayer
{
    static readonly PerGame<int> faults = new(static () => 0);

    /// <summary>How often the replay did not go as recorded.</summary>
    public static int FAULTS { get => faults.Value; set => faults.Value = value; }

    /// <summary>Of a bot.</summary>
    public int seed;

    /// <summary>The first letter of its name; "0" for a recording.</summary>
    public string bot_difficulty = "0";

    /// <summary>A bot has played in its place.</summary>
    public void TransferScore(int seed, string botDifficulty, int money, int gems, int supplies)
    {
        (this.seed, bot_difficulty) = (seed, botDifficulty);
        (money_game, money_gems_game, money_supplies_game) = (money, gems, supplies);
    }

    public void TransferStats(Dictionary<string, int> stats) => dict_stats = stats;
}
