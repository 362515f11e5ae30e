namespace Kettlorum.Game;

/// <summary>
/// The floor as it will be when the cook has done some errands more: what he holds, what machines have ready, what guests still miss. It
/// follows the rules of the machines, but knows nothing that the player does not see.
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
        internal static readonly Batch None = new("None", 0, 0);
        internal bool IsNone => Portions == 0;
    }

    readonly Player cook;
    readonly int hands;
    readonly Dictionary<Machine, Batch> batches = [];

    /// <summary>What the cook holds, the latest last.</summary>
    internal List<string> Held { get; }

    /// <summary>What waits at each desk, those with the least patience first.</summary>
    internal List<(SlotDesk Desk, float Patience, List<string> Missing)> Orders { get; } = [];

    internal IEnumerable<Machine> Machines => batches.Keys;

    /// <summary>In seconds from now.</summary>
    internal float Time { get; private set; }

    internal bool HasFreeHand => Held.Count < hands;

    Vector2 cell;

    /// <summary>After all that the cook has been sent to.</summary>
    internal Foresight(Player cook)
    {
        this.cook = cook;
        hands = cook.Carry.Inventory.Length;
        Held = [.. cook.Carry.PeekCarries().Select(static carry => carry.Product!.Id)];
        cell = cook.Move.CellPosition;
        foreach (var machine in WorldIso.instance.GetMachines().OfType<Machine>()) batches[machine] = See(machine);
        foreach (var desk in WorldIso.instance.GetPokes().OfType<SlotDesk>())
            if (Missing(desk) is { Count: > 0 } missing) Orders.Add((desk, desk.Customer!.CompleteOrderTimeout, missing));
        Orders.Sort(static (a, b) => a.Patience.CompareTo(b.Patience));
        // He stands there until it is done.
        if (cook.Move.Using is Machine { State: "production", SecondsLeft: < WorthWaitingSeconds } awaited) Visit(awaited);
        foreach (var thing in cook.Move.Ahead) Visit(thing);
    }

    static Batch See(Machine machine) => machine.State switch
    {
        "production" when machine.Product is { } made => new(made.Output, made.GetCapacity(machine.Level), machine.SecondsLeft),
        "done" => new(machine.GetCurrentProduct(), machine.GetRemainingStock(), 0),
        _ => Batch.None,
    };

    /// <summary>What somebody with patience still waits for.</summary>
    static List<string> Missing(SlotDesk desk)
    {
        if (desk is not { Customer: { IsGone: false, Is_rage: false, Is_Complete: false } guest, Tray_carry: { } tray }) return [];
        List<string> missing = [.. guest.OrderList];
        foreach (var served in tray.PeekProducts()) missing.Remove(served.Id);
        return missing;
    }

    internal Batch At(Machine machine) => batches[machine];

    internal Machine? Find(string spot)
    {
        foreach (var machine in batches.Keys)
            if (machine.GetSpotId() == spot) return machine;
        return null;
    }

    /// <summary>Seconds from now until he could use it.</summary>
    internal float Reach(ObjectPoke thing) => Time + Walk(thing).Seconds;

    /// <summary>Something can be taken from the machine, or will be when he is there.</summary>
    internal bool IsReady(Machine machine) => At(machine) is { IsNone: false } batch && batch.ReadyAt <= Reach(machine) + WorthWaitingSeconds;

    (float Seconds, Vector2 Cell) Walk(ObjectPoke thing)
    {
        var docks = thing is TakeOrder hand ? hand.Customer?.Slot?.docks ?? [] : thing.docks;
        var (nearest, distance) = (cell, float.MaxValue);
        foreach (var dock in docks)
            if (Vector2.Distance(dock.dock, cell) is var way && way < distance) (nearest, distance) = (dock.dock, way);
        return (distance * cook.Move.tile_speed / cook.Move.Speed, nearest);
    }

    /// <summary>Foresees one errand more.</summary>
    internal void Visit(ObjectPoke thing)
    {
        var (seconds, there) = Walk(thing);
        (Time, cell) = (Time + seconds + UseSeconds, there);
        if (thing is Machine machine) Use(machine);
        else if (thing is SlotDesk desk) Serve(desk);
        else if (thing is TrashCan && Held.Count > 0) Held.RemoveAt(Held.Count - 1);
    }

    void Serve(SlotDesk desk)
    {
        foreach (var (at, _, missing) in Orders)
            if (at == desk) missing.RemoveAll(Held.Remove);
    }

    void Use(Machine machine)
    {
        var batch = At(machine);
        if (batch.IsNone) Start(machine);
        else if (batch.ReadyAt <= Time + WorthWaitingSeconds) Take(machine, batch);
    }

    void Start(Machine machine)
    {
        var input = Held.FindLast(dish => machine.FindProduction(dish) is not null) ?? "None";
        if (machine.FindProduction(input) is not { } made) return;
        Held.Remove(input);
        batches[machine] = new(made.Output, made.GetCapacity(machine.Level), Time + made.GetProdTime(machine.Level) * (1 - machine.CDR));
    }

    void Take(Machine machine, Batch batch)
    {
        Time = Math.Max(Time, batch.ReadyAt);
        if (FindAddition(machine, batch) is { } addition)
        {
            Held.Remove(addition.Input);
            Held.Add(addition.Output);
        }
        else if (HasFreeHand && cook.omniPlayer.GetProduct(batch.Dish) is not { cant_grab: true }) Held.Add(batch.Dish);
        else return;
        batches[machine] = batch with { Portions = batch.Portions - 1 };
    }

    /// <summary>What the machine adds to a dish that he brings.</summary>
    MachineSpotData.MachineProductionDTO? FindAddition(Machine machine, Batch batch) => machine.Production.Find(made =>
        made.is_grab_and_serve && Held.Contains(made.Input) && made.buffet_requirement is var needed && (needed.Length == 0 || needed == batch.Dish)
        && cook.omniPlayer.MenuForKitchen.Contains(made.Output));
}
