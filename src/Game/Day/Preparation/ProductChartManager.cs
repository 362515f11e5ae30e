namespace Kettlorum.Game.Day;

/// <summary>
/// Works out how every dish can be made with the machines that the player owns: which machine makes it and from what,
/// which machine makes that, and so on, back to a machine that needs nothing. This decides what guests may order and
/// what the kitchen may make. It is calculated again for each day.
/// </summary>
public sealed partial class ProductChartManager : OnePerGame<ProductChartManager>
{
    /// <summary>
    /// More steps than any recipe has. Without this limit, a dish that is made from itself would cause an endless loop.
    /// </summary>
    const int MaxSteps = 500;

    /// <summary>A machine, and one of the products that it makes.</summary>
    public sealed record ProductionDTO(string mac_id, MachineSpotData.MachineProductionDTO prod);

    /// <summary>The machines that stand in the cafe, in the same order as in the player's list of machines.</summary>
    public List<SpotDTO> available_machines = [];

    /// <summary>The recipes of the player for whom <see cref="CreateBranches"/> was last called.</summary>
    public List<ProductBranch> chart_simple = [];

    public List<ProductBranch> GetChartSimple() => chart_simple;

    /// <summary>The average price of the dishes that guests can order, or 0 if there are none.</summary>
    public float MenuForSaleAvgPrice { get; private set; }

    /// <summary>Calculates the recipes and the menus of a player in the current cafe.</summary>
    public void CreateBranches(OmniPlayer player)
    {
        var stage = LevelManager.instance.Stage;
        available_machines = player
            .GetSpots(stage)
            .FindAll(spot => spot.IsValid(stage) && spot.fab_data?.Get<MachineSpotData>() is not null);
        chart_simple.Clear();
        foreach (var product in player.GetProducts(stage))
            if (product.IsValid(stage))
                CreateBranch(product.Id);
        WriteMenuForSale(player, stage);
        WriteMenuForKitchen(player);
    }

    /// <summary>Adds all ways to make a dish.</summary>
    public void CreateBranch(string final_product) => CreateBranch(final_product, available_machines, chart_simple);

    public static void CreateBranch(string final_product, List<SpotDTO> machines, List<ProductBranch> branches)
    {
        foreach (var machine in machines)
        foreach (var production in ProductionsOf(machine))
            if (
                production.Output == final_product
                && Complete(new ProductBranch(final_product).Add(machine.Id, production), machines) is { } branch
            )
                branches.Add(branch);
    }

    /// <summary>
    /// Adds steps at the beginning until the first one needs no ingredient. Returns null if an ingredient can't be
    /// made.
    /// </summary>
    static ProductBranch? Complete(ProductBranch branch, List<SpotDTO> machines)
    {
        for (var steps = 0; steps < MaxSteps; steps++)
        {
            var input = branch.inputs[0];
            if (input == "None")
                return branch;
            if (FindBuffet(branch, machines) is { } buffet)
                branch.Insert(buffet);
            if (FindProduction(input, machines) is not { } production)
                return null;
            branch.Insert(production);
            if (production.prod.Input == "None")
                return branch;
        }
        return null;
    }

    /// <summary>
    /// Some machines must be loaded with an ingredient before a dish can be brought to them. If the first machine of
    /// the recipe is one of these, returns the production of that ingredient. Otherwise, returns null.
    /// </summary>
    static ProductionDTO? FindBuffet(ProductBranch branch, List<SpotDTO> machines) =>
        branch.buffet_req[0] is { Length: > 0 } buffet
        && FindProduction(branch.machines[0], buffet, machines) is { } load
            ? FindProduction(load.prod.Input, machines)
            : null;

    /// <summary>Returns the first machine that makes a product, or null if there is none.</summary>
    public static ProductionDTO? FindProduction(string output, List<SpotDTO> machines)
    {
        foreach (var machine in machines)
            if (FindProduction(machine, output) is { } production)
                return production;
        return null;
    }

    public static ProductionDTO? FindProduction(string mac_id, string output, List<SpotDTO> machines)
    {
        foreach (var machine in machines)
            if (machine.Id == mac_id && FindProduction(machine, output) is { } production)
                return production;
        return null;
    }

    static ProductionDTO? FindProduction(SpotDTO machine, string output) =>
        ProductionsOf(machine).Find(production => production.Output == output) is { } found
            ? new(machine.Id, found)
            : null;

    static List<MachineSpotData.MachineProductionDTO> ProductionsOf(SpotDTO spot) =>
        spot.fab_data?.Get<MachineSpotData>()?.production ?? [];

    void WriteMenuForSale(OmniPlayer player, StageId stage)
    {
        var menu = player.menu_for_sale;
        var sum = 0;
        menu.Clear();
        foreach (var dish in chart_simple.Select(static branch => branch.LastProduct).Distinct())
        {
            if (
                player.GetProduct(dish) is not { cant_grab: false } product
                || product.GetLevelData(stage) is not { price: > 0 } level
            )
                continue;
            menu.Add(dish);
            sum += level.price;
        }
        MenuForSaleAvgPrice = menu.Count == 0 ? 0 : (float)sum / menu.Count;
    }

    void WriteMenuForKitchen(OmniPlayer player)
    {
        player.menu_for_kitchen.Clear();
        player.menu_for_kitchen.AddRange(chart_simple.Select(static branch => branch.LastProduct).Distinct());
    }

    /// <summary>Returns the first way to make a dish, or null if it can't be made.</summary>
    public ProductBranch? GetBranchByProduct(string product_id) =>
        chart_simple.Find(branch => branch.LastProduct == product_id);

    public List<ProductBranch> GetBranchesByProduct(string product_id) =>
        chart_simple.FindAll(branch => branch.LastProduct == product_id);

    /// <summary>Returns the recipe of the first dish that is finished on a machine, or null if there is none.</summary>
    public ProductBranch? GetBranchByMachine(string mac_id) =>
        chart_simple.Find(branch => branch.LastMachine == mac_id);
}
