using CombinationDTO = Kettlorum.Game.Foodtruck.SelectorMachinesFoodtruck.CombinationDTO;

namespace Kettlorum.Game.Foodtruck;

/// <remarks>
/// Reduces a table of kitchens. First keeps only kitchens that differ enough from one another, and then adds some of
/// the others, for dishes that would otherwise be missing.
/// </remarks>
public sealed partial class MachineCombinationFoodtruck
{
    const int ThresholdStep = 10;

    readonly Dictionary<string, int> _tokenToId = [];
    readonly List<int> _acceptedSizes = [];

    /// <summary>
    /// For each machine or dish, the indices of the kept kitchens that contain it. The key is its number in <see
    /// cref="_tokenToId"/>.
    /// </summary>
    readonly Dictionary<int, List<int>> _posting = [];

    readonly HashSet<string> _seenComboKeys = [];
    readonly HashSet<string> _acceptedComboKeys = [];
    readonly HashSet<string> _usedProducts = [];

    public int keptByVariation { get; private set; }
    public int skippedByVariation { get; private set; }

    /// <param name="txt_combination_data">
    /// The tables of kitchens to reduce. All kitchens that are kept go into a single new table.
    /// </param>
    /// <param name="minVariationPercent">
    /// How different each kitchen must be from every other one: the minimum percentage of its machines and dishes that
    /// the other kitchen doesn't have.
    /// </param>
    /// <returns>The path of the new table, or null if there was nothing to do.</returns>
    public string? FilterExistingCombinations(IReadOnlyList<TextAsset> txt_combination_data, int minVariationPercent)
    {
        if (txt_combination_data.Count == 0)
        {
            MyLogger.LogWarning("[Foodtruck] No hay JSON de combinaciones cargado (txt_combination_data).");
            return null;
        }
        if (minVariationPercent < 1)
        {
            MyLogger.LogError(
                "[Foodtruck] Variabilidad desactivada. Activa 'filterByVariation' y pon 'minVariationPercent' > 0 para producir salida."
            );
            return null;
        }
        Reset();
        _tokenToId.Clear();
        _acceptedSizes.Clear();
        _posting.Clear();
        foreach (var set in (ReadOnlySpan<HashSet<string>>)[_seenComboKeys, _acceptedComboKeys, _usedProducts])
            set.Clear();
        var path = Path.Combine(folder, $"{_baseFileName}.json");
        Write(path, () => Choose(txt_combination_data, minVariationPercent));
        MyLogger.Log(
            $"[Foodtruck] Completado. kept={Numbers.Format(keptByVariation)}, skipped={Numbers.Format(skippedByVariation)}"
        );
        return path;
    }

    void Choose(IReadOnlyList<TextAsset> tables, int percent)
    {
        foreach (var table in Shuffle(tables))
        foreach (var candidate in Shuffle(Read(table)))
        {
            if (TryAccept(candidate, percent))
                keptByVariation++;
            else
                skippedByVariation++;
        }
        var missing = data.ValidProducts.Except(_usedProducts).ToHashSet();
        for (var threshold = percent - ThresholdStep; threshold >= 0 && missing.Count > 0; threshold -= ThresholdStep)
            foreach (var table in tables)
            foreach (var candidate in Read(table))
                if (missing.Count > 0)
                    TryFill(candidate, threshold, missing);
    }

    static IEnumerable<T> Shuffle<T>(IEnumerable<T> items) => items.OrderBy(static _ => Chance.Shared.Next());

    static List<CombinationDTO> Read(TextAsset table) =>
        [
            .. (
                JsonHelper.Read<SelectorMachinesFoodtruck.CombinationContainerDTO>(table.text)?.combinations ?? []
            ).OfType<CombinationDTO>(),
        ];

    (List<string> Machines, List<string> Products) RemoveInvalid(CombinationDTO candidate) =>
        (
            [.. candidate.machineIds.Where(static id => !string.IsNullOrWhiteSpace(id)).Distinct()],
            [.. candidate.productIds.Where(data.ValidProducts.Contains).Distinct()]
        );

    static string KeyOf(List<string> machines, List<string> products) =>
        $"P:{string.Join('|', products.Order(StringComparer.Ordinal))}|M:{string.Join('|', machines.Order(StringComparer.Ordinal))}";

    bool TryAccept(CombinationDTO candidate, int percent)
    {
        var (machines, products) = RemoveInvalid(candidate);
        List<int> tokens = [.. machines.Concat(products).Select(Tid)];
        if (tokens.Count == 0 || !_seenComboKeys.Add(KeyOf(machines, products)) || !DiffersFromAll(tokens, percent))
            return false;
        AddKitchen(machines, products, tokens);
        return true;
    }

    void TryFill(CombinationDTO candidate, int threshold, HashSet<string> missing)
    {
        var (machines, products) = RemoveInvalid(candidate);
        if (!products.Exists(missing.Contains) || _acceptedComboKeys.Contains(KeyOf(machines, products)))
            return;
        List<int> tokens = [.. products.Select(Tid)];
        if (!DiffersFromAll(tokens, threshold))
            return;
        _acceptedComboKeys.Add(KeyOf(machines, products));
        AddKitchen(machines, products, tokens);
        missing.ExceptWith(products);
    }

    void AddKitchen(List<string> machines, List<string> products, List<int> tokens)
    {
        foreach (var token in tokens)
        {
            if (!_posting.TryGetValue(token, out var kitchens))
                _posting[token] = kitchens = [];
            kitchens.Add(_acceptedSizes.Count);
        }
        _acceptedSizes.Add(tokens.Count);
        _usedProducts.UnionWith(products);
        WriteElement(Line(new() { machineIds = machines, productIds = products }));
    }

    int Tid(string id)
    {
        if (!_tokenToId.TryGetValue(id, out var token))
            _tokenToId[id] = token = _tokenToId.Count;
        return token;
    }

    /// <summary>Returns true if no kept kitchen has too much in common with the given one.</summary>
    bool DiffersFromAll(List<int> tokens, int percent)
    {
        var maxCommon = tokens.Count - Math.Clamp((int)MathF.Ceiling(percent / 100f * tokens.Count), 0, tokens.Count);
        var common = new int[_acceptedSizes.Count];
        foreach (var token in tokens)
        foreach (var kitchen in _posting.GetValueOrDefault(token) ?? [])
            if (++common[kitchen] > maxCommon)
                return false;
        return true;
    }
}
