namespace Kettlorum.Game.Bot;

/// <summary>
/// Decides what the bot does next. It never moves the cook directly: like a player, it taps one thing at a time and
/// reacts to the result. Its work is a list of operations. AiBrain.Selection.cs finds those that can continue now, and
/// AiBrain.Orders.cs adds new ones when guests order.
/// </summary>
sealed partial class AiBrain
{
    /// <summary>All operations that aren't finished, in the order in which they were added.</summary>
    internal readonly List<AiOperation> pendingOperations = [];

    /// <summary>The pending operations that have been started. Machines that they need are reserved for them.</summary>
    internal readonly HashSet<AiOperation> activeOperations = [];

    /// <summary>
    /// Orders that the bot has seen but hasn't finished reading. Each is added to the pending operations when its delay
    /// is over.
    /// </summary>
    readonly Dictionary<AiOperation, AiDelay> toBeAddedOrders = [];

    /// <summary>The operations that can continue in this update.</summary>
    readonly List<AiOperation> availableOperations = [];

    readonly AiReport reporter = new();
    readonly AiDelaysManager delaysManager = new();
    readonly AiHandsManager handsManager;
    readonly AiPowerUpManager powerUpManager;
    readonly OmniPlayerAI omniPlayer;

    /// <summary>Ranks the available operations, which takes some time. Null while nothing is being ranked.</summary>
    AiSortingMachine? sortingMachine;

    internal AiBrain(OmniPlayerAI omniPlayer)
    {
        this.omniPlayer = omniPlayer;
        handsManager = new(this, omniPlayer);
        powerUpManager = new(omniPlayer, this);
    }

    AiDifficulty Skill => omniPlayer.Skill;

    /// <summary>Called on every fixed step.</summary>
    internal void Update(float dt)
    {
        if (
            GenericLogic.Current is not { IsRunning: true }
            || TimeManager.Exists && TimeManager.instance.IsPaused
            || omniPlayer.Cook is not { } cook
        )
            return;
        if (sortingMachine is { } sorting)
        {
            if (sorting.Update(dt))
                sortingMachine = null;
            return;
        }
        availableOperations.Clear();
        if (powerUpManager.TryActivatePowerUp())
            return;
        delaysManager.Update(dt);
        foreach (var operation in pendingOperations)
            operation.ClearFlags();
        if (cook.Move.IsQueued)
            return;
        CheckUnsuccessfulOperations(cook);
        FindAvailableOperations(cook);
        if (availableOperations.Count == 0)
            KeepMoving(cook);
        else
            idleSince = null;
        if (availableOperations.Count == 1)
            Execute(availableOperations);
        else if (availableOperations.Count > 1)
            sortingMachine = new(omniPlayer, availableOperations, Execute);
    }

    /// <summary>
    /// Goes through the ranked operations, and makes the next tap of the first one that can still continue.
    /// </summary>
    void Execute(List<AiOperation> ranked)
    {
        foreach (var operation in ranked)
        {
            if (!availableOperations.Contains(operation) || !operation.ExecuteTopAction(Tap))
                continue;
            UpdateActiveOperations(operation);
            return;
        }
    }

    /// <summary>Taps something for the bot. Returns true if the cook starts to walk there.</summary>
    bool Tap(ObjectPoke target, Parameters? parameters)
    {
        PlayerManager.instance.TapForAnother(target, parameters);
        return omniPlayer.Cook is { Move.IsQueued: true };
    }

    void UpdateActiveOperations(AiOperation operation)
    {
        if (!operation.IsActive)
            RemoveFromCurrentOperations(operation);
        else if (pendingOperations.Contains(operation))
            activeOperations.Add(operation);
    }

    void RemoveFromCurrentOperations(AiOperation operation)
    {
        if (toBeAddedOrders.Remove(operation, out var delay))
        {
            delaysManager.Remove(delay);
            return;
        }
        pendingOperations.Remove(operation);
        activeOperations.Remove(operation);
        availableOperations.Remove(operation);
    }

    /// <summary>
    /// Drops an operation that nobody needs any more. If it has been started, a clean-up operation takes its place.
    /// </summary>
    internal void Nuke(AiOperation operation)
    {
        RemoveFromCurrentOperations(operation);
        var cleanUp = new AiOperationCleanUp(
            operation,
            omniPlayer.Find("deco-trash"),
            machine => AiUtils.IsStockOnly(machine, omniPlayer)
        );
        if (!cleanUp.IsActive)
            return;
        pendingOperations.Add(cleanUp);
        activeOperations.Add(cleanUp);
    }
}
