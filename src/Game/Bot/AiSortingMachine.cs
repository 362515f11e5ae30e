namespace Kettlorum.Game.Bot;

/// <summary>
/// Decides what comes first: guests who will soon go, things that are near, dishes cooked with spices. Each way is looked up by itself, so the
/// bot ponders the longer, the more there is to do.
/// </summary>
public sealed class AiSortingMachine(
    OmniPlayerAI omniPlayerAI,
    List<AiOperation> selection,
    Action<List<AiOperation>> callback
)
{
    const float SecondsPerWay = .033f;

    readonly List<AiOperation> selection = [.. selection];
    readonly List<float> distances = [];
    float wait;

    /// <summary>True when it has decided, and has called back.</summary>
    public bool Update(float dt)
    {
        for (wait -= dt; wait <= 0; wait += SecondsPerWay)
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
        var times = Weigh(omniPlayerAI.urgencyWeight, selection.ConvertAll(GetTimeLeft));
        var ways = Weigh(omniPlayerAI.proximityWeight, distances);
        var spices = Weigh(omniPlayerAI.empowerWeight, selection.ConvertAll(GetEmpower));
        var sums = selection
            .Select((operation, i) => (Operation: operation, Sum: times[i] + ways[i] + spices[i]))
            .ToList();
        SortUtils.QuickSort(sums, static (a, b) => a.Sum <= b.Sum);
        return sums.ConvertAll(static entry => entry.Operation);
    }

    /// <summary>Each value as a share of the largest, times the weight.</summary>
    static List<float> Weigh(float weight, List<float> values)
    {
        var most = values.Max();
        return values.ConvertAll(value => most > 0 ? weight * value / most : 0);
    }

    float GetTimeLeft(AiOperation operation) =>
        Math.Max(0, operation.TimeLeft - omniPlayerAI.averageActionDuration * operation.pendingActions.Count);

    /// <summary>How far the machine is, in cells. What cannot be reached is further away than anything else.</summary>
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

    /// <summary>The more spices, the more a guest pays.</summary>
    float GetEmpower(AiOperation operation) =>
        operation is AiOperationOrder
        && omniPlayerAI.GetProduct(operation.FinalProduct ?? "")?.empower is { status.stock: > 0 } tray
            ? 3 - tray.ingredients.Count
            : 3;
}
