namespace Kettlorum.Game.Day;

/// <summary>What is served. The tray shows faintly what is still missing.</summary>
public sealed partial class SlotDesk
{
    /// <summary>One for each number of dishes, from one on.</summary>
    public Template[] fab_tray = [DeskTray.BuildOne, DeskTray.BuildTwo];

    /// <summary>The dishes of the current order; null while there is none.</summary>
    ProductCarryManager? tray_carry;

    CustomerPanel? panel;

    /// <summary>The dishes on the tray, in the order in which they came.</summary>
    readonly List<string> completion_list = [];

    /// <summary>Coins that better portions add to the price.</summary>
    int empower_bonus_acc;

    public ProductCarryManager? Tray_carry => tray_carry;

    public void ShowTray(CustomerPanel _panel)
    {
        var player = Owner;
        var order = Customer?.OrderList ?? throw new InvalidOperationException($"Nobody has ordered at {this}.");
        panel = _panel;
        tray_carry = SceneObject.Build<ProductCarryManager>("tray", fab_tray[order.Count - 1], Object);
        tray_carry.Init(player);
        tray_carry.UpdateCarryLayer();
        foreach (var product in order)
            tray_carry.SetGhostProduct(ProduceProduct(product));
        SetColliders(true);
        (tray_carry.row, panel.row, panel.Desk) = (row, row, this);
        panel.SetOrder(order, player);
        // Nobody pays for what was served to a guest who left in a rage.
        completion_list.Clear();
        empower_bonus_acc = 0;
    }

    /// <summary>What its guest has ordered and not got yet.</summary>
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

    /// <summary>All that he ordered goes from the cook's hands onto the tray.</summary>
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

    /// <summary>A power-up will serve the guest. It keeps to itself what he has ordered.</summary>
    public void LockCustomer()
    {
        Customer?.Lock();
        tray_carry?.HideGhosts();
    }

    /// <summary>All that is still missing appears on the tray.</summary>
    public void FulfillOrders()
    {
        if (tray_carry is not { } tray || !tray.FulfillGhosts(out var served))
            return;
        foreach (var product in served)
            Tick(product);
        if (!tray.IsFull)
            return;
        Customer?.CompleteOrder(Object.WorldPosition);
        SpareCook(Player);
    }

    /// <summary>The guest takes it up.</summary>
    public void LiftTray() => tray_carry?.Object.MoveBy(new(0, 10), 1 / 6f);

    /// <summary>The guest takes it along.</summary>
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

    /// <summary>The guest will forget now and then what he has ordered.</summary>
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

    /// <summary>Shows all dishes that the guest had forgotten.</summary>
    public void Reveal()
    {
        tray_carry?.Reveal();
        panel?.Reveal();
    }
}
