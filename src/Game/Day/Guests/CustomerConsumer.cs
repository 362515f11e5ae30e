namespace Kettlorum.Game.Day;

/// <summary>
/// A guest who orders: waits in a line, orders at the desk, waits for the dishes, and finally either leaves a coin or
/// storms off in a rage.
/// </summary>
/// <remarks>
/// After being served, the guest is hidden, but keeps the place at the desk until the coin is collected.
/// </remarks>
public sealed partial class CustomerConsumer : Customer, InputRayCaster.IReceiver, ISwipeable
{
    /// <summary>The guest's number on this day, from 0. Recordings use it to identify the guest.</summary>
    public int id = -1;

    /// <summary>The product ids of the dishes that the guest orders.</summary>
    public List<string> order_list = [];

    /// <summary>True once the guest has waited too long and is leaving in a rage.</summary>
    public bool is_rage;

    /// <summary>The player who owns the desk. Null until the guest is at the desk.</summary>
    OmniPlayer? omniPlayer;

    /// <summary>The desk where the guest orders. Null until the guest is there.</summary>
    public SlotDesk? Slot { get; private set; }

    /// <summary>The bubble that the player taps to take the order. Null until the guest is at the desk.</summary>
    public TakeOrder? TakeOrder { get; private set; }

    /// <summary>The bubble that shows the order. Null until the order has been taken.</summary>
    public CustomerPanel? Panel { get; private set; }

    public List<string> OrderList => order_list;
    public bool Is_rage => is_rage;

    /// <summary>True once all dishes have been served.</summary>
    public bool Is_Complete { get; private set; }

    /// <summary>
    /// True if a power-up is going to serve the guest. Until then the guest never leaves, and the cook can't serve
    /// them.
    /// </summary>
    public bool Is_locked { get; private set; }

    CustomerFace2 Face => Object.GetRequired<CustomerFace2>();

    ConsumerCommander Commander =>
        CustomerManager.instance.GetConsumerCommander(Object.Tag)
        ?? throw new InvalidOperationException($"No ConsumerCommander for guests with the tag '{Object.Tag}'.");

    bool HasMainSounds => omniPlayer?.CanMainSounds() ?? true;

    protected override void Created()
    {
        Move.onNextMove += OnNextMove;
        ReadPatience();
        if (patience_time == -1)
            TutorialManager.Current?.onEndTutorial += OnEndTutorial;
    }

    protected override void Destroyed()
    {
        Move.onNextMove -= OnNextMove;
        TutorialManager.Current?.onEndTutorial -= OnEndTutorial;
    }

    /// <summary>Decides what the guest is going to order.</summary>
    public void InitOrder()
    {
        order_list = [];
        var commander = Commander;
        for (var size = commander.OrderSize; order_list.Count < size; )
        {
            order_list.Add(commander.HasFixedMenu ? commander.GetFixedMenuProduct() : commander.GetMenuProduct());
            if (commander.HasFixedMenu && TutorialManager.Current is { is_active: true })
                break;
        }
    }

    public void PrepareConsumerIntro() => Face.PrepareConsumerIntro();

    public void DoConsumerIntro() => Face.DoConsumerIntro();

    /// <summary>Frees the cell for the next guest when this one starts to walk.</summary>
    void OnNextMove(int x, int y) => Commander.UndockMe(this, new(x, y), is_bye_bye: false);

    /// <summary>Called when the guest has reached the desk and wants to order.</summary>
    public void RequestOrder(SlotDesk slot)
    {
        Slot = slot;
        omniPlayer = slot.omni_player;
        var patience = pre_patience_time * GetPrePatienceLevelFactor();
        var button = TakeOrder = Commander.ShowTakeOrder(
            Object.WorldPosition + slot.TakeOrderOffset + new Vector2(0, 27.5f - slot.row)
        );
        button.Customer = this;
        button.PatienceLevel = patience_level;
        button.RealPatienceTime = (int)patience;
        button.omni_player = omniPlayer;
        button.collider_char_btn = Object.GetRequired<Silhouette>();
        DecideWhatToForget();
        button.CoverDesk(slot);
        button.SetOffsetSlot(-slot.TakeOrderOffset);
        button.Init();
        omniPlayer?.FlipTakeOrder(button);
        if (patience > 0)
            take_order_timeout = patience;
        if (Game.Day.TakeOrder.AUTO_TAKE)
            button.AutoTakeOrder();
        TutorialManager.Current?.CheckCondition("customer_arrive");
    }

    public void DoTakeOrder()
    {
        if (Slot is not { } desk || TakeOrder is not { } button || omniPlayer is not { } player)
            throw new InvalidOperationException($"{this} is not at a desk.");
        var patience = patience_time < 0 ? -1 : patience_time * GetPatienceLevelFactor();
        take_order_timeout = 0;
        button.Stop();
        var panel = Panel = Commander.ShowPanel(
            Object.WorldPosition
                + desk.PanelOffset
                + new Vector2(desk.TakeOrderOffset.X - CustomerPanel.LeftPerRow * desk.row, 0)
        );
        panel.PatienceLevel = patience_level;
        panel.RealPatienceTime = (int)patience;
        panel.Object.GetRequired<PointerReaction>().ExtraArea = Object.GetRequired<Silhouette>();
        panel.UpdateFace();
        player.FlipCustomerPanel(panel);
        if (patience > 0)
            complete_order_timeout = patience;
        desk.ShowTray(panel);
        button.EvalBonus();
        player.OnOrderTaken(this);
        TutorialManager.Current?.CheckCondition("customer_take_order");
        if (will_forget)
            BeginToForget(patience);
    }

    /// <summary>Called when all ordered dishes are on the tray.</summary>
    public void CompleteOrder(Vector2 poke_position)
    {
        StopTimer();
        if (is_rage || omniPlayer is null)
            return;
        complete_order_timeout = 0;
        Panel?.Stop();
        if (omniPlayer == DayKind.Today.Players[0])
            DayFee.MarkSpent();
        GenericLogic.instance.ChainCombo(omniPlayer.GetComboId(), poke_position);
        Is_Complete = true;
        face.SetProp("is_order_complete", true);
    }

    /// <summary>Called when the cook offers something that the guest didn't order.</summary>
    public void WrongOrder()
    {
        if (!is_rage && !Is_Complete)
            face.SetProp("is_order_wrong", true);
    }

    public void Lock() => Is_locked = true;

    /// <summary>
    /// A tap on the guest counts as a tap on the guest's bubble or desk. If the guest hasn't reached the desk yet, the
    /// tap is only consumed, so that the cook doesn't walk to the floor behind. If the guest is next in line, the cook
    /// is also sent to the desk as soon as the guest has arrived there.
    /// </summary>
    public void OnMouseDown_IRC()
    {
        if (TakeOrder?.TryTap() == true || Slot?.TryTap() == true)
            return;
        PlayerManager.ConsumeTap();
        if (Slot is null && Commander.omni_player == PlayerManager.instance.omni_player1)
            Commander.DeskAheadOf(this)?.ExpectGuest();
    }

    public bool IsSwipeable => TakeOrder is { CanTakeOrder: true };

    public void OnSwipe() => TakeOrder?.OnSwipe();
}
