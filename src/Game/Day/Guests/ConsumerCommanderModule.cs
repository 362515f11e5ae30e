namespace Kettlorum.Game.Day;

/// <summary>Changes how a commander brings guests and what they order.</summary>
public abstract class ConsumerCommanderModule : Component
{
    public bool is_enable;

    /// <summary>Which entry of the commander's sizes the next order takes; -1 leaves it to chance.</summary>
    public virtual int OrderSize => -1;

    public virtual void Init() { }

    public virtual void StartAfterSpots() { }

    public virtual void FillOrderSize() { }

    public virtual void OpenTheGates() { }

    public virtual void ByeCustomer() { }

    public virtual void HiCustomer() { }
}
