namespace Kettlorum.Game.Calendar;

/// <summary>
/// Makes sure that the events in content/recurrent_events.json don't happen too often. Each has its own cooldown.
/// </summary>
public sealed class RecurrentEventManager : OnePerGame<RecurrentEventManager>
{
    /// <param name="cooldownSeconds">The minimum number of seconds between two occurrences.</param>
    public sealed record RecurrentEvent(string eventId, int cooldownSeconds)
    {
        readonly Moment last_view = new($"RecurrentEvent_{eventId}", Moment.LongAgo);
        readonly Saved<int> execute_event_counter = new($"RecurrentEvent_{eventId}_counter", 0);

        public int LastView => last_view.Start;

        /// <summary>How many times the event has happened.</summary>
        public int ExecuteEventCounter => execute_event_counter.Value;

        public bool isReady => LastView == Moment.LongAgo || last_view.SecondsLeft(cooldownSeconds) == 0;

        public void CompleteEventCycle(Action? action)
        {
            if (!isReady)
                return;
            action?.Invoke();
            last_view.SetToNow();
            execute_event_counter.Value++;
            SaveManager.instance.Save(saveCloud: false, eventId);
        }
    }

    public IReadOnlyList<RecurrentEvent> eventCycles { get; } = Content.Read<RecurrentEvent[]>("recurrent_events.json");

    /// <summary>Returns true if the event's cooldown is over. Returns false for an unknown event.</summary>
    public bool IsReady(string eventId) => Find(eventId)?.isReady == true;

    /// <summary>Runs the action and restarts the cooldown, or does nothing if the cooldown isn't over.</summary>
    public void CompleteEventCycle(string eventId, Action? action) => Find(eventId)?.CompleteEventCycle(action);

    RecurrentEvent? Find(string eventId) => eventCycles.FirstOrDefault(cycle => cycle.eventId == eventId);
}
