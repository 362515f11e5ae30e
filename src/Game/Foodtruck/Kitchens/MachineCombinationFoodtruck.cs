using System.Globalization;
using System.Text;
using static Kettlorum.Game.Foodtruck.KitchenData;
using CombinationDTO = Kettlorum.Game.Foodtruck.SelectorMachinesFoodtruck.CombinationDTO;

namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// A tool for designers, which the game never runs. It finds every possible kitchen of eight machines for the truck,
/// and writes them to a table, from which the game later chooses at random. MachineCombinationFoodtruck.Filter.cs
/// reduces such tables.
/// </summary>
public sealed partial class MachineCombinationFoodtruck(KitchenData data, string folder)
{
    const string FirstLine = "{\"combinations\":[";
    const string LastLine = "]}";

    readonly List<MachineDTO> selections_machines = [];
    readonly List<string> selections_products = [];
    readonly HashSet<string> _seenMachineSets = [];
    StreamWriter? _jsonWriter;
    long _bytesInCurrentFile;
    int _currentFileIndex;
    bool _isFirstElement;
    string _baseFileName = "";

    /// <summary>The maximum size of each file when the table is split, in MiB.</summary>
    public int maxPartSizeMB = 953;

    /// <summary>
    /// The number of kitchens that were skipped, because the same machines had already been found in another order.
    /// </summary>
    public long skippedDuplicates { get; private set; }

    public long writtenThisRun { get; private set; }

    /// <summary>Writes all kitchens to a single file.</summary>
    /// <returns>The path of the file.</returns>
    public string GenerateAllCombinations()
    {
        Reset();
        var path = Path.Combine(folder, $"{_baseFileName}.json");
        Write(path, () => SearchAll(combination => WriteElement(Line(combination))));
        return path;
    }

    /// <summary>
    /// Counts kitchens without writing them. For a quick test, it only looks at those that start with the first base
    /// machine.
    /// </summary>
    public void OnlyTest()
    {
        Reset();
        if (data.Machines.Find(static machine => machine.type == "BASE") is { } first)
            Search(first, static _ => { });
    }

    /// <summary>Writes all kitchens, split into as many files as needed.</summary>
    public void GenerateAllCombinations_ByMB()
    {
        Reset();
        OpenNextPart();
        try
        {
            SearchAll(combination =>
            {
                var size = Encoding.UTF8.GetByteCount(Line(combination)) + 1;
                if (_bytesInCurrentFile + size > (long)maxPartSizeMB * 1024 * 1024)
                {
                    ClosePart();
                    OpenNextPart();
                    size = Encoding.UTF8.GetByteCount(Line(combination)) + 1;
                }
                WriteElement(Line(combination));
                _bytesInCurrentFile += size;
            });
        }
        finally
        {
            ClosePart();
        }
    }

    void Reset()
    {
        _seenMachineSets.Clear();
        skippedDuplicates = 0;
        writtenThisRun = 0;
        keptByVariation = 0;
        skippedByVariation = 0;
        _currentFileIndex = 0;
        _baseFileName =
            $"Foodtruck_Combinations_{Clock.UtcNow.ToString("yyyyMMdd_HHmmss", CultureInfo.InvariantCulture)}";
    }

    /// <summary>Writes a table. If an error occurs, the unfinished file is still closed.</summary>
    void Write(string path, Action elements)
    {
        using var writer = _jsonWriter = new StreamWriter(path, append: false, new UTF8Encoding(false));
        _isFirstElement = true;
        try
        {
            writer.WriteLine(FirstLine);
            elements();
            writer.WriteLine(LastLine);
        }
        finally
        {
            _jsonWriter = null;
        }
    }

    void OpenNextPart()
    {
        _jsonWriter = new(
            Path.Combine(folder, $"{_baseFileName}_part{_currentFileIndex++:D3}.json"),
            append: false,
            new UTF8Encoding(false)
        );
        _jsonWriter.Write($"{FirstLine}\n");
        _isFirstElement = true;
        _bytesInCurrentFile = FirstLine.Length + 1;
    }

    void ClosePart()
    {
        _jsonWriter?.WriteLine(LastLine);
        _jsonWriter?.Dispose();
        _jsonWriter = null;
    }

    string Line(CombinationDTO combination) => (_isFirstElement ? "  " : ", ") + JsonHelper.Write(combination);

    void WriteElement(string line)
    {
        _jsonWriter?.Write($"{line}\n");
        _isFirstElement = false;
        writtenThisRun++;
    }

    void SearchAll(Action<CombinationDTO> emit)
    {
        foreach (var machine in data.Machines)
            if (machine.type == "BASE")
                Search(machine, emit);
    }

    /// <summary>
    /// Searches all kitchens that start with the given machine. The choice always follows the same pattern: a base
    /// machine, a pair that goes together, a topping, another machine, another topping, and two more machines.
    /// </summary>
    void Search(MachineDTO first, Action<CombinationDTO> emit)
    {
        selections_machines.Clear();
        selections_products.Clear();
        Choose(
            first,
            [],
            () =>
                SelectPair(() =>
                    SelectTopping(() =>
                        SelectNext(() => SelectTopping(() => SelectNext(() => SelectNext(() => Emit(emit)))))
                    )
                )
        );
    }

    /// <summary>Adds a machine, continues the search, and removes the machine again.</summary>
    void Choose(MachineDTO machine, IEnumerable<string?> dishes, Action next)
    {
        var machines = selections_machines.Count;
        var products = selections_products.Count;
        selections_machines.Add(machine);
        if (machine.type != "TOPPING" && machine.default_recipe.Length > 0)
            selections_products.Add(machine.default_recipe);
        selections_products.AddRange(dishes.OfType<string>());
        next();
        selections_machines.RemoveRange(machines, selections_machines.Count - machines);
        selections_products.RemoveRange(products, selections_products.Count - products);
    }

    bool IsTaken(MachineDTO machine) =>
        selections_machines.Exists(taken => taken.id == machine.id || taken.mcategory == machine.mcategory);

    void SelectPair(Action next)
    {
        foreach (var a in data.Machines.FindAll(machine => machine.type == "DOUBLE" && !IsTaken(machine)))
        foreach (var id in a.mcombinations_ids)
            // Finds each pair only once, starting from the smaller ID.
            if (
                data.Machines.Find(machine => machine.id == id) is { type: "DOUBLE" } b
                && !IsTaken(b)
                && string.CompareOrdinal(a.id, b.id) < 0
            )
                Choose(a, [], () => Choose(b, [data.FindSharedDish(a, b)], next));
    }

    void SelectTopping(Action next)
    {
        var toppings = data.Machines.FindAll(machine =>
            machine.type == "TOPPING"
            && !IsTaken(machine)
            && selections_machines.Exists(baseMachine => machine.mcombinations_ids.Contains(baseMachine.id))
        );
        foreach (var topping in toppings)
        {
            var baseMachine = selections_machines.Find(machine =>
                topping.mcombinations_ids.Contains(machine.id) && machine.id != topping.id
            );
            Choose(topping, [baseMachine is null ? null : data.FindSharedDish(baseMachine, topping)], next);
        }
    }

    void SelectNext(Action next)
    {
        foreach (
            var machine in data.Machines.FindAll(machine =>
                machine.type is "DOUBLE" or "BASE"
                && !IsTaken(machine)
                && selections_machines.Exists(previous => previous.mcombinations_ids.Contains(machine.id))
            )
        )
        {
            var previous = selections_machines.Find(other =>
                other.mcombinations_ids.Contains(machine.id) && other.id != machine.id
            );
            Choose(machine, [previous is null ? null : data.FindSharedDish(previous, machine)], next);
        }
    }

    /// <summary>
    /// Reports a complete kitchen. If the same machines are found in several orders, only the first one counts.
    /// </summary>
    void Emit(Action<CombinationDTO> emit)
    {
        if (
            _seenMachineSets.Add(
                string.Join('|', selections_machines.Select(static machine => machine.id).Order(StringComparer.Ordinal))
            )
        )
            emit(
                new()
                {
                    machineIds = [.. selections_machines.Select(static machine => machine.id)],
                    productIds = [.. selections_products.Where(data.ValidProducts.Contains).Distinct()],
                }
            );
        else
            skippedDuplicates++;
    }
}
