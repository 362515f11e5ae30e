namespace Kettlorum.Game.Day;

/// <summary>The tray on the desk. Dishes that are still missing are shown faintly.</summary>
public sealed partial class SlotDesk
{
    /// <summary>The templates of the trays for one dish, two dishes and so on.</summary>
    public Template[] fab_tray = [DeskTray.BuildOne, DeskTray.BuildTwo];

    /// <summary>The tray with the dishes of the current order, or null if there is no order.</summary>
    ProductCarryManager? tray_carry;

    CustomerPanel? panel;

    /// <summary>The ids of the dishes on the tray, in the order in which they were served.</summary>
    readonly List<string> completion_list = [];

    /// <summary>How many coins the dishes prepared with spices have added to the price of this order.</summary>
    int empower_bonus_acc;

    public ProductCarryManager? Tray_carry => tray_carry;

    public void ShowTray(CustomerPanel _panel)
    {
        var player = Owner;
        var order =
            Customer?.OrderList ?? throw new InvalidOperationException($"No guest at {this}, so it can't show a tray.");
        panel = _panel;
        tray_carry = SceneObject.Build<ProductCarryManager>("tray", fab_tray[order.Count - 1], Object);
        tray_carry.Init(player);
        tray_carry.UpdateCarryLayer();
        foreach (var product in order)
            tray_carry.SetGhostProduct(ProduceProduct(product));
        SetColliders(true);
        tray_carry.row = row;
        panel.row = row;
        panel.Desk = this;
        panel.SetOrder(order, player);
        // Remove what was served to an earlier guest who left in a rage, because this guest doesn't pay for it.
        completion_list.Clear();
        empower_bonus_acc = 0;
    }

    /// <summary>The ids of the dishes that the guest has ordered but not received yet.</summary>
    internal List<string> Missing
    {
        get
        {
            if (tray_carry is null || Customer is not { Is_Complete: false } guest)
                return [];
            List<string> missing = [.. guest.OrderList];
            foreach (var served in completion_list)
                missing.Remove(served);
            return missing;
        }
    }

    ProductCarry.ProductCarryDTO ProduceProduct(string product_id) =>
        new(product_id, ProductLooks.Of(Owner.GetProduct(product_id)));

    /// <summary>Moves all dishes that the guest has ordered from the cook's hands to the tray.</summary>
    void Serve(Player player, ProductCarryManager tray, CustomerConsumer guest)
    {
        if (!tray.GrabProductsWithGhost(player.Carry.PeekProducts(), out var served))
        {
            guest.WrongOrder();
            return;
        }
        var bonus = empower_bonus_acc;
        foreach (var product in served)
        {
            player.Carry.UngrabProduct(product);
            Owner.OnUngrabProduct(product, this);
            Tick(product);
        }
        var isGolden = empower_bonus_acc > bonus;
        if (tray.IsFull)
            Complete(guest);
        if (!Owner.CanMainSounds())
            return;
        if (isGolden)
            SoundManager.instance.PlayFx("cupboard-gold");
        if (tray.IsFull)
            SoundManager.instance.PlayFx("combo-add");
        else if (!isGolden)
            SoundManager.instance.PlayFx("grab");
    }

    void Tick(string product)
    {
        completion_list.Add(product);
        empower_bonus_acc += Owner.ConsumeEmpower(product);
        panel?.CheckOrder(product);
    }

    void Complete(CustomerConsumer guest)
    {
        Owner.TrackAttendCustomer(guest.PatienceLevel, guest.CompleteOrderTimeoutNormalized);
        guest.CompleteOrder(Object.WorldPosition);
    }

    /// <summary>
    /// Called when a power-up is about to serve the guest. The cook can't serve them any more, and the tray no longer
    /// shows which dishes are missing.
    /// </summary>
    public void LockCustomer()
    {
        Customer?.Lock();
        tray_carry?.HideGhosts();
    }

    /// <summary>Puts all missing dishes on the tray.</summary>
    public void FulfillOrders()
    {
        if (tray_carry is not { } tray || !tray.FulfillGhosts(out var served))
            return;
        foreach (var product in served)
            Tick(product);
        if (!tray.IsFull)
            return;
        Customer?.CompleteOrder(Object.WorldPosition);
        CancelErrandsHere(Player);
    }

    public void LiftTray() => tray_carry?.Object.MoveBy(new(0, 10), 1 / 6f);

    /// <summary>Called when the guest takes the tray away.</summary>
    public void ExitTray()
    {
        if (tray_carry is not { } tray)
            return;
        tray.Object.ScaleTo(0, 1 / 3f);
        tray.StopFX();
    }

    public void ByeByeTray()
    {
        if (tray_carry is not { } tray)
            return;
        tray.StopFX();
        tray.Object.Destroy();
        tray_carry = null;
    }

    public void ByeByeCollision() => SetColliders(false);

    /// <summary>Makes the tray and the bubble hide the dishes whenever the guest forgets the order.</summary>
    public void Sub()
    {
        tray_carry?.Sub();
        panel?.Sub();
    }

    public void UnSub()
    {
        tray_carry?.UnSub();
        panel?.UnSub();
    }

    /// <summary>Shows all forgotten dishes again.</summary>
    public void Reveal()
    {
        tray_carry?.Reveal();
        panel?.Reveal();
    }
}
