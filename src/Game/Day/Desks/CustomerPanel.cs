namespace Kettlorum.Game.Day;

/// <summary>
/// The bubble above a guest's head that shows the order, and how long the guest will still wait for it.
/// </summary>
public sealed class CustomerPanel : Component, InputRayCaster.IReceiver
{
    const float FadeSeconds = .3f;

    /// <summary>
    /// How far to the right of the guest the bubble is. It appears in the same place as the <see cref="TakeOrder"/>
    /// bubble, which it replaces.
    /// </summary>
    internal const float BubbleX = 18;

    /// <summary>
    /// The panel's root object is shifted to the left by this distance for each row of desks. The bubble inside it is
    /// shifted back by the same distance, so that it stays above the guest.
    /// </summary>
    internal const float LeftPerRow = 25;

    /// <summary>The bubbles for orders of one dish, two dishes and so on.</summary>
    public required CustomerPanelOrderBox[] order_boxes;

    /// <summary>The bubble that shows the current order. Null until the guest has ordered.</summary>
    CustomerPanelOrderBox? order_box;

    /// <summary>The face that shows the guest's mood. Null until the guest has ordered.</summary>
    public Sprite? ico_face => order_box?.ico_face;

    public int row;

    /// <summary>The desk where the order is served. Null until the guest has ordered.</summary>
    internal SlotDesk? Desk { get; set; }

    /// <summary>Treats a tap on the bubble as a tap on the desk.</summary>
    public void OnMouseDown_IRC() => Desk?.TryTap();

    /// <summary>
    /// Identifies the guest in <see cref="CustomerConsumer.onSwitch"/>, the event for forgotten orders.
    /// </summary>
    public string EventID => CustomerConsumer.HiddenOrderId(row, Desk?.omni_player);

    public int PatienceLevel
    {
        set => ring.patience_level = value;
    }

    /// <summary>How long the guest waits for the dishes in total, in seconds.</summary>
    public int RealPatienceTime
    {
        set => ring.real_patience_time = value;
    }

    Group cg => Object.GetRequired<Group>();
    PatienceRing ring => Object.GetRequired<PatienceRing>();

    public static void Build(SceneObject root)
    {
        root.Add(new SortGroup { Layer = "ObjectIsoTop", SortOrder = 31 });
        root.Add(new Group());
        root.Add(new PatienceRing());
        root.Add(new Silhouette());
        root.Add(
            new CustomerPanel
            {
                order_boxes =
                [
                    CustomerPanelOrderBox.Build(root.AddChild("one"), "icon/bubble", 0),
                    CustomerPanelOrderBox.Build(root.AddChild("two"), "icon/bubble-2", -18, 18),
                ],
            }
        );
        root.Add(new PointerReaction(root));
    }

    protected override void Enabled()
    {
        Tweens.Kill(cg);
        cg.Opacity = 1;
        ring.t_acum = 0;
        ring.is_stop = false;
        foreach (var box in order_boxes)
            box.Object.Active = false;
        Object.GetRequired<Silhouette>().IsOn = true;
    }

    protected override void Destroyed() => UnSub();

    public void SetOrder(List<string> order_list, OmniPlayer omniPlayer)
    {
        order_box = order_boxes[order_list.Count - 1];
        order_box.Object.Active = true;
        // Without this, the bubble would hang above the next guest in the line, and look like that guest's order.
        order_box.Object.X = BubbleX + LeftPerRow * row;
        order_box.SetOrder(order_list, omniPlayer);
        ring.StartFull(order_box.bubble, order_box.ico_face);
        order_box.Object.AnimateOpening();
        // Don't point at a machine if the cook already holds its dish. That would lead the player away from the guest.
        var held = omniPlayer.GetPlayer().Carry.PeekProducts().Select(static dish => dish.Id);
        foreach (var product in order_list.Except(held))
            ShowHelp(product);
    }

    static void ShowHelp(string product)
    {
        var machine =
            CustomerManager.instance.GetConsumerCommander(TagConfig.CUSTOMER_CONSUMER)?.FindHelp(product) ?? "MacNone";
        if (machine != "MacNone")
            GetMachine(machine)?.ShowSingleHelp(product);
    }

    /// <summary>Returns the machine with this spot id, or null if the level has none.</summary>
    public static IMachine? GetMachine(string spot_id) =>
        WorldIso.instance.GetMachines().FirstOrDefault(machine => machine.GetSpotId() == spot_id);

    /// <summary>Marks a dish as served, with a tick.</summary>
    public void CheckOrder(string p) => order_box?.CheckOrder(p);

    public void Stop()
    {
        Object.GetRequired<PointerReaction>().ExtraArea = null;
        UnSub();
        ring.is_stop = true;
        order_box?.Stop();
        Object.GetRequired<Silhouette>().IsOn = false;
        Object.FadeTo(0, FadeSeconds);
    }

    public void UpdateFace() => ring.UpdateLook();

    /// <summary>The fraction of the guest's patience that is used up, from 0 to 1.</summary>
    public float GetNormalizedTime() => ring.GetNormalizedTime();

    public void PassTime(float seconds) => ring.Advance(seconds);

    public void ResetTimer() => ring.t_acum = 0;

    public void SetPatience(float timeout) => ring.SetPatience(timeout);

    public void RefillPatience(float tweenDuration) => ring.Refill(tweenDuration);

    public void ForceRefillPatience(float tweenDuration) => ring.ForceRefill(tweenDuration);

    public void Sub() => CustomerConsumer.onSwitch += OnVisibilitySwitch;

    public void UnSub() => CustomerConsumer.onSwitch -= OnVisibilitySwitch;

    /// <param name="targets">The index of the dish to hide, or 2 for all dishes.</param>
    /// <param name="isHidden">If false, all dishes are shown again, whatever <paramref name="targets"/> is.</param>
    public void OnVisibilitySwitch(string id, int targets, bool isHidden)
    {
        if (id != EventID || order_box is null)
            return;
        for (var i = 0; i < order_box.boxes.Length; i++)
            if (CustomerConsumer.AppliesToDish(i, targets, isHidden))
                order_box.boxes[i].Switch(isHidden);
    }

    /// <summary>Shows all forgotten dishes again.</summary>
    public void Reveal()
    {
        if (order_box is null)
            return;
        foreach (var box in order_box.boxes)
            box.Show();
    }
}
