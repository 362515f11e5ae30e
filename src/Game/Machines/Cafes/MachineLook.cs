namespace Kettlorum.Game.Machines;

/// <summary>
/// Updates a machine's picture: it shows whether the machine is idle, working, done or broken. The picture of a tray
/// shows how many portions are left instead.
/// </summary>
sealed class MachineLook(Sprite face, string picture, bool isRack) : Component
{
    /// <summary>How many portions are drawn in the picture of a full tray.</summary>
    const int DrawnStock = 3;

    /// <summary>
    /// Where the number of portions is, relative to the middle of the machine: usually at the left front edge of its
    /// table.
    /// </summary>
    internal Vector2 PortionsAt { get; set; } = new(-14, 2);

    Look shownLook;

    /// <summary>
    /// The label that shows how many portions are left, for machines whose picture doesn't show that. Null until it's
    /// needed.
    /// </summary>
    Label? portionsLabel;

    int shownPortions;

    /// <summary>The recipe for which <see cref="dish"/> was last looked up.</summary>
    MachineSpotData.MachineProductionDTO? dishRecipe;
    string? dish;

    Machine Machine => Object.GetRequired<Machine>();

    protected override void LateStep()
    {
        var machine = Machine;
        if (!isRack)
            ShowPortionsLeft(
                machine.State == MachineStates.Done && FullOf(machine) > 1 ? machine.GetRemainingStock() : 0
            );
        var look = face.Look with
        {
            State = isRack ? null : StateOf(machine),
            Stock = isRack ? StockOf(machine) : null,
            Dish = DishOf(machine),
            Burnt = machine.IsBurnt,
        };
        if (look == shownLook)
            return;
        face.Show(picture, look);
        shownLook = look;
    }

    /// <summary>
    /// Shows how many portions are left. The last portion is also labelled, because players would otherwise overlook
    /// it. Machines that never hold more than one portion have no label.
    /// </summary>
    void ShowPortionsLeft(int portions)
    {
        if (portions == shownPortions)
            return;
        shownPortions = portions;
        portionsLabel ??= CreatePortionsLabel();
        portionsLabel.Object.Active = portions > 0;
        portionsLabel.Words = $"x{portions}";
    }

    /// <summary>
    /// Creates the label. In a duel, the player's machines are mirrored, so their labels have to be mirrored back.
    /// </summary>
    Label CreatePortionsLabel()
    {
        var label = FloorPiece.TouchOf(face).AddChild("left");
        label.Position = PortionsAt;
        label.Scale = new(Object.Scale.X, 1);
        label.Add(new SortGroup { SortOrder = 30 });
        return label.Display("", 21);
    }

    static string StateOf(Machine machine) =>
        machine.State == MachineStates.Done ? "ready"
        : machine.State == MachineStates.Production ? "producing"
        : machine.IsBroken ? "broken"
        : "idle";

    static int StockOf(Machine machine) =>
        machine switch
        {
            MachineCottonKorea or { is_show: false } => 0, // Candyfloss sticks are separate pictures.
            Dispenser => DrawnStock, // A dispenser is always full.
            _ => PortionsToDraw(machine.GetRemainingStock(), FullOf(machine)),
        };

    static int FullOf(Machine machine) => machine.Production[machine.prod_index].GetCapacity(machine.Level);

    /// <summary>
    /// Converts a number of portions to the number in the picture. A single portion is only drawn if there's really
    /// just one left, so that players don't send the cook for a second one in vain.
    /// </summary>
    internal static int PortionsToDraw(int stock, int full) =>
        stock >= full ? DrawnStock
        : stock <= 1 ? Math.Max(0, stock)
        : Math.Clamp((stock * DrawnStock + full - 1) / full, 2, DrawnStock);

    /// <summary>Returns the file name of the dish's picture, without its folder.</summary>
    string? DishOf(Machine machine)
    {
        if (machine.Product == dishRecipe || machine.omni_player is not { } owner)
            return dish;
        dishRecipe = machine.Product;
        var pictureName = dishRecipe is null
            ? null
            : ProductLooks.Of(owner.GetProduct(dishRecipe.Output))?.GetSprite(owner).Name;
        return dish = pictureName?[(pictureName.LastIndexOf('/') + 1)..];
    }
}
