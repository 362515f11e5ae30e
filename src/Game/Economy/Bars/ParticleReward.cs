namespace Kettlorum.Game.Economy;

/// <summary>Coins, gems and the like on their way to the bar that counts them. It counts up when the first one is there.</summary>
public sealed class ParticleReward : ParticleFlight
{
    public CurrencyId reward_id;

    /// <summary>What the present flight is worth.</summary>
    public float reward_value { get; private set; }

    protected override void Created()
    {
        base.Created();
        pAttractor.onFirstParticleReach += AddCoins;
        pAttractor.onParticleReach += _ => HudBalanceMesh.instance.GetIcoBlob(reward_id)?.PulseBlob();
        pAttractor.onLastParticleReach += Land;
    }

    public void Emit(float value, Vector2 start, Vector2 end)
    {
        reward_value = value;
        Fly(value, start, end);
    }

    void AddCoins() => BalanceManager.instance.UpdateCurrency(reward_id);
}

/// <summary>Things on their way that are worth no money: whoever sent them off is told when the last has arrived.</summary>
public sealed class ParticleAttract : ParticleFlight
{
    Action? EndReach;

    protected override void Created()
    {
        base.Created();
        pAttractor.onLastParticleReach += ByeBye;
    }

    public void EmitDelay(float value, Vector2 start, Vector2 end, float delay, Action? EndReach)
    {
        this.EndReach = EndReach;
        Fly(value, start, end, delay);
    }

    void ByeBye()
    {
        var then = EndReach;
        EndReach = null;
        Land();
        then?.Invoke();
    }
}
