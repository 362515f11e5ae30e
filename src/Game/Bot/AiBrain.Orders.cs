namespace Kettlorum.Game.Bot;

/// <remarks>What happens at the desks and in the cook's hands. Whatever is new is noticed after a moment only.</remarks>
sealed partial class AiBrain
{
    /// <summary>A guest wants to be asked.</summary>
    internal void OnOrderRequest(CustomerConsumer customer)
    {
        var asking = new AiOperation();
        asking.AddCustomerAction("None", customer, new Parameters().AddInt("tko", 1));
        ReactionDelay(() => pendingOperations.Add(asking), Skill.reactionTime);
    }

    /// <summary>A guest has said what he wants. Each dish is a piece of work of its own.</summary>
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

    internal void OnUngrabProduct(string product, ObjectPoke place)
    {
        if (product == "None")
            return;
        if (place is SlotDesk { Customer: { } guest })
            OnCustomerGrabbedProduct(product, guest);
        else if (handsManager.OnUngrabProduct(product) is { } operation)
            UpdateActiveOperations(operation);
    }

    /// <summary>Guests take what they have ordered, also when it was meant for another.</summary>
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
        BeginAgain(holder);
    }

    void BeginAgain(AiOperation operation)
    {
        Nuke(operation);
        if (operation is AiOperationOrder { FinalProduct: { } dish, customer: { } waiting })
            pendingOperations.Add(Order(dish, waiting));
    }

    internal void OnCustomerRageLeft(CustomerConsumer customer)
    {
        foreach (var operation in pendingOperations.FindAll(operation => operation.customer == customer))
        {
            Nuke(operation);
            reporter.OnOrderFailed(operation.FinalProduct ?? "None");
        }
    }

    /// <summary>Somebody else serves all who wait.</summary>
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
