namespace Kettlorum.Game.Bot;

/// <summary>
/// Throws away what the cook's hands and the machines still hold of an operation that was dropped, for example because
/// its guest has left.
/// </summary>
sealed class AiOperationCleanUp : AiOperation
{
    internal AiOperationCleanUp(AiOperation dropped, ObjectPoke? bin, Func<IMachine, bool> isStockOnly)
        : base(dropped.hands)
    {
        usesTwoHands = dropped.usesTwoHands;
        customer = dropped.customer;
        LastAction = dropped.LastAction;
        foreach (var product in hands.ToThrowAway)
            pendingActions.Add(new(product, bin));
        foreach (var (machine, step) in dropped.longTermActions)
        {
            if (isStockOnly((IMachine)machine))
                continue;
            pendingActions.Add(step.PickUp(machine));
            pendingActions.Add(new(step.output, bin));
        }
    }

    public override float TimeLeft => 10;
}
