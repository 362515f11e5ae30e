using System.Numerics;
using SkiaSharp;

namespace Kettlorum.Tests.Machines;

/// <summary>What a player sees of the things that he uses in a full cafe, and what answers him when he taps it.</summary>
sealed class BusyFloor
{
    /// <summary>Of the points that are seen, every so many in a row and every so many rows are tapped.</summary>
    const int Pace = 2;

    /// <param name="Thing">A machine, a shelf, a desk that has been asked, the bin, or a guest.</param>
    /// <param name="Hidden">So much of it lies behind things that stay where they are, and behind who sits on them.</param>
    /// <param name="By">The worst of those.</param>
    /// <param name="Answers">So much of what is seen of it, signs and all, sends the cook there.</param>
    /// <param name="Instead">What the rest does.</param>
    internal sealed record Row(string Thing, float Hidden, string By, float Answers, string Instead);

    readonly List<Silhouettes.Shape> shapes = Silhouettes.Take(OwnerOf);

    /// <summary>What is on screen, in the shapes' own points.</summary>
    readonly SKRectI view = Silhouettes.Shape.On(View.Size);

    /// <summary>The topmost thing at each point of the view.</summary>
    readonly SceneObject?[,] seen;

    bool countsSigns;

    BusyFloor()
    {
        seen = new SceneObject?[view.Width, view.Height];
        foreach (var shape in shapes)
        {
            var place = SKRectI.Intersect(view, shape.Place);
            for (var y = place.Top; y < place.Bottom; y++)
            for (var x = place.Left; x < place.Right; x++)
                if (shape.IsAt(x, y))
                    seen[x - view.Left, y - view.Top] = shape.Thing;
        }
    }

    /// <summary>What answers where one sees them. On the line between two things nobody can say whose it is.</summary>
    IEnumerable<(SceneObject Thing, SceneObject? Answer)> Tap(List<SceneObject> used)
    {
        for (var y = 1; y < view.Height - 1; y += Pace)
        for (var x = 1; x < view.Width - 1; x += Pace)
            if (seen[x, y] is { } thing && used.Contains(thing) && IsAllAround(thing, x, y))
                yield return (thing, AnswerAt(Silhouettes.Shape.At(x + view.Left, y + view.Top)));

        bool IsAllAround(SceneObject thing, int x, int y) =>
            Enumerable.Range(0, 9).All(beside => seen[x - 1 + beside % 3, y - 1 + beside / 3] == thing);
    }

    /// <summary>Somebody sits wherever one can.</summary>
    internal static void TakeAllSeats()
    {
        for (
            var left = 9;
            left > 0 && Scenes.FindAll<WifiCouchSpot>().Any(static couch => couch.IsSitAvailable());
            left--
        )
            ObjectSpawner.instance.Spawn(ObjectSpawnerId.Cinephile);
    }

    /// <summary>How much of each machine those hide who sit before it.</summary>
    internal static IEnumerable<(string Name, float Share)> BehindSeats()
    {
        var shapes = Silhouettes.Take();
        var seats = shapes.FindAll(static shape => shape.Thing.Below<WifiCouchSpot>() is not null);
        return from machine in shapes
            where machine.Thing.Get<Machine>() is not null
            select (
                machine.Name,
                seats.Where(seat => seat.Depth > machine.Depth).Sum(seat => seat.HidesOfAll(machine))
            );
    }

    /// <summary>All that is used, and the cook as he serves at each desk.</summary>
    internal static List<Row> Measure(TestGame game)
    {
        var floor = new BusyFloor();
        return [.. floor.MeasureThings(), .. floor.MeasureCook(game)];
    }

    /// <summary>All that is used, where what hovers over one thing hides others, too.</summary>
    internal static List<Row> MeasureWithSigns() => new BusyFloor { countsSigns = true }.MeasureThings();

    List<Row> MeasureThings()
    {
        var things = WorldIso
            .instance.GetPokes()
            .Where(static thing => thing is Machine or TrashCan or SlotSupport or SlotDesk { Tray_carry: not null });
        var guests = Scenes
            .FindAll<CustomerConsumer>()
            .Where(static guest => guest.Object.Tag == OmniPlayer.Human.consumer_tag_id);
        var used = things.Concat<Component>(guests).Select(static part => part.Object).ToList();
        var answers = Tap(used).ToLookup(static point => point.Thing, static point => point.Answer);
        return used.ConvertAll(thing => RowOf(thing, [.. answers[thing]]));
    }

    IEnumerable<Row> MeasureCook(TestGame game)
    {
        var cook = PlayerManager.instance.Player1!;
        var (own, home) = (shapes.Find(shape => shape.Thing == cook.Object)!, cook.Object.Position);
        foreach (var desk in WorldIso.instance.GetPokes().OfType<SlotDesk>().ToList())
        {
            cook.Move.BlinkACell(desk.docks[0].dock, desk.docks[0].direction, null);
            game.Frame();
            var before = Silhouettes.Before(cook.Object);
            var by = own.Moved(cook.Object.Position - home)
                .HiddenBy(shapes.FindAll(shape => shape.Thing.Get<Customer>() is null && before.Contains(shape.Thing)));
            yield return new(
                $"The cook at {desk.Object.Name}",
                Share(by.Values.Sum(), own.Count),
                Worst(by, own.Count),
                1,
                ""
            );
        }
    }

    Row RowOf(SceneObject thing, SceneObject?[] answers)
    {
        var own = shapes.Find(shape => shape.Thing == thing)!;
        var by = thing.Get<Customer>() is null ? own.HiddenBy(Covers(own)) : []; // Guests are in each other's way, and go again.
        var instead = answers
            .Where(other => Meant(other) != Meant(thing))
            .CountBy(static other => other?.Name ?? "nothing")
            .ToDictionary();
        return new(
            thing.Name,
            Share(by.Values.Sum(), own.Count),
            Worst(by, own.Count),
            1 - Share(instead.Values.Sum(), answers.Length),
            Worst(instead, answers.Length)
        );
    }

    /// <summary>Signs and bubbles come later, and lie over everything: what can be hidden is the thing itself.</summary>
    List<Silhouettes.Shape> Covers(Silhouettes.Shape own) =>
        shapes.FindAll(shape =>
            shape.Depth > own.Depth
            && shape.Thing != own.Thing
            && shape.Thing.Get<Customer>() is null
            && shape.Thing.Get<Player>() is null
            && shape.Name != own.Name // Two shelves behind the doors of one cupboard are one thing.
            && (countsSigns || shapes.Find(first => first.Thing == shape.Thing) == shape)
        );

    /// <summary>Whoever points at a guest means the desk at which he stands.</summary>
    static SceneObject? Meant(SceneObject? thing) => thing?.Get<CustomerConsumer>()?.Slot?.Object ?? thing;

    static float Share(int part, int all) => all == 0 ? 0 : (float)part / all;

    static string Worst(Dictionary<string, int> shares, int all) =>
        string.Join(
            ", ",
            shares
                .OrderByDescending(static share => share.Value)
                .Take(2)
                .Select(share => $"{share.Key} {Share(share.Value, all):0%}")
        );

    static SceneObject? AnswerAt(Vector2 point) =>
        Scenes.Find<InputRayCaster>()!.FindAt(point) is Component hit ? OwnerOf(hit.Object) : null;

    /// <summary>What hovers over a machine or a guest belongs to the machine, or to his desk.</summary>
    static SceneObject? OwnerOf(SceneObject part)
    {
        for (SceneObject? at = part; at is not null; at = at.Parent)
        {
            if (at.Get<TakeOrder>() is { Customer.Slot: { } asked })
                return asked.Object;
            if (at.Get<CustomerPanel>() is { } panel)
                return Scenes.FindAll<CustomerConsumer>().FirstOrDefault(guest => guest.Panel == panel)?.Slot?.Object;
            if (
                at.Get<MachineTimer>() is not null
                || at.Get<MachineBrokenTip>() is not null
                || at.Get<MachineProductTip>() is not null
            )
                return MachineAt(at.WorldPosition);
            if (at.Get<ObjectIso>() is not null)
                return at;
        }
        return null;
    }

    static SceneObject? MachineAt(Vector2 sign) =>
        WorldIso
            .instance.GetMachines()
            .Cast<Machine>()
            .MinBy(machine => Vector2.Distance(machine.Object.WorldPosition + machine.GetTimerPos(), sign))
            ?.Object;
}
