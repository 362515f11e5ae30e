namespace Kettlorum.Game.Economy;

/// <summary>
/// Adds rewards to the wallet, and shows them flying to the bar of their currency. A reward is in the wallet before its
/// particles arrive at the bar.
/// </summary>
public sealed class ParticleRewardManager : OnePerGame<ParticleRewardManager>
{
    /// <param name="fab_particle">
    /// The template of the particles, which must have a <see cref="ParticleReward"/>.
    /// </param>
    public sealed record ParticleRewardDTO(CurrencyId reward_id, Template fab_particle);

    readonly Dictionary<CurrencyId, ParticleRewardDTO> dict_particle_rewards = [];

    public ParticleRewardDTO[] arr_particle_rewards = CurrencyParticles.Rewards();

    protected override void InstanceCreated()
    {
        foreach (var reward in arr_particle_rewards)
            dict_particle_rewards.Add(reward.reward_id, reward);
    }

    /// <summary>Returns the particles of a currency, or null if it has none.</summary>
    public ParticleRewardDTO? FindParticleReward(CurrencyId id) => dict_particle_rewards.GetValueOrDefault(id);

    /// <param name="start">Where the particles appear on the screen.</param>
    /// <param name="tag">Where the reward comes from, for analytics.</param>
    /// <param name="pay">
    /// If true, the amount is added to the wallet. Otherwise the caller has already added it, and it's only shown.
    /// </param>
    /// <param name="subTag">A more specific source than <paramref name="tag"/>, for analytics.</param>
    public void Emit(CurrencyId reward_id, float reward_value, Vector2 start, string tag, bool pay, string subTag = "")
    {
        if (reward_value == 0)
            return;
        if (pay)
            BalanceManager.instance.AddCurrency(
                reward_id,
                reward_value * Multiplier(reward_id),
                tag,
                update: false,
                subTag
            );
        // If nothing flies, as for a negative amount, the bar has to be updated here. Otherwise it would never match
        // the wallet again.
        if (reward_value < 0 || !TryFly(reward_id, reward_value, start, end: null))
            BalanceManager.instance.UpdateCurrency(reward_id);
    }

    /// <summary>
    /// The number by which a reward is multiplied when it's added to the wallet. The flying particles show the amount
    /// without it.
    /// </summary>
    internal static float Multiplier(CurrencyId reward_id) =>
        reward_id == CurrencyId.TokenAF22 && GlobalEventManager.instance.GetEvent()?.IsMultiplierActive() == true
            ? 2
            : 1;

    /// <summary>
    /// Shows a single particle without paying anything. It flies to the bar of its currency, or to <paramref
    /// name="end"/>.
    /// </summary>
    public void EmitFake(CurrencyId reward_id, Vector2 start, Vector2? end = null) => TryFly(reward_id, 1, start, end);

    /// <param name="particle_obj">
    /// The template of the particles, which must have a <see cref="ParticleAttract"/>.
    /// </param>
    /// <param name="value">The number of particles, at most ten.</param>
    /// <param name="start">Where the particles appear on the screen.</param>
    /// <param name="end">Where the particles fly to on the screen.</param>
    /// <param name="delay">Additional seconds before the particles fly to <paramref name="end"/>.</param>
    /// <param name="endReach">Called when the last particle has arrived.</param>
    public void EmitFake(Template particle_obj, int value, Vector2 start, Vector2 end, float delay, Action? endReach) =>
        Pool.Of(particle_obj).Rent<ParticleAttract>(Object).EmitDelay(value, start, end, delay, endReach);

    bool TryFly(CurrencyId reward_id, float value, Vector2 start, Vector2? end)
    {
        try
        {
            // Called even if the particles fly somewhere else, because it also shows a hidden bar for a moment.
            var barPosition = HudBalanceMesh.instance.GetIcoPosition(reward_id, force_visible: true);
            if (FindParticleReward(reward_id) is not { } reward)
                return false;
            Pool.Of($"reward {reward_id}", reward.fab_particle)
                .Rent<ParticleReward>(Object)
                .Emit(value, start, end ?? barPosition);
            return true;
        }
        catch (Exception exception)
        {
            Log.Error($"{reward_id}: the particles can't be shown, so only the bar is updated", exception);
            return false;
        }
    }
}
