using System.Numerics;

namespace Kettlorum.Tests;

/// <summary>What a player sees of the things that he uses in a full cafe, and what answers him when he taps it.</summary>
sealed class BusyFloor
{
    /// <param name="Thing">A machine, a desk that has been asked, the bin, or the cook.</param>
    /// <param name="Hidden">So much of it lies behind things that stay where they are, and behind who sits on them.</param>
    /// <param name="By">The worst of those.</param>
    /// <param name="Answers">So much of what is seen of it, signs and all, sends the cook there.</param>
    /// <param name="Instead">What the rest does.</param>
    internal sealed record Row(string Thing, float Hidden, string By, float Answers, string Instead);

    readonly List<Silhouettes.Shape> shapes = Silhouettes.Take(OwnerOf);
    readonly Dictionary<(int X, int Y), SceneObject> seen = [];

    BusyFloor()
    {
        foreach (var shape in shapes)
            for (var y = shape.Place.Top; y < shape.Place.Bottom; y++)
                for (var x = shape.Place.Left; x < shape.Place.Right; x++)
                    if (shape.IsAt(x, y)) seen[(x, y)] = shape.Thing;
    }

    /// <summary>Somebody sits wherever one can.</summary>
    internal static void TakeAllSeats()
    {
        for (var left = 9; left > 0 && Scenes.FindAll<WifiCouchSpot>().Any(static couch => couch.IsSitAvailable()); left--)
            ObjectSpawner.instance.Spawn(ObjectSpawnerId.Cinephile);
    }

    internal static List<Row> Measure()
    {
        var floor = new BusyFloor();
        return [.. from pokes in WorldIso.instance.GetPokes() where pokes is Machine or TrashCan or SlotSupport or SlotDesk { Tray_carry: not null } select floor.RowOf(pokes.Object)];
    }

    /// <summary>How much of the cook is hidden where he stands now.</summary>
    internal static Row MeasureCook() => new BusyFloor().RowOf(PlayerManager.instance.Player1!.Object);

    Row RowOf(SceneObject thing)
    {
        // Signs and bubbles lie over everything: what is behind things is the thing itself.
        var own = shapes.Find(shape => shape.Thing == thing)!;
        var covers = shapes.FindAll(shape => shape.Depth > own.Depth && shape.Thing != thing && shape.Thing.Get<Customer>() is null && shape.Thing.Get<Player>() is null && IsThing(shape));
        var (hidden, by) = (0, new Dictionary<string, int>());
        for (var y = own.Place.Top; y < own.Place.Bottom; y++)
            for (var x = own.Place.Left; x < own.Place.Right; x++)
                if (own.IsFaceAt(x, y) && covers.FindLast(shape => shape.IsAt(x, y)) is { } cover)
                {
                    hidden++;
                    by[cover.Name] = by.GetValueOrDefault(cover.Name) + 1;
                }
        var (all, right, instead) = (0, 0, new Dictionary<string, int>());
        foreach (var ((x, y), _) in seen.Where(point => point.Value == thing))
        {
            all++;
            var other = AnswerAt(Silhouettes.Shape.At(x, y));
            if (other == thing) right++;
            else instead[other?.Name ?? "nothing"] = instead.GetValueOrDefault(other?.Name ?? "nothing") + 1;
        }
        return new(thing.Name, (float)hidden / own.Count, Worst(by, own.Count), all == 0 ? 1 : (float)right / all, Worst(instead, all));

        // The signs over a machine have its name, but not its place.
        bool IsThing(Silhouettes.Shape shape) => shapes.Find(first => first.Thing == shape.Thing) == shape;
        static string Worst(Dictionary<string, int> shares, int all) => string.Join(", ", shares.OrderByDescending(static share => share.Value).Take(2).Select(share => $"{share.Key} {(float)share.Value / all:0%}"));
    }

    static SceneObject? AnswerAt(Vector2 point) =>
        Scenes.Find<InputRayCaster>()!.FindAt(point) is Component hit ? OwnerOf(hit.Object) : null;

    /// <summary>What hovers over a machine or a guest belongs to the machine, or to his desk.</summary>
    static SceneObject? OwnerOf(SceneObject part)
    {
        for (SceneObject? at = part; at is not null; at = at.Parent)
        {
            if (at.Get<TakeOrder>() is { Customer.Slot: { } asked }) return asked.Object;
            if (at.Get<CustomerPanel>() is { } panel) return Scenes.FindAll<CustomerConsumer>().FirstOrDefault(guest => guest.Panel == panel)?.Slot?.Object;
            if (at.Get<MachineTimer>() is not null || at.Get<MachineBrokenTip>() is not null || at.Get<MachineProductTip>() is not null) return MachineAt(at.WorldPosition);
            if (at.Get<ObjectIso>() is not null) return at;
        }
        return null;
    }

    static SceneObject? MachineAt(Vector2 sign) =>
        WorldIso.instance.GetMachines().Cast<Machine>().MinBy(machine => Vector2.Distance(machine.Object.WorldPosition + machine.GetTimerPos(), sign))?.Object;
}
