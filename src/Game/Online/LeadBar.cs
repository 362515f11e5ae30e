namespace Kettlorum.Game;

/// <summary>One player's share of a duel. So far it only counts.</summary>
public sealed class LeadBar : Component
{
    public required Label txt_coins;

    public int score { get; private set; }

    public void SetProfile(string name, Picture? selfie) { }

    public void SetScore(int score, bool immediate)
    {
        this.score = score;
        txt_coins.Text = Numbers.Text(score);
    }

    /// <param name="sum_scores">Of all players, each with the padding.</param>
    /// <param name="score_padding">Added to each score, so that nobody's bar is empty.</param>
    public void SetBarData(int sum_scores, int score_padding) { }
}
