namespace Kettlorum.Game.Bot;

/// <summary>
/// Ranks operations by how soon their guests will leave, how near their next machine is, and whether the dish was
/// cooked ahead with spices. It looks up one path at a time, so the more there is to do, the longer the bot takes to
/// decide.
/// </summary>
public sealed class AiSortingMachine(
    OmniPlayerAI omniPlayerAI,
    List<AiOperation> selection,
    Action<List<AiOperation>> callback
)
{
    const float SecondsPerPath = .033f;

    readonly List<AiOperation> selection = [.. selection];
    readonly List<float> distances = [];
    float wait;

    /// <summary>Returns true once it has finished ranking and has called the callback.</summary>
    public bool Update(float dt)
    {
        for (wait -= dt; wait <= 0; wait += SecondsPerPath)
        {
            if (distances.Count == selection.Count)
            {
                callback(Sort());
                return true;
            }
            distances.Add(GetDistance(selection[distances.Count]));
        }
        return false;
    }

    List<AiOperation> Sort()
    {
        var urgencies = Weigh(omniPlayerAI.urgencyWeight, selection.ConvertAll(GetTimeLeft));
        var proximities = Weigh(omniPlayerAI.proximityWeight, distances);
        var spices = Weigh(omniPlayerAI.empowerWeight, selection.ConvertAll(GetEmpower));
        var sums = selection
            .Select((operation, i) => (Operation: operation, Sum: urgencies[i] + proximities[i] + spices[i]))
            .ToList();
        SortUtils.QuickSort(sums, static (a, b) => a.Sum <= b.Sum);
        return sums.ConvertAll(static entry => entry.Operation);
    }

    /// <summary>Returns each value as a fraction of the largest one, multiplied by the weight.</summary>
    static List<float> Weigh(float weight, List<float> values)
    {
        var max = values.Max();
        return values.ConvertAll(value => max > 0 ? weight * value / max : 0);
    }

    float GetTimeLeft(AiOperation operation) =>
        Math.Max(0, operation.TimeLeft - omniPlayerAI.averageActionDuration * operation.pendingActions.Count);

    /// <summary>
    /// The number of cells to the next machine. If it can't be reached, the result is larger than any real distance.
    /// </summary>
    float GetDistance(AiOperation operation)
    {
        if (
            omniPlayerAI.Cook is not { } cook
            || operation.TargetOf(operation.TopAction) is not { docks: [var dock, ..] }
        )
            return WorldIso.instance.grid.Length;
        return new ObjectMove.MySolver(WorldIso.instance.grid).Search(cook.Move.CellPosition, dock.dock)?.Count
            ?? WorldIso.instance.grid.Length;
    }

    /// <summary>
    /// Rates the dish by its spices. Guests pay more for a dish with more spices. Operations with the lowest values
    /// come first, so more spices mean a lower value.
    /// </summary>
    float GetEmpower(AiOperation operation) =>
        operation is AiOperationOrder
        && omniPlayerAI.GetProduct(operation.FinalProduct ?? "")?.empower is { status.stock: > 0 } empower
            ? 3 - empower.ingredients.Count
            : 3;
}
