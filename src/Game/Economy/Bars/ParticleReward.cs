namespace Kettlorum.Game.Economy;

/// <summary>Particles of a currency that fly to its bar. The bar counts up when the first one arrives.</summary>
public sealed class ParticleReward : ParticleFlight
{
    public CurrencyId reward_id;

    /// <summary>The amount of currency that the flying particles represent.</summary>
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

/// <summary>Flying particles that aren't money. A callback runs when the last one has arrived.</summary>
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
        var callback = EndReach;
        EndReach = null;
        Land();
        callback?.Invoke();
    }
}
