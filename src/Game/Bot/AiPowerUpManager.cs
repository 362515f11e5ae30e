namespace Kettlorum.Game.Bot;

/// <summary>Checks the bot's power-ups from time to time, and uses one that helps at that moment.</summary>
sealed class AiPowerUpManager
{
    /// <summary>A guest whose patience runs out in fewer seconds than this is worth a power-up.</summary>
    const float LowPatienceSeconds = 5;

    readonly OmniPlayerAI omni_player;
    readonly AiBrain brain;
    readonly PowerUpLogic?[] powers;

    /// <summary>When the bot checks its power-ups next, in game time.</summary>
    double next_time;

    internal AiPowerUpManager(OmniPlayerAI omni_player, AiBrain brain)
    {
        this.omni_player = omni_player;
        this.brain = brain;
        powers = PowerUpIngameManager.instance?.GetPowerUpLogics(omni_player) ?? [];
        SetNextTime();
    }

    void SetNextTime() => next_time = Time.Now + omni_player.Skill.tryPowerUpCooldown.GetRandomValue();

    internal bool TryActivatePowerUp()
    {
        if (Time.Now < next_time)
            return false;
        SetNextTime();
        var order = new IndexShuffler(powers.Length);
        order.Shuffle(powers.Length);
        for (var i = 0; i < powers.Length; i++)
        {
            if (
                powers[order[i]] is not ManualPowerUp power
                || !power.CanActivate()
                || !power.ShouldActivate()
                || !RecommendableToActivate(power)
            )
                continue;
            power.Activate();
            // This power-up serves every waiting guest, so their orders are obsolete.
            if (power is DeusExMachinaPowerUp)
                brain.ForgetOrders();
            return true;
        }
        return false;
    }

    bool RecommendableToActivate(ManualPowerUp power) =>
        power switch
        {
            HappyBombPowerUp bomb => Waiting(bomb.Desks)
                .Any(static guest => guest.TakeOrderTimeout + guest.CompleteOrderTimeout < LowPatienceSeconds),
            ComboFreezePowerUp freeze => freeze.Combo is { Combo: > 2 },
            DeusExMachinaPowerUp machina => IsWorthIt(machina),
            _ => true,
        };

    /// <summary>Returns true if many guests are waiting, and the bot has hardly started on their orders.</summary>
    bool IsWorthIt(DeusExMachinaPowerUp machina)
    {
        var orders = brain.activeOperations.OfType<AiOperationOrder>().ToList();
        return orders.Count <= 2
            && orders.TrueForAll(static order => order.hands.removedProducts.Count == 0)
            && Waiting(machina.Desks).Count(static guest => guest is { CompleteOrderTimeout: > 0, Is_rage: false }) > 2;
    }

    static IEnumerable<CustomerConsumer> Waiting(IEnumerable<SlotDesk> desks) =>
        desks
            .Select(static desk => desk.Customer)
            .OfType<CustomerConsumer>()
            .Where(static guest => guest is { IsDestroyed: false, Is_Complete: false });
}
