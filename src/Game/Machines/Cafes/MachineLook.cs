namespace Kettlorum.Game.Machines;

/// <summary>
/// Shows a machine's state in its picture: idle, working, done or broken. For a rack, shows how many portions are left.
/// </summary>
sealed class MachineLook(Sprite face, string picture, bool isRack) : Component
{
    /// <summary>Number of portions in the picture of a full rack.</summary>
    const int DrawnStock = 3;

    Look shown;

    /// <summary>
    /// Shows how many portions are left, for machines whose picture doesn't show that. Null until it is needed.
    /// </summary>
    Label? left;

    int told;

    /// <summary>The recipe for which <see cref="dish"/> was last looked up.</summary>
    MachineSpotData.MachineProductionDTO? dishOf;
    string? dish;

    Machine Machine => Object.GetRequired<Machine>();

    protected override void LateStep()
    {
        var machine = Machine;
        if (!isRack)
            ShowPortionsLeft(machine.State == "done" && FullOf(machine) > 1 ? machine.GetRemainingStock() : 0);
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

    /// <summary>
    /// Shows how many portions are left, even if it's only one, because players easily overlook that one. Machines that
    /// never hold more than one portion don't need this.
    /// </summary>
    void ShowPortionsLeft(int portions)
    {
        if (portions == told)
            return;
        told = portions;
        left ??= CreatePortionsLabel();
        left.Object.Active = portions > 0;
        left.Words = $"x{portions}";
    }

    /// <summary>
    /// Creates the label at the front edge of the machine's table. In a duel the player's own machines are mirrored, so
    /// the label has to be mirrored back.
    /// </summary>
    Label CreatePortionsLabel()
    {
        var place = FloorPiece.TouchOf(face).AddChild("left");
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
            MachineCottonKorea or { is_show: false } => 0, // Sticks have their own pictures; a hidden machine is empty.
            Dispenser => DrawnStock, // It never runs out.
            _ => PortionsToDraw(machine.GetRemainingStock(), FullOf(machine)),
        };

    static int FullOf(Machine machine) => machine.Production[machine.prod_index].GetCapacity(machine.Level);

    /// <summary>
    /// Returns how many portions the picture shows for a stock. It only shows a single portion if just one is left, so
    /// that players don't send the cook there for a second one.
    /// </summary>
    internal static int PortionsToDraw(int stock, int full) =>
        stock >= full ? DrawnStock
        : stock <= 1 ? Math.Max(0, stock)
        : Math.Clamp((stock * DrawnStock + full - 1) / full, 2, DrawnStock);

    /// <summary>The name of the picture of the machine's dish, without the folder.</summary>
    string? DishOf(Machine machine)
    {
        if (machine.Product == dishOf || machine.omni_player is not { } owner)
            return dish;
        dishOf = machine.Product;
        var art = dishOf is null ? null : ProductLooks.Of(owner.GetProduct(dishOf.Output))?.GetSprite(owner).Name;
        return dish = art?[(art.LastIndexOf('/') + 1)..];
    }
}
