using System.Numerics;

namespace Kettlorum.Tests.World;

/// <summary>What a player sees of the things that he uses in a full cafe, and what answers him when he taps it.</summary>
sealed class BusyFloor
{
    /// <summary>Of the points that are seen, every so many in a row and every so many rows are tapped.</summary>
    const int Pace = 3;

    /// <param name="Thing">A machine, a shelf, a desk that has been asked, or the bin.</param>
    /// <param name="Hidden">So much of it lies behind things that stay where they are, and behind who sits on them.</param>
    /// <param name="By">The worst of those.</param>
    /// <param name="Answers">So much of what is seen of it, signs and all, sends the cook there.</param>
    /// <param name="Instead">What the rest does.</param>
    internal sealed record Row(string Thing, float Hidden, string By, float Answers, string Instead);

    readonly List<Silhouettes.Shape> shapes = Silhouettes.Take(OwnerOf);

    /// <summary>The topmost thing at each point.</summary>
    readonly Dictionary<(int X, int Y), SceneObject> seen = [];

    BusyFloor()
    {
        foreach (var shape in shapes)
            for (var y = shape.Place.Top; y < shape.Place.Bottom; y++)
                for (var x = shape.Place.Left; x < shape.Place.Right; x++)
                    if (shape.IsAt(x, y)) seen[(x, y)] = shape.Thing;
    }

    /// <summary>On the line between two things nobody can say whose it is.</summary>
    bool IsTapped(KeyValuePair<(int X, int Y), SceneObject> point)
    {
        var ((x, y), thing) = point;
        return x % Pace == 0 && y % Pace == 0
            && Array.TrueForAll([(x - 1, y), (x + 1, y), (x, y - 1), (x, y + 1)], at => seen.GetValueOrDefault(at) == thing);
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
        var answers = floor.seen.Where(floor.IsTapped).ToLookup(static point => point.Value, static point => (point.Key, Answer: AnswerAt(Silhouettes.Shape.At(point.Key.X, point.Key.Y))));
        return [.. from thing in WorldIso.instance.GetPokes()
                   where thing is Machine or TrashCan or SlotSupport or SlotDesk { Tray_carry: not null }
                   select floor.RowOf(thing.Object, [.. answers[thing.Object].Select(static point => point.Answer)])];
    }

    Row RowOf(SceneObject thing, SceneObject?[] answers)
    {
        // Signs and bubbles come later, and lie over everything: what can be hidden is the thing itself.
        var own = shapes.Find(shape => shape.Thing == thing)!;
        var covers = shapes.FindAll(shape => shape.Depth > own.Depth && shape.Thing != thing && shape.Thing.Get<Customer>() is null && shape.Thing.Get<Player>() is null
            && !IsSameCupboard(shape) && shapes.Find(first => first.Thing == shape.Thing) == shape);
        var by = own.HiddenBy(covers);
        var instead = answers.Where(other => other != thing).CountBy(static other => other?.Name ?? "nothing").ToDictionary();
        return new(thing.Name, Share(by.Values.Sum(), own.Count), Worst(by, own.Count), 1 - Share(instead.Values.Sum(), answers.Length), Worst(instead, answers.Length));

        // Two shelves behind the doors of one cupboard are one thing.
        bool IsSameCupboard(Silhouettes.Shape shape) => shape.Name == own.Name;
        static float Share(int part, int all) => all == 0 ? 0 : (float)part / all;
        static string Worst(Dictionary<string, int> shares, int all) => string.Join(", ", shares.OrderByDescending(static share => share.Value).Take(2).Select(share => $"{share.Key} {Share(share.Value, all):0%}"));
    }

    static SceneObject? AnswerAt(Vector2 point) => Scenes.Find<InputRayCaster>()!.FindAt(point) is Component hit ? OwnerOf(hit.Object) : null;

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
