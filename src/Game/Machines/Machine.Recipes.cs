namespace Kettlorum.Game.Machines;

/// <summary>What a machine makes of what a cook holds.</summary>
public partial class Machine
{
    /// <summary>What it makes, or has made last.</summary>
    protected MachineSpotData.MachineProductionDTO? product { get; private set; }

    public MachineSpotData.MachineProductionDTO? FindProduction(string input) => OnTheMenu(dict_production, input);

    /// <summary>All that it can do today.</summary>
    internal IEnumerable<MachineSpotData.MachineProductionDTO> Recipes =>
        dict_production
            .Values.Concat(dict_grab_and_serve.Values)
            .Where(made => Owner.menu_for_kitchen.Contains(made.Output));

    /// <summary>What he took up last goes in first. With nothing that fits, it is what needs nothing.</summary>
    public MachineSpotData.MachineProductionDTO? MatchProduction(Player player) =>
        FirstOf(player, FindProduction) ?? FindProduction("None");

    public MachineSpotData.MachineProductionDTO? MatchGrabAndServe(Player player)
    {
        if (dict_grab_and_serve.Count == 0 || machine_modifiers.Exists(static rule => rule.GrabAndServeDisabled()))
            return null;
        return FirstOf(player, FindGrabAndServe);
    }

    /// <summary>The last thing that he took up comes first.</summary>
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
        // What asks for nothing certain is added to whatever came out of nothing.
        var key = input + product?.Output;
        return OnTheMenu(
            dict_grab_and_serve,
            product is { Input: "None" } && !dict_grab_and_serve.ContainsKey(key) ? input : key
        );
    }

    /// <summary>What is not cooked today cannot be made.</summary>
    MachineSpotData.MachineProductionDTO? OnTheMenu(
        Dictionary<string, MachineSpotData.MachineProductionDTO> productions,
        string key
    ) => productions.TryGetValue(key, out var made) && Owner.menu_for_kitchen.Contains(made.Output) ? made : null;

    public string GetCurrentProduct() => ProduceProduct(Output).Id;

    /// <summary>"None" before the first run.</summary>
    string Output => product?.Output ?? "None";

    ProductCarry.ProductCarryDTO ProduceProduct(string id) =>
        new(id, ProductLooks.Of(Owner.GetProduct(id)), burnt: IsBurnt);

    /// <summary>What is ready there has become coal.</summary>
    internal bool IsBurnt => machine_modifiers.Exists(static rule => rule.UnusableDish());
}
