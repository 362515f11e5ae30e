namespace Kettlorum.Game.Economy;

/// <summary>
/// Hands out rewards: the wallet has them at once, and the player sees them fly into the bar that counts them.
/// </summary>
public sealed class ParticleRewardManager : OnePerGame<ParticleRewardManager>
{
    /// <param name="reward_id">One template each.</param>
    /// <param name="fab_particle">Has a <see cref="ParticleReward"/>.</param>
    public sealed record ParticleRewardDTO(CurrencyId reward_id, Template fab_particle);

    readonly Dictionary<CurrencyId, ParticleRewardDTO> dict_particle_rewards = [];

    public ParticleRewardDTO[] arr_particle_rewards = CurrencyShowers.Rewards();

    protected override void FirstCreated()
    {
        foreach (var reward in arr_particle_rewards)
            dict_particle_rewards.Add(reward.reward_id, reward);
    }

    /// <summary>Null for a currency that does not fly.</summary>
    public ParticleRewardDTO? FindParticleReward(CurrencyId id) => dict_particle_rewards.GetValueOrDefault(id);

    /// <param name="reward_id">What is won.</param>
    /// <param name="reward_value">How much.</param>
    /// <param name="start">Where it comes from, on the screen.</param>
    /// <param name="tag">For the books.</param>
    /// <param name="pay">Also hands it to the wallet. Else somebody has done so already, and it is only shown.</param>
    /// <param name="subTag">For the books.</param>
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
        // A loss has nothing that could fly. Whatever happens, the bar must not lag behind the wallet for ever.
        if (reward_value < 0 || !TryFly(reward_id, reward_value, start, end: null))
            BalanceManager.instance.UpdateCurrency(reward_id);
    }

    /// <summary>How much more a prize brings than it says.</summary>
    internal static float Multiplier(CurrencyId reward_id) =>
        reward_id == CurrencyId.TokenAF22 && GlobalEventManager.instance.GetEvent()?.IsMultiplierActive() == true
            ? 2
            : 1;

    /// <summary>One that flies only to be looked at: to its bar, or to wherever it is told.</summary>
    public void EmitFake(CurrencyId reward_id, Vector2 start, Vector2? end = null) => TryFly(reward_id, 1, start, end);

    /// <param name="particle_obj">Has a <see cref="ParticleAttract"/>.</param>
    /// <param name="value">How many fly; ten at most.</param>
    /// <param name="start">On the screen.</param>
    /// <param name="end">On the screen.</param>
    /// <param name="delay">Seconds for which they stay in the air, besides the usual.</param>
    /// <param name="endReach">When the last has arrived.</param>
    public void EmitFake(Template particle_obj, int value, Vector2 start, Vector2 end, float delay, Action? endReach) =>
        Pool.Of(particle_obj).Take<ParticleAttract>(Object).EmitDelay(value, start, end, delay, endReach);

    bool TryFly(CurrencyId reward_id, float value, Vector2 start, Vector2? end)
    {
        try
        {
            // Asked even when the way leads elsewhere: a bar that is hidden shows itself for a moment.
            var bar = HudBalanceMesh.instance.GetIcoPosition(reward_id, force_visible: true);
            if (FindParticleReward(reward_id) is not { } reward)
                return false;
            Pool.Of($"reward {reward_id}", reward.fab_particle)
                .Take<ParticleReward>(Object)
                .Emit(value, start, end ?? bar);
            return true;
        }
        catch (Exception fault)
        {
            Log.Error($"{reward_id} does not fly", fault);
            return false;
        }
    }
}
