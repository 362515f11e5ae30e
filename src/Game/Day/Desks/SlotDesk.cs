namespace Kettlorum.Game.Day;

/// <summary>
/// A desk where guests order, are served and leave their coins. The line in front of it is the
/// <see cref="CustomerPoint"/> on the same object.
/// </summary>
public sealed partial class SlotDesk : ObjectPoke, ISwipeable
{
    /// <summary>The number of the desk, from 0.</summary>
    public int row;

    /// <summary>
    /// How far the guest's bubble is shifted from its usual position, so that it doesn't cover the desk behind.
    /// </summary>
    public Vector2 TakeOrderOffset;

    /// <summary>
    /// Where the bubble with the order is, relative to the guest's feet. <see cref="TakeOrderOffset"/> is added to
    /// this.
    /// </summary>
    public Vector2 PanelOffset = new(0, 165);

    /// <summary>How many seconds a tap stays valid if the desk is tapped before its guest arrives.</summary>
    const float EarlyTapSeconds = 4;

    /// <summary>
    /// The game time until which an early tap counts. If a guest arrives before that, the cook is
    /// sent to take the order.
    /// </summary>
    double earlyTapExpiry;

    /// <summary>
    /// The areas that can be tapped. They are enabled only while there is a tray or a coin on the desk.
    /// </summary>
    Collider[] colliders = [];

    /// <summary>The guest who reached the desk last, or null if there hasn't been any.</summary>
    public CustomerConsumer? Customer { get; private set; }

    protected override void Created()
    {
        colliders = [.. Object.All<Collider>()];
        SetColliders(false);
        // New players may need to be told that coins must be collected.
        is_queue_onboarding = LevelManager.instance.GetStage(StageId.Usa) is { DayBest: < 3 };
        base.Created();
    }

    protected override void Destroyed()
    {
        UnSub();
        tray_carry?.StopFX();
    }

    /// <summary>Returns true if a point is on the desk, or where the next guest is going to stand.</summary>
    internal bool IsTappedAt(Vector2 point)
    {
        const float Beside = 25,
            Tall = 80;
        var cell = Object.GetRequired<CustomerPoint>().docks[0].dock;
        var fromFeet = point - Object.Parent!.ToWorld(WorldIso.instance.grid[(int)cell.X, (int)cell.Y].Position);
        return Array.Exists(colliders, area => area.Covers(point))
            || Math.Abs(fromFeet.X) < Beside && fromFeet.Y is > 0 and < Tall;
    }

    void SetColliders(bool on)
    {
        // The rival's desks can't be tapped.
        foreach (var area in colliders)
            area.IsOn = on && omni_player is not { spot_suffix.Length: > 0 };
    }

    /// <summary>
    /// Treats a tap on the guest or the bubble as a tap on the desk. Returns false if there is
    /// nothing to do at the desk.
    /// </summary>
    internal bool TryTap()
    {
        if (!Array.Exists(colliders, static area => area.IsOn))
            return false;
        OnMouseDown_IRC();
        return true;
    }

    /// <summary>
    /// Called when the desk is tapped before there's anything to do. The tap is then taken as meant for the next guest.
    /// </summary>
    internal void ExpectGuest()
    {
        earlyTapExpiry = Time.Now + EarlyTapSeconds;
        Owner.PlayFx("ui-click");
    }

    /// <summary>Called when a guest has reached the desk.</summary>
    public override void Poke(Customer customer, ObjectMove.ActionDTO action)
    {
        Customer = (CustomerConsumer)customer;
        Customer.RequestOrder(this);
        if (Time.Now < earlyTapExpiry)
            Customer.TakeOrder?.TrySendCook();
        earlyTapExpiry = 0;
        base.Poke(customer, action);
    }

    /// <summary>Called when the cook has reached the desk, with or without dishes.</summary>
    public override void Poke(Player player, ObjectMove.ActionDTO action)
    {
        if (tray_carry is { } tray && Customer is { Is_locked: false } guest)
            Serve(player, tray, guest);
        Owner.OnPoke(Object.Name, player.Carry, "", false, 0);
        if (Customer is { Is_Complete: true })
            CancelErrandsHere(player);
        base.Poke(player, action);
    }

    public override void OnPokeClicked()
    {
        if (TryCollect() || TryCollectEarly())
            PlayerManager.ConsumeTap();
        else
            SendCook();
    }

    void SendCook() => SendCook(new Parameters().AddFloat("pat", Customer?.CompleteOrderTimeout ?? 0));

    public void OnSwipe() => TryCollect();

    /// <param name="papapa">
    /// Details of a recorded tap, or null. "tko" is 1 if the tap took the order. "errand" is 1 if the tap sent the cook
    /// to the desk. That errand is repeated even if the guest has been served earlier than in the recording. "pat" is
    /// the patience that the guest had left, in seconds.
    /// </param>
    public override void OnExternalMouseDown(Parameters? papapa)
    {
        if (papapa?.GetInt("tko") == 1)
        {
            Customer?.TakeOrder?.OnExternalMouseDown(papapa);
            return;
        }
        if (papapa?.GetFloat("pat") is > 0 and var patience)
            Customer?.SetPatience(takeOrder: false, patience);
        if (papapa?.GetInt("errand") == 1)
            SendCook();
        else
            OnPokeClicked();
    }
}
