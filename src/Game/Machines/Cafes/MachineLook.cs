namespace Kettlorum.Game.Machines;

/// <summary>Shows a machine as it is: idle, at work, done, broken; or a rack with what is left on it.</summary>
sealed class MachineLook(Sprite face, string picture, bool isRack) : Component
{
    /// <summary>How many portions a full rack is drawn with.</summary>
    const int DrawnStock = 3;

    Look shown;

    /// <summary>How many are left, where the drawing does not tell. Null until somebody has to be told.</summary>
    Label? left;

    int told;

    /// <summary>The dish that the name below was taken from.</summary>
    MachineSpotData.MachineProductionDTO? dishOf;
    string? dish;

    Machine Machine => Object.Need<Machine>();

    protected override void LateStep()
    {
        var machine = Machine;
        if (!isRack)
            TellLeft(machine.State == "done" && FullOf(machine) > 1 ? machine.GetRemainingStock() : 0);
        var now = face.Look with
        {
            State = isRack ? null : StateOf(machine),
            Stock = isRack ? StockOf(machine) : null,
            Dish = DishOf(machine),
            Burnt = machine.IsBurnt,
        };
        if (now == shown)
            return;
        face.Show(picture, now);
        shown = now;
    }

    /// <summary>Also the last one, which is easily overlooked. Where there is never more than one, nobody has to be told.</summary>
    void TellLeft(int portions)
    {
        if (portions == told)
            return;
        told = portions;
        left ??= NewSign();
        left.Object.Active = portions > 0;
        left.Words = $"x{portions}";
    }

    /// <summary>At the front edge of its table. In a duel the player's own machines are in the mirror, but nobody reads like that.</summary>
    Label NewSign()
    {
        var place = FloorPiece.TouchOf(face).Child("left");
        place.Position = new(-14, 2);
        place.Scale = new(Object.Scale.X, 1);
        place.Add(new SortGroup { SortOrder = 30 });
        return place.Display("", 21);
    }

    static string StateOf(Machine machine) =>
        machine.State == "done" ? "ready"
        : machine.State == "production" ? "producing"
        : machine.IsBroken ? "broken"
        : "idle";

    static int StockOf(Machine machine) =>
        machine switch
        {
            MachineCottonKorea or { is_show: false } => 0, // What is there has pictures of its own; or it has gone for a walk.
            Dispenser => DrawnStock, // It never runs dry.
            _ => Drawn(machine.GetRemainingStock(), FullOf(machine)),
        };

    static int FullOf(Machine machine) => machine.Production[machine.prod_index].GetCapacity(machine.Level);

    /// <summary>How many portions are drawn when there are so many. One is drawn for the very last alone, so that nobody runs there for a second.</summary>
    internal static int Drawn(int stock, int full) =>
        stock >= full ? DrawnStock
        : stock <= 1 ? Math.Max(0, stock)
        : Math.Clamp((stock * DrawnStock + full - 1) / full, 2, DrawnStock);

    /// <summary>The name of its dish's picture, without the folder.</summary>
    string? DishOf(Machine machine)
    {
        if (machine.Product == dishOf || machine.omni_player is not { } owner)
            return dish;
        dishOf = machine.Product;
        var art = dishOf is null ? null : ProductLooks.Of(owner.GetProduct(dishOf.Output))?.GetSprite(owner).Name;
        return dish = art?[(art.LastIndexOf('/') + 1)..];
    }
}
