namespace Kettlorum.Game.Day;

/// <summary>Methods that guests, desks and machines call to report what happens during a day.</summary>
public partial class OmniPlayer
{
    public virtual void SpawnCustomer() => GenericLogic.instance.AddTrackCurrent("spawn-customers", 1);

    /// <summary>Called when a guest has paid. From now on, the guest counts as served.</summary>
    public virtual void AttendCustomer()
    {
        GenericLogic.instance.AddTrackCurrent("attend-customers", 1);
        if (CanChivos())
            AwardManager.instance.AddTrackCurrent(AwardTrackerId.AttendCustomers, 1, true);
        UpdateCustomers();
    }

    public virtual void OnOrderTaken(CustomerConsumer customer)
    {
        AddToStat("cust_received", 1);
        if (customer.PatienceLevel <= 1)
            AddToStat("angry_cust_received", 1);
        AddToStat("orders_received", customer.OrderList.Count);
    }

    /// <summary>Called when the cook has taken a dish from a machine.</summary>
    public virtual void OnGrabProduct(string product, ObjectPoke spot) { }

    /// <summary>Called when a dish has left the cook's hands.</summary>
    public virtual void OnUngrabProduct(string product, ObjectPoke spot)
    {
        if (spot is SlotDesk desk)
        {
            if (desk.Customer is not { Is_rage: true })
                AddToStat("orders_attended", 1);
            TrackServeProduct(product);
        }
        else if (spot is TrashCan)
        {
            TrackUseTrashBin();
            OnUsedTrashcan();
        }
    }

    public virtual void OnCustomerRageLeft(CustomerConsumer customer)
    {
        AddToStat("cust_raged", 1);
        TrackCustomerLost();
        OnClientLost();
    }

    /// <summary>Called when a guest has left a coin on the desk.</summary>
    public virtual void OnCoinAvailable(SlotDesk desk)
    {
        AddToStat("cust_attended", 1);
        if (desk.Customer is { PatienceLevel: < 2 })
            AddToStat("angry_cust_attended", 1);
    }

    /// <summary>
    /// Called when a counter has reached its target. Stops new guests from coming when the time is up, or when enough
    /// guests have come or have been served.
    /// </summary>
    public virtual void OnTrackComplete(TrackerLogic tracker)
    {
        ReadOnlySpan<ObjectSpawnerId> all =
        [
            ObjectSpawnerId.Consumer,
            ObjectSpawnerId.Arcader,
            ObjectSpawnerId.Cinephile,
        ];
        var spawner = ObjectSpawner.Current;
        switch (tracker.trigger_id)
        {
            case "stop-game-timeout":
                foreach (var guests in all)
                    spawner?.Pause(guests);
                break;
            case "stop-game-complete":
                foreach (var guests in all)
                    spawner?.Close(guests);
                break;
            case "stop-spawn":
                foreach (var guests in all[..2])
                    spawner?.Close(guests);
                break;
            case "stop-spawn-cinephilers":
                spawner?.Close(ObjectSpawnerId.Cinephile);
                break;
        }
    }
}
