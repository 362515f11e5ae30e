namespace Kettlorum.Game;

/// <summary>
/// A guest who orders. He waits in a line, asks at the desk, waits for his dishes, and leaves a coin, or in a rage.
/// </summary>
public sealed partial class CustomerConsumer : Customer
{
    public delegate void OnSwitch(string id, int targets, bool isHidden);

    /// <summary>A guest keeps his order secret for a while, or tells it again.</summary>
    public static event OnSwitch? onSwitch;

    /// <summary>Which guest of the day he is.</summary>
    public int id = -1;

    /// <summary>Null until he is at the desk.</summary>
    public SlotDesk? Slot { get; private set; }

    /// <summary>What he is asked with. Null until he is at the desk.</summary>
    public TakeOrder? TakeOrder { get; private set; }

    /// <summary>What he has ordered. Null until he was asked.</summary>
    public CustomerPanel? Panel { get; private set; }

    /// <summary>Product ids.</summary>
    public List<string> OrderList { get; private set; } = [];

    /// <summary>Has waited too long.</summary>
    public bool Is_rage { get; private set; }

    /// <summary>Has got all he ordered.</summary>
    public bool Is_Complete { get; private set; }

    /// <summary>Stays however long it takes, and is served by other means than the cook.</summary>
    public bool Is_locked { get; private set; }

    /// <summary>Seconds that he will still wait for his dishes; 0 while that does not count.</summary>
    public float CompleteOrderTimeout { get; private set; }

    /// <summary>Seconds that he will still wait to be asked; 0 while that does not count.</summary>
    public float TakeOrderTimeout { get; private set; }

    public float CompleteOrderTimeoutNormalized => 0;

    /// <summary>Decides what he will order.</summary>
    public void InitOrder() { }
    public void PrepareConsumerIntro() => Object.Need<CustomerFace2>().PrepareConsumerIntro();
    public void DoConsumerIntro() => Object.Need<CustomerFace2>().DoConsumerIntro();

    /// <summary>He is at the desk.</summary>
    public void RequestOrder(SlotDesk slot) => Slot = slot;

    /// <summary>The cook asks him.</summary>
    public void DoTakeOrder() { }
    public void CompleteOrder(Vector2 poke_position) { }

    /// <summary>He is offered what he did not order.</summary>
    public void WrongOrder() { }

    /// <param name="takeOrder">To be asked, not for his dishes.</param>
    public void SetPatience(bool takeOrder, float timeout) { }
    public void RefillPatience(float tween_max_duration) { }
    public void ForceRefillPatience(float tween_max_duration) { }
    public void Lock() => Is_locked = true;

    /// <summary>Lets the next guest come to the desk.</summary>
    /// <param name="track">His visit counts as over.</param>
    public void FreeSlot(bool track) => onSwitch?.Invoke("", 0, false);
}
