namespace Kettlorum.Game.Day;

/// <summary>Tells the guests of one kind where to go, one after the other.</summary>
public abstract class CustomerCommander : Component
{
    const float PauseSeconds = .2f;

    /// <summary>The tag of the guests whom it looks after.</summary>
    public string tag_id = "";

    /// <summary>Nobody comes by himself: a lesson or a plan lets the guests in.</summary>
    public bool ManualSpawn;

    /// <summary>Never falls back to 0: only the very first guest is told at once.</summary>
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

    /// <summary>A guest has come.</summary>
    /// <param name="queued">He has to wait a moment before he is told where to go.</param>
    protected virtual void SubGiveMeOrder(Customer c, bool queued) { }

    /// <summary>Tells a guest where to go.</summary>
    protected virtual void CommandCustomer(Customer c) { }
}
