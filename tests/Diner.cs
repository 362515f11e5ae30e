namespace Kettlorum.Tests;

/// <summary>The diner at work, with a cook and all machines, but no guests.</summary>
public abstract class Diner : Stage
{
    protected TestCafe.OpenDay Day { get; private set; } = null!; // From Open on.

    protected static OmniPlayer Human => OmniPlayer.Human;
    protected static Player Cook =>
        PlayerManager.instance.Player1 ?? throw new InvalidOperationException("No cook came.");
    protected static ProductCarryManager Hands => Cook.Carry;

    /// <param name="cafe">Another one, for what the diner does not have.</param>
    protected void Open(
        int level = 1,
        Action? change = null,
        bool guests = false,
        bool runs = true,
        StageId cafe = StageId.Usa
    )
    {
        ClassEvents.Watch(typeof(GenericLogic).Assembly);
        Day = TestCafe.Open(cafe, level, change, guests);
        Play(.1f);
        if (runs)
            Day.GameRun();
    }

    protected static Machine Machine(string name) =>
        (Machine)(WorldIso.instance.GetMachine(name) ?? throw new InvalidOperationException($"There is no '{name}'."));

    /// <summary>What a machine makes, to be changed before it is built.</summary>
    protected static List<MachineSpotData.MachineProductionDTO> Recipes(string spot) =>
        SpotManager.instance.GetItem(spot)!.fab_data!.Need<MachineSpotData>().production;

    /// <summary>Presses the middle of a cell.</summary>
    protected static void TapFloor(int x, int y) =>
        Tap(WorldIso.instance.map_tile.ToWorld(WorldIso.instance.grid[x, y].Position));

    protected static void Tap(Vector2 at)
    {
        Pointer.ReportPress(at);
        Pointer.ReportRelease(at);
        Frame();
    }

    /// <summary>The cook stands there and uses it.</summary>
    protected static void Use(ObjectPoke thing) => thing.Poke(Cook, new(thing, default));

    /// <summary>Waits until the machine has made what it was asked for.</summary>
    protected void Finish(Machine machine)
    {
        Frame(); // It begins with the next one.
        Play(machine.SecondsLeft + .2f);
    }

    /// <summary>Puts dishes into the cook's hands.</summary>
    protected static void Give(params ReadOnlySpan<string> dishes)
    {
        foreach (var dish in dishes)
            Assert.True(
                Hands.GrabProduct(new(dish, ProductLooks.Of(Human.GetProduct(dish)))),
                $"He cannot take {dish}."
            );
    }

    protected static string Held() =>
        string.Join(' ', Hands.PeekProducts().Select(static dish => dish.Id.Replace("_Usa", "")));
}
