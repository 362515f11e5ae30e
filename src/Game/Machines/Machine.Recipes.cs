namespace Kettlorum.Game.Machines;

/// <summary>This part contains the machine's recipes, and finds the one that fits what a cook is holding.</summary>
public partial class Machine
{
    /// <summary>
    /// The recipe of the current run, or of the last run if the machine isn't working. Null before the first run.
    /// </summary>
    protected MachineSpotData.MachineProductionDTO? product { get; private set; }

    public MachineSpotData.MachineProductionDTO? FindProduction(string input) => OnTheMenu(dict_production, input);

    /// <summary>All recipes of this machine that are on today's menu.</summary>
    internal IEnumerable<MachineSpotData.MachineProductionDTO> Recipes =>
        dict_production
            .Values.Concat(dict_grab_and_serve.Values)
            .Where(production => Owner.menu_for_kitchen.Contains(production.Output));

    /// <summary>
    /// Returns the recipe for what the cook is holding. The item that was picked up last is tried first. If no recipe
    /// fits, returns the one that needs no ingredient, or null if the machine doesn't have one.
    /// </summary>
    public MachineSpotData.MachineProductionDTO? MatchProduction(Player player) =>
        FirstOf(player, FindProduction) ?? FindProduction("None");

    public MachineSpotData.MachineProductionDTO? MatchGrabAndServe(Player player)
    {
        if (
            dict_grab_and_serve.Count == 0
            || machine_modifiers.Exists(static modifier => modifier.GrabAndServeDisabled())
        )
            return null;
        return FirstOf(player, FindGrabAndServe);
    }

    /// <summary>Finds a recipe for an item in the cook's hands, starting with the one picked up last.</summary>
    static MachineSpotData.MachineProductionDTO? FirstOf(
        Player player,
        Func<string, MachineSpotData.MachineProductionDTO?> find
    )
    {
        var held = player.Carry.PeekProducts();
        for (var i = held.Length - 1; i >= 0; i--)
            if (held[i].Id != "None" && find(held[i].Id) is { } found)
                return found;
        return null;
    }

    MachineSpotData.MachineProductionDTO? FindGrabAndServe(string input)
    {
        // Some recipes have a buffet_requirement, which is a product that must be ready in the machine. They're stored
        // under their input and that product. All others are stored under their input alone, and fit any product that
        // was made without an ingredient.
        var key = input + product?.Output;
        return OnTheMenu(
            dict_grab_and_serve,
            product is { Input: "None" } && !dict_grab_and_serve.ContainsKey(key) ? input : key
        );
    }

    /// <summary>Returns the recipe, or null if there is none or its dish isn't on today's menu.</summary>
    MachineSpotData.MachineProductionDTO? OnTheMenu(
        Dictionary<string, MachineSpotData.MachineProductionDTO> productions,
        string key
    ) =>
        productions.TryGetValue(key, out var production) && Owner.menu_for_kitchen.Contains(production.Output)
            ? production
            : null;

    public string GetCurrentProduct() => ProduceProduct(Output).Id;

    /// <summary>
    /// The ID of the dish that the machine is making or, if it isn't working, the last one that it has made. "None"
    /// before the first run.
    /// </summary>
    string Output => product?.Output ?? "None";

    ProductCarry.ProductCarryDTO ProduceProduct(string id) =>
        new(id, ProductLooks.Of(Owner.GetProduct(id)), burnt: IsBurnt);

    /// <summary>True while the finished dish in the machine is burnt.</summary>
    internal bool IsBurnt => machine_modifiers.Exists(static modifier => modifier.UnusableDish());
}
