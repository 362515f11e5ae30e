namespace Kettlorum.Tests.Day;

/// <summary>The diner with guests who come one by one when the test says so, and order what it says.</summary>
public abstract class Lunch : Diner
{
    protected const string Coffee = "Coffee_Usa";
    protected const string Muffin = "Muffin_Usa";
    protected const string Fries = "Fries_Usa";

    protected static ConsumerCommander Commander => CustomerManager.instance.GetConsumerCommander("Customer_Consumer")!;

    protected static SlotDesk Desk(int row) => (SlotDesk)WorldIso.instance.GetPoke($"desk-slot{row}")!;

    protected static CustomerPoint QueueAt(int row) => Desk(row).Object.GetRequired<CustomerPoint>();

    protected static IEnumerable<CustomerConsumer> Guests => Scenes.FindAll<CustomerConsumer>();

    /// <param name="change">Changes the settings of the day before it starts.</param>
    protected void Begin(Action<LevelData.LevelDTO>? change = null)
    {
        Open(
            change: () =>
            {
                var day = Human.GetLevel()!;
                day.qc = 10;
                day.ppc = [1, 0];
                day.tpc = 100;
                day.burst = [1];
                day.patience_levels = [1];
                change?.Invoke(day);
            },
            guests: true
        );
        SceneObject.Build("hud", root => root.Add(new HudManager()));
        Play(2);
    }

    /// <summary>
    /// Makes a guest come to a desk and order the given dishes, and plays for a moment until the guest has appeared.
    /// </summary>
    protected CustomerConsumer SpawnGuest(int row, params ReadOnlySpan<string> order)
    {
        Commander.CONSUMER_POS_SPAWN = (int)ConsumerPosition.UP_SPAWN - row;
        Commander.FixedMenu.Clear();
        foreach (var dish in order)
            Commander.FixedMenu.Add(dish);
        Commander.order_sizes.Clear();
        Commander.order_sizes.Add(Math.Max(1, order.Length));
        ObjectSpawner.instance.Spawn(ObjectSpawnerId.Consumer);
        Play(.4f);
        return Guests.MaxBy(guest => guest.id)!;
    }

    /// <summary>Takes the guest's order at once, without walking there.</summary>
    protected static void TakeOrderOf(CustomerConsumer guest) => Use(guest.TakeOrder!);

    protected static void Serve(CustomerConsumer guest, params ReadOnlySpan<string> dishes)
    {
        Give(dishes);
        Use(guest.Slot!);
    }
}
