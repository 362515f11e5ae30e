namespace Kettlorum.Game.Day;

/// <summary>
/// A guest who orders. He waits in a line, asks at the desk, waits for his dishes, and leaves a coin, or in a rage.
/// </summary>
/// <remarks>When he has been served he is out of sight, but his place at the desk stays his until his coin is taken.</remarks>
public sealed partial class CustomerConsumer : Customer, InputRayCaster.IReceiver, ISwipeable
{
    /// <summary>Which guest of the day he is.</summary>
    public int id = -1;

    /// <summary>Product ids.</summary>
    public List<string> order_list = [];

    /// <summary>Has waited too long.</summary>
    public bool is_rage;

    /// <summary>The player to whose desk he has come; null while he waits in the line.</summary>
    OmniPlayer? omniPlayer;

    /// <summary>Null until he is at the desk.</summary>
    public SlotDesk? Slot { get; private set; }

    /// <summary>What he is asked with. Null until he is at the desk.</summary>
    public TakeOrder? TakeOrder { get; private set; }

    /// <summary>Shows what he has ordered. Null until he was asked.</summary>
    public CustomerPanel? Panel { get; private set; }

    public List<string> OrderList => order_list;
    public bool Is_rage => is_rage;

    /// <summary>Has got all he ordered.</summary>
    public bool Is_Complete { get; private set; }

    /// <summary>Stays however long it takes: a power-up will serve him, not the cook.</summary>
    public bool Is_locked { get; private set; }

    CustomerFace2 Face => Object.Need<CustomerFace2>();

    ConsumerCommander Commander =>
        CustomerManager.instance.GetConsumerCommander(Object.Tag)
        ?? throw new InvalidOperationException($"Nobody looks after guests with the tag '{Object.Tag}'.");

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

    /// <summary>Decides what he will order.</summary>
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

    /// <summary>The guest leaves his cell, so the next may have it.</summary>
    void OnNextMove(int x, int y) => Commander.UndockMe(this, new(x, y), is_bye_bye: false);

    /// <summary>The guest is at the desk, and wants to be asked.</summary>
    public void RequestOrder(SlotDesk slot)
    {
        Slot = slot;
        omniPlayer = slot.omni_player;
        var patience = pre_patience_time * GetPrePatienceLevelFactor();
        var button = TakeOrder = Commander.ShowTakeOrder(
            Object.WorldPosition + slot.HandAt + new Vector2(0, 27.5f - slot.row)
        );
        button.Customer = this;
        button.PatienceLevel = patience_level;
        button.RealPatienceTime = (int)patience;
        button.omni_player = omniPlayer;
        button.collider_char_btn = Object.Need<Silhouette>();
        DecideWhatToForget();
        button.LieOver(slot);
        button.SetOffsetSlot(-slot.HandAt);
        button.Init();
        omniPlayer?.FlipTakeOrder(button);
        if (patience > 0)
            take_order_timeout = patience;
        if (Game.Day.TakeOrder.AUTO_TAKE)
            button.AutoTakeOrder();
        TutorialManager.Current?.CheckCondition("customer_arrive");
    }

    /// <summary>The cook asks him.</summary>
    public void DoTakeOrder()
    {
        if (Slot is not { } desk || TakeOrder is not { } button || omniPlayer is not { } player)
            throw new InvalidOperationException($"{this} is not at a desk.");
        var patience = patience_time < 0 ? -1 : patience_time * GetPatienceLevelFactor();
        take_order_timeout = 0;
        button.Stop();
        var panel = Panel = Commander.ShowPanel(
            Object.WorldPosition + desk.OrderAt + new Vector2(desk.HandAt.X - CustomerPanel.FurtherLeft * desk.row, 0)
        );
        panel.PatienceLevel = patience_level;
        panel.RealPatienceTime = (int)patience;
        panel.Object.Need<PokeAnswer>().Also = Object.Need<Silhouette>();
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

    /// <summary>All he ordered is on his tray.</summary>
    public void CompleteOrder(Vector2 poke_position)
    {
        StopTimer();
        if (is_rage || omniPlayer is null)
            return;
        complete_order_timeout = 0;
        Panel?.Stop();
        if (omniPlayer == DayKind.Today.Players[0])
            DayFee.Spend();
        GenericLogic.instance.ChainCombo(omniPlayer.GetComboId(), poke_position);
        Is_Complete = true;
        face.SetProp("is_order_complete", true);
    }

    /// <summary>The guest is offered what he did not order.</summary>
    public void WrongOrder()
    {
        if (!is_rage && !Is_Complete)
            face.SetProp("is_order_wrong", true);
    }

    public void Lock() => Is_locked = true;

    /// <summary>Whoever taps him means his raised hand, or his desk. Until he is there, nothing can be done for him; but the floor behind him is not meant either.</summary>
    public void OnMouseDown_IRC()
    {
        if (TakeOrder?.TryTap() == true || Slot?.TryTap() == true)
            return;
        PlayerManager.TakeTap();
        if (Slot is null && Commander.omni_player == PlayerManager.instance.omni_player1)
            Commander.DeskAheadOf(this)?.ExpectGuest();
    }

    public bool IsSwipeable => TakeOrder is { CanTakeOrder: true };

    public void OnSwipe() => TakeOrder?.OnSwipe();
}
