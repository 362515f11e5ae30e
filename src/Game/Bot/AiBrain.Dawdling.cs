namespace Kettlorum.Game.Bot;

/// <remarks>Nobody stands there like a statue while guests wait: a bad cook, who has yet to grasp what they want, is busy with the wrong thing.</remarks>
sealed partial class AiBrain
{
    /// <summary>Seconds after which he can stand still no longer: when he has not understood yet, and when he only waits for a machine.</summary>
    const float LostSeconds = 1.5f;
    const float WaitingSeconds = 3;

    /// <summary>Null while he has something to do.</summary>
    double? lostSince;

    /// <summary>He looks into some pot. Who is lost may also fetch what nobody has ordered: that goes into the bin.</summary>
    void Dawdle(Player cook)
    {
        lostSince ??= Time.Now;
        var isLost = !delaysManager.IsEmpty;
        if (!isLost && pendingOperations.Count == 0 || Time.Now - lostSince < (isLost ? LostSeconds : WaitingSeconds))
            return;
        var things = AiUtils
            .GetMachines(omniPlayer)
            .OfType<ObjectPoke>()
            .Where(thing => thing.docks is [var dock, ..] && dock.dock != cook.Move.CellPosition)
            .ToList();
        if (things.Count == 0)
            return;
        var thing = things[omniPlayer.random_reaction.Next(things.Count)];
        if (isLost && cook.Carry.Count == 0 && AiUtils.IsStockOnly((IMachine)thing, omniPlayer))
            Tap(thing, null);
        else
            cook.Move.ClickACell(thing.docks[0].dock, thing.docks[0].direction, null);
        // Where no way leads, he tries the next.
        if (cook.Move.IsQueued)
            lostSince = null;
    }
}
