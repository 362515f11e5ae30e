namespace Kettlorum.Game.Minigames;

/// <remarks>
/// This part handles what the player wins. All rewards go into the wallet and are saved immediately, so nothing is lost
/// if the game ends suddenly. Then they fly to the balance on the screen, which only increases when they arrive.
/// </remarks>
public sealed partial class MGCoffeeLogic
{
    public required Particles emitter_coin;
    public required Particles emitter_ing;
    public required Particles emitter_gem;
    public required Particles emitter_coffee_drip;
    public required Attractor attractor_coin;
    public required Attractor attractor_ing;
    public required Attractor attractor_gem;

    /// <summary>Multiplies what every mill pays.</summary>
    public int multiplier = 1;

    /// <summary>The number of coins that have arrived at the balance.</summary>
    public int cCoinReach { get; private set; }

    /// <summary>The number of ingredients that have arrived at the balance.</summary>
    public int cIngReach { get; private set; }

    /// <summary>The number of gems that have arrived at the balance.</summary>
    public int cGemReach { get; private set; }

    /// <param name="n">How many to emit.</param>
    /// <param name="position">The screen position from which they fly.</param>
    public void EmitCoins(int n, Vector2 position) => PayAndEmit(CurrencyId.Coins, emitter_coin, n, position);

    /// <inheritdoc cref="EmitCoins"/>
    public void EmitIngredients(int n, Vector2 position) =>
        PayAndEmit(CurrencyId.Ingredients, emitter_ing, n, position);

    /// <inheritdoc cref="EmitCoins"/>
    public void EmitGems(int n, Vector2 position) => PayAndEmit(CurrencyId.Gems, emitter_gem, n, position);

    /// <inheritdoc cref="EmitCoins"/>
    public void EmitCoffeeDrips(int n, Vector2 position) => emitter_coffee_drip.Emit(n, position);

    /// <summary>Rewards that the player has won, but that haven't reached the balance yet.</summary>
    readonly Dictionary<CurrencyId, int> flying = [];

    /// <summary>Everything that the player has won on this board.</summary>
    internal Dictionary<CurrencyId, int> TotalWon { get; } = [];

    void PayAndEmit(CurrencyId id, Particles emitter, int n, Vector2 position)
    {
        emitter.Emit(n, position);
        flying[id] = flying.GetValueOrDefault(id) + n;
        TotalWon[id] = TotalWon.GetValueOrDefault(id) + n;
        for (var i = 0; i < n; i++)
            BalanceManager.instance.AddCurrency(id, 1, TrackingAnalManager.SOURCE_NOPE, update: false);
        DayFee.AddWon(id, n);
        SaveManager.instance.Save(saveCloud: false, "coffee drop");
    }

    void FollowArrivals()
    {
        attractor_coin.onParticleReach += OnCoinReach;
        attractor_ing.onParticleReach += OnIngReach;
        attractor_gem.onParticleReach += OnGemReach;
    }

    /// <param name="n">How many have arrived.</param>
    public void OnCoinReach(int n) => cCoinReach += CountArrivals(CurrencyId.Coins, n);

    /// <inheritdoc cref="OnCoinReach"/>
    public void OnIngReach(int n) => cIngReach += CountArrivals(CurrencyId.Ingredients, n);

    /// <inheritdoc cref="OnCoinReach"/>
    public void OnGemReach(int n) => cGemReach += CountArrivals(CurrencyId.Gems, n);

    int CountArrivals(CurrencyId id, int n)
    {
        // When the scene ends, all rewards are counted immediately. Particles that arrive after that are only for show.
        var counted = Math.Min(n, flying.GetValueOrDefault(id));
        if (counted == 0)
            return 0;
        flying[id] -= counted;
        for (var i = 0; i < counted; i++)
            BalanceManager.instance.UpdateCurrency(id);
        HudBalanceMesh.instance.GetIcoBlob(id)?.PulseBlob();
        return counted;
    }

    /// <summary>Counts all rewards that are still flying, because the scene ends.</summary>
    void CountAll()
    {
        if (!BalanceManager.Exists || !HudBalanceMesh.Exists)
            return;
        OnCoinReach(int.MaxValue);
        OnIngReach(int.MaxValue);
        OnGemReach(int.MaxValue);
    }

    void ReportRewards()
    {
        foreach (
            var (id, sum) in new[]
            {
                (CurrencyId.Coins, cCoinReach),
                (CurrencyId.Ingredients, cIngReach),
                (CurrencyId.Gems, cGemReach),
            }
        )
            if (sum > 0)
                TrackingAnalManager.Instance.RegisterEarnVC(id, sum, TrackingAnalManager.SOURCE_BONUS_LEVEL);
    }

    protected override void Step()
    {
        base.Step();
        attractor_coin.Object.WorldPosition = HudBalanceMesh.instance.GetIcoPosition(CurrencyId.Coins);
        attractor_ing.Object.WorldPosition = HudBalanceMesh.instance.GetIcoPosition(CurrencyId.Ingredients);
        attractor_gem.Object.WorldPosition = HudBalanceMesh.instance.GetIcoPosition(CurrencyId.Gems);
    }
}
