namespace Kettlorum.Game.PowerUps;

/// <summary>
/// Puts all guests at the desks in the best of moods, and keeps them there while it is active. Players who get more
/// time for their day also get a moment of this for free, even if they didn't choose the power-up.
/// </summary>
public sealed class HappyBombPowerUp : ManualPowerUp
{
    const float GiftRefillSeconds = 1;
    const float GiftSeconds = 1.1f;

    /// <summary>How long the rings around the guests' bubbles take to refill, in seconds.</summary>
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

    /// <summary>
    /// Like <see cref="Refill"/>, but the guests' patience is full immediately, even if it was just being refilled.
    /// </summary>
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

    /// <summary>
    /// Returns false for guests who have been served or are leaving in a rage. They must be excluded, because their
    /// desk still refers to them.
    /// </summary>
    static bool CanBeCheered(CustomerConsumer? guest) =>
        guest is { IsDestroyed: false, Is_Complete: false, Is_rage: false } and not { Panel: null, TakeOrder: null };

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
                // If the player has also used this power-up themselves, it must stay active.
                if (!activated)
                    OnDeactivated();
            }
        );
    }
}
