namespace Kettlorum.Game.Foodtruck;

/// <summary>Draws the kitchen of a road: which eight machines come along, where each stands, and what decorates it. It stays until the road ends.</summary>
public sealed class SelectorMachinesFoodtruck
{
    const int MostDecos = 8;

    /// <summary>Machines that go together, and what can be made with them, in the order in which a road gives them.</summary>
    public sealed class CombinationDTO
    {
        public List<string> machineIds = [];
        public List<string> productIds = [];
    }

    public sealed class CombinationContainerDTO
    {
        public List<CombinationDTO> combinations = [];
    }

    /// <summary>Kitchens to draw from.</summary>
    public TextAsset txt_combinations = new("foodtruck/combinations.json");

    /// <summary>Pictures to choose from.</summary>
    public string[] sprites_deco_id = Content.Table<string[]>("foodtruck/decorations.json");

    readonly Saved<bool> hasDataGenerated = new("$$HasDataGeneratedFootruck$$", false);
    readonly Saved<CombinationDTO> combination_selected = new("$$DataCombinationSelectedFootruck$$", new());

    /// <summary>The machines by the number of their place.</summary>
    readonly Saved<string[]> machinesOnSpot = new("$$DataMachinesSpotFootruck$$", []);
    readonly Saved<string[]> sprites_deco_selected = new("$$DataDecosSpotFootruck$$", []);

    internal IEnumerable<string> SaveIds =>
        [hasDataGenerated.Id, combination_selected.Id, machinesOnSpot.Id, sprites_deco_selected.Id];

    /// <summary>In the order in which the road gives them.</summary>
    public List<string> GetSelectionsMachines => [.. combination_selected.Value.machineIds];

    /// <inheritdoc cref="GetSelectionsMachines"/>
    public List<string> GetSelectionsProducts => [.. combination_selected.Value.productIds];

    /// <summary>Empty for a place that the draw leaves free.</summary>
    public string GetMachineOnSpot(int posSpot) => machinesOnSpot.Value.ElementAtOrDefault(posSpot) ?? "";

    /// <inheritdoc cref="GetMachineOnSpot"/>
    public string GetDecoId(int posDeco) => sprites_deco_selected.Value.ElementAtOrDefault(posDeco) ?? "";

    /// <summary>Draws, if that has not been done for this road.</summary>
    public void CheckData()
    {
        if (!hasDataGenerated.Value)
            GenerateData();
    }

    public void GenerateData()
    {
        var kitchens = JsonHelper.ParseTable<CombinationContainerDTO>(txt_combinations.text).combinations;
        if (kitchens.Count == 0)
            throw new InvalidDataException($"{txt_combinations.name} has no kitchen to draw.");
        var drawn = kitchens[Luck("SelectorCombinations").Next(0, kitchens.Count)];
        combination_selected.Value = drawn;
        machinesOnSpot.Value = Shuffle(drawn.machineIds, "SortMachinesOnScene");
        sprites_deco_selected.Value = Shuffle(sprites_deco_id, "SortDecosOnScene")[
            ..Math.Min(MostDecos, sprites_deco_id.Length)
        ];
        hasDataGenerated.Value = true;
        SaveManager.instance.Save(saveCloud: false, "truck-kitchen");
    }

    static Random Luck(string contextId) => FoodtruckManager.instance.GetCurrentRandom(contextId);

    static string[] Shuffle(IEnumerable<string> ids, string contextId)
    {
        var luck = Luck(contextId);
        return [.. ids.OrderBy(_ => luck.Next())];
    }

    /// <summary>The next road draws anew.</summary>
    public void ResetData() => hasDataGenerated.Value = false;
}
