namespace Kettlorum.Game.Day;

/// <summary>Changes how a <see cref="ConsumerCommander"/> spawns guests, and what they order.</summary>
public abstract class ConsumerCommanderModule : Component
{
    public bool is_enable;

    /// <summary>
    /// The index of the entry in <see cref="ConsumerCommander.order_sizes"/> that the next order uses, or -1 for a
    /// random entry.
    /// </summary>
    public virtual int OrderSize => -1;

    public virtual void Init() { }

    public virtual void StartAfterSpots() { }

    public virtual void FillOrderSize() { }

    public virtual void OpenTheGates() { }

    public virtual void ByeCustomer() { }

    public virtual void HiCustomer() { }
}
