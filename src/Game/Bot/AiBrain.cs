namespace Kettlorum.Game.Bot;

/// <summary>
/// Decides what the bot does next. It never moves the cook: like a player, it taps things, one at a time, and sees what comes of it. What it has
/// to do lies before it as operations; those that can go on now are found in AiBrain.Selection.cs, guests and dishes come in by
/// AiBrain.Orders.cs.
/// </summary>
sealed partial class AiBrain
{
    /// <summary>What there is to do, in the order in which it came.</summary>
    internal readonly List<AiOperation> pendingOperations = [];

    /// <summary>Begun, and not finished.</summary>
    internal readonly HashSet<AiOperation> activeOperations = [];

    /// <summary>Orders that are still being read.</summary>
    readonly Dictionary<AiOperation, AiDelay> toBeAddedOrders = [];

    /// <summary>What can go on in this step.</summary>
    readonly List<AiOperation> availableOperations = [];

    readonly AiReport reporter = new();
    readonly AiDelaysManager delaysManager = new();
    readonly AiHandsManager handsManager;
    readonly AiPowerUpManager powerUpManager;
    readonly OmniPlayerAI omniPlayer;

    /// <summary>Null while it is clear what comes next.</summary>
    AiSortingMachine? sortingMachine;

    internal AiBrain(OmniPlayerAI omniPlayer)
    {
        this.omniPlayer = omniPlayer;
        handsManager = new(this, omniPlayer);
        powerUpManager = new(omniPlayer, this);
    }

    AiDifficulty Skill => omniPlayer.Skill;

    /// <summary>Every fixed step.</summary>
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
        Gather(cook);
        if (availableOperations.Count == 0)
            Dawdle(cook);
        else
            lostSince = null;
        if (availableOperations.Count == 1)
            Execute(availableOperations);
        else if (availableOperations.Count > 1)
            sortingMachine = new(omniPlayer, availableOperations, Execute);
    }

    /// <summary>Taps for the first of them that can still go on.</summary>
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

    /// <summary>True when the cook sets out.</summary>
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
        if (toBeAddedOrders.Remove(operation, out var reading))
        {
            delaysManager.Remove(reading);
            return;
        }
        pendingOperations.Remove(operation);
        activeOperations.Remove(operation);
        availableOperations.Remove(operation);
    }

    /// <summary>Nobody wants it any more. What is begun is cleared away.</summary>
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
