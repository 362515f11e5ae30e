using System.Numerics;
using SkiaSharp;

namespace Kettlorum.Tests.Machines;

/// <summary>
/// Measures how much the player sees of each object in a full cafe, and what reacts when it's clicked.
/// </summary>
sealed class BusyFloor
{
    /// <summary>The distance between two points that are tested, in raster points.</summary>
    const int Step = 2;

    /// <param name="Thing">A machine, a shelf, a desk whose guest has ordered, the bin, or a guest.</param>
    /// <param name="Hidden">The fraction that is behind fixed objects, or behind guests who sit on them.</param>
    /// <param name="HiddenBy">The objects that hide most of it.</param>
    /// <param name="Clickable">
    /// The fraction of what is visible, including signs, where a click sends the cook there.
    /// </param>
    /// <param name="ClickedInstead">The objects that react to clicks on the rest.</param>
    internal sealed record Measurement(
        string Thing,
        float Hidden,
        string HiddenBy,
        float Clickable,
        string ClickedInstead
    );

    readonly List<Silhouettes.Shape> shapes = Silhouettes.Capture(OwnerOf);

    /// <summary>The part of the raster that is on the screen.</summary>
    readonly SKRectI view = Silhouettes.Shape.ToRaster(View.Size);

    /// <summary>The topmost object at each point of the view.</summary>
    readonly SceneObject?[,] topmost;

    bool countsSigns;

    BusyFloor()
    {
        topmost = new SceneObject?[view.Width, view.Height];
        foreach (var shape in shapes)
        {
            var bounds = SKRectI.Intersect(view, shape.Bounds);
            for (var y = bounds.Top; y < bounds.Bottom; y++)
            for (var x = bounds.Left; x < bounds.Right; x++)
                if (shape.IsAt(x, y))
                    topmost[x - view.Left, y - view.Top] = shape.Thing;
        }
    }

    /// <summary>
    /// Returns the visible object at each tested point, and the one that reacts to a click there. Points on the border
    /// between two objects are left out, because they could belong to either.
    /// </summary>
    IEnumerable<(SceneObject Thing, SceneObject? Clicked)> FindClickTargets(List<SceneObject> inUse)
    {
        for (var y = 1; y < view.Height - 1; y += Step)
        for (var x = 1; x < view.Width - 1; x += Step)
            if (topmost[x, y] is { } thing && inUse.Contains(thing) && IsAllAround(thing, x, y))
                yield return (thing, ClickTargetAt(Silhouettes.Shape.ToScreen(x + view.Left, y + view.Top)));

        bool IsAllAround(SceneObject thing, int x, int y) =>
            Enumerable.Range(0, 9).All(i => topmost[x - 1 + i % 3, y - 1 + i / 3] == thing);
    }

    /// <summary>Spawns guests until all seats are taken.</summary>
    internal static void TakeAllSeats()
    {
        for (
            var left = 9;
            left > 0 && Scenes.FindAll<WifiCouchSpot>().Any(static couch => couch.IsSitAvailable());
            left--
        )
            ObjectSpawner.instance.Spawn(ObjectSpawnerId.Cinephile);
    }

    /// <summary>The fraction of each machine that is hidden by the seats in front of it and their guests.</summary>
    internal static IEnumerable<(string Name, float Fraction)> BehindSeats()
    {
        var shapes = Silhouettes.Capture();
        var seats = shapes.FindAll(static shape => shape.Thing.GetInChildren<WifiCouchSpot>() is not null);
        return from machine in shapes
            where machine.Thing.Get<Machine>() is not null
            select (
                machine.Name,
                seats.Where(seat => seat.Depth > machine.Depth).Sum(seat => seat.HiddenFractionOfWhole(machine))
            );
    }

    /// <summary>
    /// The fraction of each machine's number of portions that is hidden by fixed objects, or by guests who sit on them.
    /// </summary>
    internal static IEnumerable<(string Machine, float Fraction)> HiddenNumbers()
    {
        const string label = "left";
        var shapes = Silhouettes.Capture(static part =>
            part.Parent is { Name: label } number && OwnerOf(number) is not null
                ? number
                : Silhouettes.FloorObjectOf(part)
        );
        foreach (var number in shapes.FindAll(static shape => shape.Name == label))
        {
            var machine = OwnerOf(number.Thing)!;
            var covers = shapes.FindAll(cover =>
                cover.Depth > number.Depth
                && OwnerOf(cover.Thing) != machine
                && cover.Thing.Get<Customer>() is null
                && cover.Thing.Get<Player>() is null
            );
            yield return (machine.Name, Fraction(number.HiddenBy(covers).Values.Sum(), number.Count));
        }
    }

    /// <summary>Measures everything in use, and the cook while he serves at each desk.</summary>
    internal static List<Measurement> Measure(TestGame game)
    {
        var floor = new BusyFloor();
        return [.. floor.MeasureThings(), .. floor.MeasureCook(game)];
    }

    /// <summary>Measures everything in use. Signs that hover over one object also count as hiding others.</summary>
    internal static List<Measurement> MeasureWithSigns() => new BusyFloor { countsSigns = true }.MeasureThings();

    List<Measurement> MeasureThings()
    {
        var things = WorldIso
            .instance.GetPokes()
            .Where(static thing => thing is Machine or TrashCan or SlotSupport or SlotDesk { Tray_carry: not null });
        var guests = Scenes
            .FindAll<CustomerConsumer>()
            .Where(static guest => guest.Object.Tag == OmniPlayer.Human.consumer_tag_id);
        var inUse = things.Concat<Component>(guests).Select(static part => part.Object).ToList();
        var clicked = FindClickTargets(inUse).ToLookup(static point => point.Thing, static point => point.Clicked);
        return inUse.ConvertAll(thing => MeasureThing(thing, [.. clicked[thing]]));
    }

    IEnumerable<Measurement> MeasureCook(TestGame game)
    {
        var cook = PlayerManager.instance.Player1!;
        var measured = shapes.Find(shape => shape.Thing == cook.Object)!;
        var start = cook.Object.Position;
        foreach (var desk in WorldIso.instance.GetPokes().OfType<SlotDesk>().ToList())
        {
            cook.Move.BlinkACell(desk.docks[0].dock, desk.docks[0].direction, null);
            game.Frame();
            var inFront = Silhouettes.InFrontOf(cook.Object);
            var hiddenBy = measured
                .Moved(cook.Object.Position - start)
                .HiddenBy(
                    shapes.FindAll(shape => shape.Thing.Get<Customer>() is null && inFront.Contains(shape.Thing))
                );
            yield return new(
                $"The cook at {desk.Object.Name}",
                Fraction(hiddenBy.Values.Sum(), measured.Count),
                Largest(hiddenBy, measured.Count),
                1,
                ""
            );
        }
    }

    Measurement MeasureThing(SceneObject thing, SceneObject?[] clicked)
    {
        var measured = shapes.Find(shape => shape.Thing == thing)!;
        // Guests aren't measured: they stand in front of each other, but not for long.
        var hiddenBy = thing.Get<Customer>() is null ? measured.HiddenBy(Covers(measured)) : [];
        var clickedInstead = clicked
            .Where(other => IntendedTarget(other) != IntendedTarget(thing))
            .CountBy(static other => other?.Name ?? "nothing")
            .ToDictionary();
        return new(
            thing.Name,
            Fraction(hiddenBy.Values.Sum(), measured.Count),
            Largest(hiddenBy, measured.Count),
            1 - Fraction(clickedInstead.Values.Sum(), clicked.Length),
            Largest(clickedInstead, clicked.Length)
        );
    }

    /// <summary>
    /// Returns the shapes that hide an object. If an object has several shapes, the later ones are its signs and
    /// bubbles, which are drawn above everything. They only count if <see cref="countsSigns"/> is true.
    /// </summary>
    List<Silhouettes.Shape> Covers(Silhouettes.Shape measured) =>
        shapes.FindAll(shape =>
            shape.Depth > measured.Depth
            && shape.Thing != measured.Thing
            && shape.Thing.Get<Customer>() is null
            && shape.Thing.Get<Player>() is null
            && shape.Name != measured.Name // Two shelves behind the doors of one cupboard count as one object.
            && (countsSigns || shapes.Find(first => first.Thing == shape.Thing) == shape)
        );

    /// <summary>A click on a guest is meant for the desk where the guest stands.</summary>
    static SceneObject? IntendedTarget(SceneObject? thing) => thing?.Get<CustomerConsumer>()?.Slot?.Object ?? thing;

    static float Fraction(int part, int total) => total == 0 ? 0 : (float)part / total;

    static string Largest(Dictionary<string, int> counts, int total) =>
        string.Join(
            ", ",
            counts
                .OrderByDescending(static count => count.Value)
                .Take(2)
                .Select(count => $"{count.Key} {Fraction(count.Value, total):0%}")
        );

    static SceneObject? ClickTargetAt(Vector2 point) =>
        Scenes.Find<InputRayCaster>()!.FindAt(point) is Component component ? OwnerOf(component.Object) : null;

    /// <summary>
    /// Returns the object on the floor that a part belongs to. Signs over a machine belong to the machine, and bubbles
    /// over a guest to the guest's desk.
    /// </summary>
    static SceneObject? OwnerOf(SceneObject part)
    {
        for (SceneObject? at = part; at is not null; at = at.Parent)
        {
            if (at.Get<TakeOrder>() is { Customer.Slot: { } slot })
                return slot.Object;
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
