namespace Kettlorum.Game.Day;

/// <summary>Tells the guests of one kind where to go, one at a time.</summary>
public abstract class CustomerCommander : Component
{
    const float PauseSeconds = .2f;

    /// <summary>The tag of the guests that this commander directs.</summary>
    public string tag_id = "";

    /// <summary>True while a lesson or the day's script spawns the guests. No guests come by themselves then.</summary>
    public bool ManualSpawn;

    /// <summary>
    /// The number of guests in the queue, plus 1 for the very first guest. Because of that 1, every guest except the
    /// first has to wait in the queue.
    /// </summary>
    protected int c_customer_queue;

    protected readonly Queue<Customer> customer_command_queue = new();

    public void GiveMeOrder(Customer c)
    {
        var isQueued = c_customer_queue++ > 0;
        SubGiveMeOrder(c, isQueued);
        if (!isQueued)
        {
            CommandCustomer(c);
            return;
        }
        customer_command_queue.Enqueue(c);
        After(PauseSeconds, OnQueueCheckOut);
    }

    public void OnQueueCheckOut()
    {
        c_customer_queue--;
        if (customer_command_queue.TryDequeue(out var next))
            CommandCustomer(next);
    }

    /// <summary>Called when a new guest has come into the level.</summary>
    /// <param name="queued">If true, the guest has to wait a moment before being told where to go.</param>
    protected virtual void SubGiveMeOrder(Customer c, bool queued) { }

    /// <summary>Tells a guest where to go.</summary>
    protected virtual void CommandCustomer(Customer c) { }
}
