namespace Kettlorum.Game.PowerUps;

/// <summary>
/// Everybody at the desks is in the best of moods, and stays so while it works. Whoever gets more time for his day gets a moment of it, too,
/// even if he never took it along.
/// </summary>
public sealed class HappyBombPowerUp : ManualPowerUp
{
    const float GiftRefillSeconds = 1;
    const float GiftSeconds = 1.1f;

    /// <summary>How long it takes to cheer somebody up completely.</summary>
    public float refill_max_time = 2;

    List<SlotDesk> desks = [];
    HappyBombFX? effect;

    public IReadOnlyList<SlotDesk> Desks => desks;

    public override void SetFX(PowerUpFX? fx) => effect = fx as HappyBombFX ?? effect;

    protected override void Started()
    {
        TrackerEventManager.OnTrackerEvent += CheckTrackEvent;
        desks = FindDesks();
    }

    protected override void Destroyed() => TrackerEventManager.OnTrackerEvent -= CheckTrackEvent;

    public override bool ShouldActivate() => desks.Exists(static desk => CanBeCheered(desk.Customer));

    public override void OnActivated()
    {
        omni_player.CustomerPatienceDecayRate = 0;
        effect?.Throw();
        Refill(refill_max_time);
    }

    public override void OnDeactivated()
    {
        omni_player.CustomerPatienceDecayRate = 1;
        effect?.RemoveAllHearts();
    }

    public override void ActivatedUpdate() => effect?.UpdateFX(desks);

    public void Refill(float t) => CheerUp(guest => guest.RefillPatience(t));

    /// <summary>The bar is full at once, whatever it was doing.</summary>
    public void ForceRefill(float t) => CheerUp(guest => guest.ForceRefillPatience(t));

    void CheerUp(Action<CustomerConsumer> refill)
    {
        for (var i = desks.Count - 1; i >= 0; i--)
        {
            if (desks[i].Customer is not { } guest || !CanBeCheered(guest))
                continue;
            refill(guest);
            effect?.AddHearts(guest);
        }
    }

    /// <summary>Not who has been served, or storms off. His desk still knows him.</summary>
    static bool CanBeCheered(CustomerConsumer? guest) =>
        guest is { IsGone: false, Is_Complete: false, Is_rage: false } and not { Panel: null, TakeOrder: null };

    void CheckTrackEvent(string eventID, string stateID)
    {
        if (eventID != TrackerEventManager.EXTRA_TIME_ID || stateID != TrackerEventManager.UNLOCK_STATE)
            return;
        omni_player.CustomerPatienceDecayRate = 0;
        ForceRefill(GiftRefillSeconds);
        After(
            GiftSeconds,
            () =>
            {
                // One that the player has thrown himself goes on.
                if (!activated)
                    OnDeactivated();
            }
        );
    }
}
