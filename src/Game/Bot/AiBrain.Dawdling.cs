namespace Kettlorum.Game.Bot;

/// <remarks>
/// Keeps the cook moving when there is nothing useful to do. A weak bot takes seconds to understand an order, and would
/// otherwise stand still while guests wait.
/// </remarks>
sealed partial class AiBrain
{
    /// <summary>
    /// How many seconds the cook may stand still while the bot hasn't yet reacted to something that it has seen, such
    /// as a new order.
    /// </summary>
    const float LostSeconds = 1.5f;

    /// <summary>
    /// How many seconds the cook may stand still while every pending operation has to wait for a machine.
    /// </summary>
    const float WaitingSeconds = 3;

    /// <summary>When the cook ran out of things to do, in game time. Null while there is something to do.</summary>
    double? idleSince;

    /// <summary>
    /// Sends the cook to a random machine, without using it. If the bot hasn't yet understood its orders, the cook may
    /// also take an ingredient that nobody has ordered, which later goes into the bin.
    /// </summary>
    void KeepMoving(Player cook)
    {
        idleSince ??= Time.Now;
        var isLost = !delaysManager.IsEmpty;
        if (!isLost && pendingOperations.Count == 0 || Time.Now - idleSince < (isLost ? LostSeconds : WaitingSeconds))
            return;
        var machines = AiUtils
            .GetMachines(omniPlayer)
            .OfType<ObjectPoke>()
            .Where(machine => machine.docks is [var dock, ..] && dock.dock != cook.Move.CellPosition)
            .ToList();
        if (machines.Count == 0)
            return;
        var machine = machines[omniPlayer.random_reaction.Next(machines.Count)];
        if (isLost && cook.Carry.Count == 0 && AiUtils.IsStockOnly((IMachine)machine, omniPlayer))
            Tap(machine, null);
        else
            cook.Move.ClickACell(machine.docks[0].dock, machine.docks[0].direction, null);
        // If the machine can't be reached, the next update tries another one.
        if (cook.Move.IsQueued)
            idleSince = null;
    }
}
