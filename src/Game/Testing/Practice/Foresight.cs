namespace Kettlorum.Game.Testing;

/// <summary>
/// The floor as it will be when the cook has done some errands more: what he holds, what machines have ready, what guests still miss. It
/// follows the rules of the game, but knows nothing that the player does not see.
/// </summary>
sealed class Foresight
{
    /// <summary>Whoever comes to a machine this shortly before it is done waits for it.</summary>
    const float WorthWaitingSeconds = 1;

    const float UseSeconds = .1f;

    /// <summary>What a machine makes or has made.</summary>
    /// <param name="Dish">"None" for an empty machine.</param>
    /// <param name="Portions">That are there, or will be.</param>
    /// <param name="ReadyAt">In seconds from now.</param>
    internal readonly record struct Batch(string Dish, int Portions, float ReadyAt)
    {
        internal bool IsNone => Portions == 0;
    }

    /// <summary>What somebody with patience still waits for.</summary>
    internal readonly record struct Order(SlotDesk Desk, string[] Missing);

    readonly Player cook;
    readonly Batch[] batches;
    Vector2 cell;

    internal Machine[] Machines { get; }
    internal Order[] Orders { get; }

    /// <summary>Guests who want to be asked.</summary>
    internal TakeOrder[] Hands { get; private set; }

    /// <summary>What the cook holds, the latest last.</summary>
    internal string[] Held { get; private set; }

    /// <summary>How far it looks ahead, in seconds from now.</summary>
    internal float Time { get; private set; }

    internal bool HasFreeHand => Held.Length < cook.Carry.Inventory.Length;

    /// <summary>The latest dish goes into the bin first.</summary>
    internal bool HoldsCoal => Held is [.., var latest] && latest.StartsWith("Burned_", StringComparison.Ordinal);

    /// <summary>Whether nothing may wait in its machine for long, as on some days.</summary>
    internal bool BurnsWhatWaits => cook.omniPlayer.HasModifier(DayRules.BurnedDishes);

    /// <summary>Whether the bin may be used: on some days whoever does has lost.</summary>
    internal bool MayUseBin => !cook.omniPlayer.HasModifier(DayRules.Trashless);

    /// <summary>Looks ahead to when the cook has done all that he was sent to.</summary>
    internal Foresight(Player cook)
    {
        this.cook = cook;
        Held = [.. cook.Carry.PeekCarries().Select(static carry => carry.Product!.Id)];
        cell = cook.Move.CellPosition;
        Machines =
        [
            .. WorldIso
                .instance.GetMachines()
                .OfType<Machine>()
                .Where(machine => machine.omni_player == cook.omniPlayer),
        ];
        batches = Array.ConvertAll(Machines, See);
        SlotDesk[] desks =
        [
            .. WorldIso.instance.GetPokes().OfType<SlotDesk>().Where(desk => desk.omni_player == cook.omniPlayer),
        ];
        Orders =
        [
            .. desks
                .Select(static desk => new Order(desk, Missing(desk)))
                .Where(static order => order.Missing.Length > 0),
        ];
        Hands =
        [
            .. desks
                .Select(static desk => desk.Customer?.TakeOrder)
                .OfType<TakeOrder>()
                .Where(static hand => hand is { IsGone: false, CanTakeOrder: true }),
        ];
        // He stands there until it is done.
        if (cook.Move.Using is Machine { State: "production", SecondsLeft: < WorthWaitingSeconds } awaited)
            Visit(awaited);
        foreach (var thing in cook.Move.Ahead)
            Visit(thing);
    }

    Foresight(Foresight before)
    {
        cook = before.cook;
        Machines = before.Machines;
        Hands = before.Hands;
        Held = before.Held;
        cell = before.cell;
        Time = before.Time;
        batches = [.. before.batches];
        Orders = [.. before.Orders];
    }

    static Batch See(Machine machine) =>
        machine switch
        {
            Dispenser when machine.FindProduction("None") is { } pours => new(pours.Output, int.MaxValue, 0),
            // Nobody can say when a pot that is out comes home.
            MacTeapotJap { Level: > 0 } pot => new(
                pot.Production[0].Output,
                Math.Max(1, pot.GetRemainingStock()),
                pot.is_show ? 0 : float.PositiveInfinity
            ),
            { State: "done" } or MachineCottonKorea { State: "production" } when machine.GetRemainingStock() > 0 => new(
                machine.GetCurrentProduct(),
                machine.GetRemainingStock(),
                0
            ),
            { State: "production", Product: { } made } => new(
                made.Output,
                made.GetCapacity(machine.Level),
                machine.SecondsLeft
            ),
            _ => default,
        };

    static string[] Missing(SlotDesk desk)
    {
        if (desk is not { Customer: { IsGone: false, Is_rage: false, Is_Complete: false } guest, Tray_carry: { } tray })
            return [];
        List<string> missing = [.. guest.OrderList];
        foreach (var served in tray.PeekProducts())
            missing.Remove(served.Id);
        return [.. missing];
    }

    internal Batch At(Machine machine) => batches[Array.IndexOf(Machines, machine)];

    /// <summary>Something can be taken from the machine when he is there.</summary>
    internal bool IsReady(Machine machine) =>
        At(machine) is { IsNone: false } batch && batch.ReadyAt <= Time + Walk(machine).Seconds + WorthWaitingSeconds;

    /// <summary>What he foresees once he has done one errand more.</summary>
    internal Foresight After(ObjectPoke thing)
    {
        var then = new Foresight(this);
        then.Visit(thing);
        return then;
    }

    void Visit(ObjectPoke thing)
    {
        var (seconds, there) = Walk(thing);
        Time = Time + seconds + UseSeconds;
        cell = there;
        if (thing is Machine machine)
            Use(machine, ref batches[Array.IndexOf(Machines, machine)]);
        else if (thing is SlotDesk desk)
            Serve(desk);
        else if (thing is TakeOrder hand)
            Hands = Array.FindAll(Hands, other => other != hand);
        else if (thing is TrashCan)
            Held = Held[..^Math.Min(1, Held.Length)];
    }

    (float Seconds, Vector2 Cell) Walk(ObjectPoke thing)
    {
        var docks = thing is TakeOrder hand ? hand.Customer?.Slot?.docks ?? [] : thing.docks;
        var nearest = cell;
        var way = float.MaxValue;
        foreach (var dock in docks)
            if (Vector2.Distance(dock.dock, cell) is var distance && distance < way)
            {
                nearest = dock.dock;
                way = distance;
            }
        return (Vector2.Distance(nearest, cell) * cook.Move.tile_speed / cook.Move.Speed, nearest);
    }

    void Serve(SlotDesk desk)
    {
        var at = Array.FindIndex(Orders, order => order.Desk == desk);
        if (at < 0)
            return;
        List<string> missing = [.. Orders[at].Missing],
            held = [.. Held];
        missing.RemoveAll(held.Remove);
        (Orders[at], Held) = (new(desk, [.. missing]), [.. held]);
    }

    void Use(Machine machine, ref Batch batch)
    {
        if (batch.IsNone)
            Start(machine, ref batch);
        else if (batch.ReadyAt <= Time + WorthWaitingSeconds)
            Take(machine, ref batch);
    }

    void Start(Machine machine, ref Batch batch)
    {
        var input = Array.FindLast(Held, dish => machine.FindProduction(dish) is not null) ?? "None";
        if (machine.FindProduction(input) is not { } made)
            return;
        PutDown(input);
        batch = new(
            made.Output,
            made.GetCapacity(machine.Level),
            Time + made.GetProdTime(machine.Level) * (1 - machine.CDR)
        );
    }

    void Take(Machine machine, ref Batch batch)
    {
        Time = Math.Max(Time, batch.ReadyAt);
        if (FindAddition(machine, batch.Dish) is { } addition)
        {
            PutDown(addition.Input);
            Held = [.. Held, addition.Output];
        }
        else if (HasFreeHand && cook.omniPlayer.GetProduct(batch.Dish) is not { cant_grab: true })
            Held = [.. Held, batch.Dish];
        else
            return;
        batch = batch with { Portions = batch.Portions - 1 };
    }

    void PutDown(string dish)
    {
        var at = Array.IndexOf(Held, dish);
        if (at >= 0)
            Held = [.. Held[..at], .. Held[(at + 1)..]];
    }

    /// <summary>What the machine adds to a dish that he brings.</summary>
    MachineSpotData.MachineProductionDTO? FindAddition(Machine machine, string ready)
    {
        foreach (var made in machine.Production)
            if (
                made.is_grab_and_serve
                && Held.Contains(made.Input)
                && (made.buffet_requirement.Length == 0 || made.buffet_requirement == ready)
                && cook.omniPlayer.MenuForKitchen.Contains(made.Output)
            )
                return made;
        return null;
    }
}
