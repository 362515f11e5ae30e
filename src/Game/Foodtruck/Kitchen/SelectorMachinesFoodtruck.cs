namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Chooses a random kitchen for each road: eight machines, their positions, and decorations. It stays the same until
/// the road ends.
/// </summary>
public sealed class SelectorMachinesFoodtruck
{
    const int MaxDecorations = 8;

    /// <summary>
    /// Machines that go together, and the dishes they can make, both in the order in which the player gets them on the
    /// road.
    /// </summary>
    public sealed class CombinationDTO
    {
        public List<string> machineIds = [];
        public List<string> productIds = [];
    }

    public sealed class CombinationContainerDTO
    {
        public List<CombinationDTO> combinations = [];
    }

    /// <summary>The kitchens to choose from.</summary>
    public TextAsset txt_combinations = new("foodtruck/combinations.json");

    /// <summary>The decorations to choose from.</summary>
    public string[] sprites_deco_id = Content.Table<string[]>("foodtruck/decorations.json");

    readonly Saved<bool> hasDataGenerated = new("$$HasDataGeneratedFootruck$$", false);
    readonly Saved<CombinationDTO> combination_selected = new("$$DataCombinationSelectedFootruck$$", new());

    /// <summary>The IDs of the machines. The index is the number of the position.</summary>
    readonly Saved<string[]> machinesOnSpot = new("$$DataMachinesSpotFootruck$$", []);
    readonly Saved<string[]> sprites_deco_selected = new("$$DataDecosSpotFootruck$$", []);

    internal IEnumerable<string> SaveIds =>
        [hasDataGenerated.Id, combination_selected.Id, machinesOnSpot.Id, sprites_deco_selected.Id];

    /// <summary>The road's machines, in the order in which the player gets them.</summary>
    public List<string> GetSelectionsMachines => [.. combination_selected.Value.machineIds];

    /// <summary>The road's dishes, in the order in which the player gets them.</summary>
    public List<string> GetSelectionsProducts => [.. combination_selected.Value.productIds];

    /// <summary>Returns the ID of the machine at a position, or an empty string if there is none.</summary>
    public string GetMachineOnSpot(int posSpot) => machinesOnSpot.Value.ElementAtOrDefault(posSpot) ?? "";

    /// <summary>Returns the ID of the decoration at a position, or an empty string if there is none.</summary>
    public string GetDecoId(int posDeco) => sprites_deco_selected.Value.ElementAtOrDefault(posDeco) ?? "";

    /// <summary>Chooses a kitchen if this road doesn't have one yet.</summary>
    public void CheckData()
    {
        if (!hasDataGenerated.Value)
            GenerateData();
    }

    public void GenerateData()
    {
        var kitchens = JsonHelper.ParseTable<CombinationContainerDTO>(txt_combinations.text).combinations;
        if (kitchens.Count == 0)
            throw new InvalidDataException(
                $"{txt_combinations.name} contains no kitchens, so none can be drawn for the road."
            );
        var kitchen = kitchens[GetRandom("SelectorCombinations").Next(0, kitchens.Count)];
        combination_selected.Value = kitchen;
        machinesOnSpot.Value = Shuffle(kitchen.machineIds, "SortMachinesOnScene");
        sprites_deco_selected.Value = Shuffle(sprites_deco_id, "SortDecosOnScene")[
            ..Math.Min(MaxDecorations, sprites_deco_id.Length)
        ];
        hasDataGenerated.Value = true;
        SaveManager.instance.Save(saveCloud: false, "truck-kitchen");
    }

    static Random GetRandom(string contextId) => FoodtruckManager.instance.GetCurrentRandom(contextId);

    static string[] Shuffle(IEnumerable<string> ids, string contextId)
    {
        var random = GetRandom(contextId);
        return [.. ids.OrderBy(_ => random.Next())];
    }

    /// <summary>Makes sure that a new kitchen is chosen for the next road.</summary>
    public void ResetData() => hasDataGenerated.Value = false;
}
