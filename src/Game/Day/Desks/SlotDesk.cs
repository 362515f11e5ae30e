namespace Kettlorum.Game.Day;

/// <summary>
/// A desk where guests order, are served and leave their coins. The line before it is its <see cref="CustomerPoint"/>, on the same object.
/// </summary>
public sealed partial class SlotDesk : ObjectPoke, ISwipeable
{
    /// <summary>Which desk, from 0 on.</summary>
    public int row;

    /// <summary>The bubble over the guest hangs so far beside his head: else it would lie on the desk behind.</summary>
    public Vector2 HandAt;

    /// <summary>Where the bubble with his order hangs, from his feet and that far beside him.</summary>
    public Vector2 OrderAt = new(0, 165);

    /// <summary>So many seconds a tap counts for a guest who is still on his way.</summary>
    const float KeptSeconds = 4;

    /// <summary>Until then the next guest is asked as soon as he is here, in game time.</summary>
    double expectedUntil;

    /// <summary>What can be tapped. Only a desk with a tray or a coin can be.</summary>
    Collider[] colliders = [];

    /// <summary>Whoever came to the front last; null before the first.</summary>
    public CustomerConsumer? Customer { get; private set; }

    protected override void Created()
    {
        colliders = [.. Object.All<Collider>()];
        SetColliders(false);
        // Who has not got far in the first cafe may need to be told that coins are taken by hand.
        is_queue_onboarding = LevelManager.instance.GetStage(StageId.Usa) is { DayBest: < 3 };
        base.Created();
    }

    protected override void Destroyed()
    {
        UnSub();
        tray_carry?.StopFX();
    }

    /// <summary>It is seen there, or whoever will stand before it.</summary>
    internal bool IsMeantAt(Vector2 point)
    {
        const float Beside = 25,
            Tall = 80;
        var place = Object.Need<CustomerPoint>().docks[0].dock;
        var fromFeet = point - Object.Parent!.ToWorld(WorldIso.instance.grid[(int)place.X, (int)place.Y].Position);
        return Array.Exists(colliders, area => area.Covers(point))
            || Math.Abs(fromFeet.X) < Beside && fromFeet.Y is > 0 and < Tall;
    }

    void SetColliders(bool on)
    {
        // Nobody taps a rival's desk.
        foreach (var area in colliders)
            area.IsOn = on && omni_player is not { spot_suffix.Length: > 0 };
    }

    /// <summary>Its guest or his bubble is tapped. False while there is nothing to do at the desk.</summary>
    internal bool TryTap()
    {
        if (!Array.Exists(colliders, static area => area.IsOn))
            return false;
        OnMouseDown_IRC();
        return true;
    }

    /// <summary>The desk was tapped before there was anything to do.</summary>
    internal void ExpectGuest()
    {
        expectedUntil = Time.Now + KeptSeconds;
        Owner.PlayFx("ui-click");
    }

    /// <summary>A guest is at the front.</summary>
    public override void Poke(Customer customer, ObjectMove.ActionDTO action)
    {
        Customer = (CustomerConsumer)customer;
        Customer.RequestOrder(this);
        if (Time.Now < expectedUntil)
            Customer.TakeOrder?.TrySendCook();
        expectedUntil = 0;
        base.Poke(customer, action);
    }

    /// <summary>The cook is there, with something in his hands or nothing.</summary>
    public override void Poke(Player player, ObjectMove.ActionDTO action)
    {
        if (tray_carry is { } tray && Customer is { Is_locked: false } guest)
            Serve(player, tray, guest);
        Owner.OnPoke(Object.Name, player.Carry, "", false, 0);
        if (Customer is { Is_Complete: true })
            SpareCook(player);
        base.Poke(player, action);
    }

    public override void OnPokeClicked()
    {
        if (TryCollect() || AwaitCoin())
            PlayerManager.TakeTap();
        else
            SendCook();
    }

    void SendCook() => SendCook(new Parameters().AddFloat("pat", Customer?.CompleteOrderTimeout ?? 0));

    public void OnSwipe() => TryCollect();

    /// <param name="papapa">
    /// Of a recorded tap: with "tko" it was meant for the guest's hand, with "errand" it sent the cook, even if the guest has been served a moment
    /// sooner this time. "pat" is the patience that he had left.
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
