namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// A tool for designers. It checks the tables of machines and dishes for IDs that don't exist, and logs the results.
/// </summary>
public sealed class ValidatorDataFoodtruck(KitchenData data)
{
    public List<string> recipesFoundExact { get; } = [];
    public List<string> recipesNotFoundExact { get; } = [];
    public List<string> machineCombosFound { get; } = [];
    public List<string> machineCombosMissing { get; } = [];
    public List<string> productMachinesSummary { get; } = [];
    public int productMachines_AllOK { get; private set; }
    public int productMachines_WithMissing { get; private set; }

    HashSet<string> MachineIds => [.. data.Machines.Select(static machine => machine.id.Trim())];

    static string N(string text) => text.Trim().Replace(" ", "").ToLowerInvariant();

    /// <summary>Splits an entry, because it may contain several IDs.</summary>
    static IEnumerable<string> ExpandByComma(string text) =>
        text.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(static id => id.Trim())
            .Where(static id => id.Length > 0);

    /// <summary>
    /// Checks that what machines make on their own is a dish, or part of a dish's ID such as "bun+patty".
    /// </summary>
    public void ValidateIDs()
    {
        var byToken = data
            .Products.SelectMany(static product =>
                product
                    .id.Split('+')
                    .Select(N)
                    .Where(static token => token.Length > 0)
                    .Distinct()
                    .Select(token => (token, product.id))
            )
            .ToLookup(static pair => pair.token, static pair => pair.id);
        var found = 0;
        var missing = 0;
        foreach (var machine in data.Machines)
        {
            if (N(machine.default_recipe) is not { Length: > 0 } recipe)
                continue;
            if (byToken.Contains(recipe))
            {
                recipesFoundExact.Add(
                    $"{machine.id} -> {machine.default_recipe} (coincidencias: {byToken[recipe].Count()})"
                );
                found++;
                continue;
            }
            recipesNotFoundExact.Add($"{machine.id} -> {machine.default_recipe}");
            missing++;
            MyLogger.Log(
                $"[Validator][Token] No se encontraron coincidencias del producto \"{machine.default_recipe}\" (máquina: {machine.id})."
            );
        }
        MyLogger.Log($"[Validator][Token] Máquinas con match: {found} | Sin match: {missing}");
    }

    /// <summary>Checks that machines refer only to machines that exist.</summary>
    public void ValidateMachineCombinations()
    {
        machineCombosFound.Clear();
        machineCombosMissing.Clear();
        var known = MachineIds;
        var count = 0;
        foreach (var machine in data.Machines)
        {
            List<string> listed = [.. machine.mcombinations_ids.SelectMany(ExpandByComma).Distinct()];
            if (listed.Count == 0)
                continue;
            count++;
            if (listed.Exists(known.Contains))
                machineCombosFound.Add($"{machine.id} -> [{string.Join(", ", listed.Where(known.Contains))}]");
            if (listed.Exists(id => !known.Contains(id)))
                machineCombosMissing.Add(
                    $"{machine.id} -> missing [{string.Join(", ", listed.Where(id => !known.Contains(id)))}]"
                );
        }
        MyLogger.Log(
            $"[Validator][Combos] Máquinas con combinaciones: {count} | Todas OK: {count - machineCombosMissing.Count} | Con faltantes: {machineCombosMissing.Count}"
        );
    }

    /// <summary>Checks that dishes refer only to machines that exist.</summary>
    public void ValidateProductsMachineCombinations()
    {
        productMachinesSummary.Clear();
        productMachines_AllOK = 0;
        productMachines_WithMissing = 0;
        var known = MachineIds;
        foreach (var product in data.Products)
        {
            List<string> listed = [.. product.mcombinations_ids.SelectMany(ExpandByComma)];
            List<string> missing = listed.FindAll(id => !known.Contains(id));
            var summary =
                $"El producto \"{product.id}\" tiene las maquinas [{string.Join(", ", listed)}] "
                + $"se ecuentra [{string.Join(", ", listed.Where(known.Contains))}]. Faltante [{string.Join(", ", missing)}]";
            productMachinesSummary.Add(summary);
            if (missing.Count > 0)
                productMachines_WithMissing++;
            else
                productMachines_AllOK++;
            if (missing.Count > 0)
                MyLogger.LogWarning($"[Validator][Product->Machines] {summary}");
            else
                MyLogger.Log($"[Validator][Product->Machines] {summary}");
        }
        MyLogger.Log(
            $"[Validator][Product->Machines] Productos validados: {data.Products.Count} | Todos OK: {productMachines_AllOK} | Con faltantes: {productMachines_WithMissing}"
        );
    }

    /// <returns>The number of IDs that occur more than once.</returns>
    public int ValidateAllIdsMachines()
    {
        var repeated = Repeated(data.Machines.Select(static machine => machine.id.Trim()));
        foreach (var (id, count) in repeated)
            MyLogger.LogWarning(
                $"[Validator][MachineIDs] El id de la maquina \"{id}\" se está repitiendo {count} veces"
            );
        MyLogger.Log(
            repeated.Count > 0
                ? $"[Validator][MachineIDs] Se encontraron {repeated.Count} IDs repetidos"
                : "[Validator][MachineIDs] No hay IDs repetidos en las máquinas"
        );
        return repeated.Count;
    }

    /// <inheritdoc cref="ValidateAllIdsMachines"/>
    public int ValidateUniqueProductIds()
    {
        var repeated = Repeated(data.Products.Select(static product => product.id));
        foreach (var (id, count) in repeated)
            MyLogger.LogWarning($"[Products] El id del producto \"{id}\" se está repitiendo {count} veces");
        MyLogger.Log(
            repeated.Count > 0
                ? $"[Products] Se encontraron {repeated.Count} IDs de producto repetidos"
                : "[Products] No hay IDs de producto repetidos"
        );
        return repeated.Count;
    }

    static List<(string Id, int Count)> Repeated(IEnumerable<string> ids) =>
        [
            .. ids.Where(static id => id.Length > 0)
                .GroupBy(static id => id)
                .Where(static group => group.Count() > 1)
                .Select(static group => (group.Key, group.Count())),
        ];
}
