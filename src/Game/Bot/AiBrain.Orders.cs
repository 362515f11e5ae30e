namespace Kettlorum.Game.Bot;

/// <remarks>
/// Reacts to what happens at the desks and in the cook's hands. The bot notices new orders and coins only after a short
/// delay.
/// </remarks>
sealed partial class AiBrain
{
    /// <summary>Called when a guest is ready to order.</summary>
    internal void OnOrderRequest(CustomerConsumer customer)
    {
        var takeOrder = new AiOperation();
        takeOrder.AddCustomerAction("None", customer, new Parameters().AddInt("tko", 1));
        ReactionDelay(() => pendingOperations.Add(takeOrder), Skill.reactionTime);
    }

    /// <summary>Called when a guest has ordered. Each dish of the order becomes an operation of its own.</summary>
    internal void OnOrderReceived(CustomerConsumer customer)
    {
        foreach (var product in customer.OrderList)
        {
            var order = Order(product, customer);
            toBeAddedOrders[order] = ReactionDelay(
                () =>
                {
                    toBeAddedOrders.Remove(order);
                    pendingOperations.Add(order);
                },
                Skill.orderReadingTime
            );
        }
    }

    AiOperationOrder Order(string product, CustomerConsumer customer)
    {
        var order = new AiOperationOrder(product);
        order.AddCustomerAction(product, customer);
        return order;
    }

    internal void OnCoinAvailable(SlotDesk desk) => ReactionDelay(() => Tap(desk, null), Skill.reactionTime);

    AiDelay ReactionDelay(Action action, RangedFloat range) =>
        delaysManager.Add(action, range, omniPlayer.random_reaction);

    internal void OnGrabProduct(string product) => handsManager.OnGrabProduct(product);

    internal void OnUngrabProduct(string product, ObjectPoke target)
    {
        if (product == "None")
            return;
        if (target is SlotDesk { Customer: { } guest })
            OnCustomerGrabbedProduct(product, guest);
        else if (handsManager.OnUngrabProduct(product) is { } operation)
            UpdateActiveOperations(operation);
    }

    /// <summary>
    /// Called when a guest takes a dish. Guests take any dish that they have ordered, even if it was cooked for another
    /// guest, so the operations of both may have to change.
    /// </summary>
    void OnCustomerGrabbedProduct(string product, CustomerConsumer customer)
    {
        if (handsManager.GetOperationByFinalProductInHand(product, customer) is { } served)
        {
            RemoveFromCurrentOperations(served);
            return;
        }
        var own = pendingOperations.Find(operation =>
            operation.FinalProduct == product && operation.customer == customer
        );
        var holder = pendingOperations.FindLast(operation => operation.hands.inHandProducts.ContainsKey(product));
        if (own is not null && holder?.FinalProduct == product)
        {
            own.SwitchTarget(holder);
            RemoveFromCurrentOperations(holder);
            return;
        }
        if (own is not null)
            Nuke(own);
        if (holder is null)
            return;
        holder.hands.ForceRemove(product);
        RestartOrder(holder);
    }

    void RestartOrder(AiOperation operation)
    {
        Nuke(operation);
        if (operation is AiOperationOrder { FinalProduct: { } dish, customer: { } guest })
            pendingOperations.Add(Order(dish, guest));
    }

    internal void OnCustomerRageLeft(CustomerConsumer customer)
    {
        foreach (var operation in pendingOperations.FindAll(operation => operation.customer == customer))
        {
            Nuke(operation);
            reporter.OnOrderFailed(operation.FinalProduct ?? "None");
        }
    }

    /// <summary>Drops all orders, because a power-up is about to serve every waiting guest.</summary>
    internal void ForgetOrders()
    {
        foreach (
            var order in pendingOperations
                .OfType<AiOperationOrder>()
                .Concat(toBeAddedOrders.Keys.OfType<AiOperationOrder>())
                .ToList()
        )
            Nuke(order);
    }
}
