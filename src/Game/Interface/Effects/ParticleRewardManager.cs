namespace Kettlorum.Game;

/// <summary>Lets rewards fly into the bar that counts them. So far they are there at once.</summary>
public sealed partial class ParticleRewardManager : OnePerGame<ParticleRewardManager>
{
    /// <param name="reward_id">What is won.</param>
    /// <param name="reward_value">How much.</param>
    /// <param name="start">Where it comes from, on the screen.</param>
    /// <param name="tag">For the books.</param>
    /// <param name="pay">Also hands it to the wallet. Else somebody has done so already, and it is only shown.</param>
    /// <param name="subTag">For the books.</param>
    public void Emit(CurrencyId reward_id, float reward_value, Vector2 start, string tag, bool pay, string subTag = "")
    {
        if (reward_value == 0) return;
        if (pay) BalanceManager.instance.AddCurrency(reward_id, reward_value, tag, update: false, subTag);
        BalanceManager.instance.UpdateCurrency(reward_id);
    }
}
