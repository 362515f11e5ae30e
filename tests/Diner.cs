namespace Kettlorum.Tests;

/// <summary>An open day in the diner with a cook and all machines, but by default without guests.</summary>
public abstract class Diner : Stage
{
    protected TestCafe.OpenDay Day { get; private set; } = null!; // Set by Open.

    protected static OmniPlayer Human => OmniPlayer.Human;
    protected static Player Cook =>
        PlayerManager.instance.Player1 ?? throw new InvalidOperationException("There is no cook.");
    protected static ProductCarryManager Hands => Cook.Carry;

    /// <param name="cafe">The cafe to open, for tests that need something that the diner doesn't have.</param>
    protected void Open(
        int level = 1,
        Action? change = null,
        bool guests = false,
        bool runs = true,
        StageId cafe = StageId.Usa
    )
    {
        StaticEvents.Watch(typeof(GenericLogic).Assembly);
        Day = TestCafe.Open(cafe, level, change, guests);
        Play(.1f);
        if (runs)
            Day.GameRun();
    }

    protected static Machine Machine(string name) =>
        (Machine)(WorldIso.instance.GetMachine(name) ?? throw new InvalidOperationException($"There is no '{name}'."));

    /// <summary>The recipes of a machine. Changes only count before the machine is built.</summary>
    protected static List<MachineSpotData.MachineProductionDTO> Recipes(string spot) =>
        SpotManager.instance.GetItem(spot)!.fab_data!.GetRequired<MachineSpotData>().production;

    /// <summary>Clicks in the middle of a cell.</summary>
    protected static void TapFloor(int x, int y) =>
        Tap(WorldIso.instance.map_tile.ToWorld(WorldIso.instance.grid[x, y].Position));

    protected static void Tap(Vector2 at)
    {
        Pointer.ReportPress(at);
        Pointer.ReportRelease(at);
        Frame();
    }

    /// <summary>Makes the cook use something at once, without walking there.</summary>
    protected static void Use(ObjectPoke thing) => thing.Poke(Cook, new(thing, default));

    /// <summary>Plays until the machine has finished its current dish.</summary>
    protected void Finish(Machine machine)
    {
        Frame(); // The machine starts in the next frame.
        Play(machine.SecondsLeft + .2f);
    }

    /// <summary>Puts dishes into the cook's hands.</summary>
    protected static void Give(params ReadOnlySpan<string> dishes)
    {
        foreach (var dish in dishes)
            Assert.True(
                Hands.GrabProduct(new(dish, ProductLooks.Of(Human.GetProduct(dish)))),
                $"The cook can't take {dish}."
            );
    }

    protected static string Held() =>
        string.Join(' ', Hands.PeekProducts().Select(static dish => dish.Id.Replace("_Usa", "")));
}
